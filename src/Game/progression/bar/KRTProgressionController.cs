using KRT.Animations;

namespace KRT.UI;

/// <summary>The bar of title, level and experience.</summary>
public partial class KRTProgressionController : KRTMultiLayoutUI<KRTProgressionElements>
{
    public float showHideDuration = 0.25f;
    public KRTTweenerBase.TweenEasing tweenAlpha;
    public KRTTweenerBase.TweenEasing tweenPosition = KRTTweenerBase.TweenEasing.CubeOut;
}
