using KRT.Animations;

namespace KRT.UI;

/// <summary>Darkens what lies behind a view and hears clicks on it.</summary>
public class KRTBackgroundDimmer : Component
{
    public Graphic target = null!;
    public bool useCustomEndColor;
    public Color endColor = new(0, 0, 0, 0.5f);
    public float tweenDuration = 0.2f;
    public float tweenDelay;
    public KRTTweenerBase.TweenEasing tweenEasingTypeIn = KRTTweenerBase.TweenEasing.IOSEaseOut;
    public KRTTweenerBase.TweenEasing tweenEasingTypeOut = KRTTweenerBase.TweenEasing.IOSEaseOut;
}
