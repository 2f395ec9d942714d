/*
 * Fades a graphic between clear and a dim color and passes clicks on it to onClicked. Dim enables
 * the graphic and Clear disables it once it is transparent, either at once or through OnFaded at
 * the end of the fade. Both directions reuse one tweener, created in OnCreate, so a running fade
 * is stopped before the color is set or another fade starts.
 */
using KRT.Animations;

namespace KRT.UI;

/// <summary>The background dimmer darkens what is behind a view, and blocks and reports taps on it.</summary>
public class KRTBackgroundDimmer : Component
{
    public delegate void OnBackgroundDimmerClicked(KRTBackgroundDimmer argDimmer);

    private const float OVER_SIZE_DIM_SCALE = 2, INVISIBLE = 0.01f;

    private static readonly Color DEFAULT_GLOBAL_END_COLOR = new(0, 0, 0, 0.75f);

    private KRTUIGraphicColorTweener tweener = null!;

    /// <summary>Set by the view stack.</summary>
    public OnBackgroundDimmerClicked? onClicked;

    public Graphic target = null!;
    public bool useCustomEndColor;
    public Color endColor = new(0, 0, 0, 0.5f);
    public float tweenDuration = 0.2f;
    public float tweenDelay;
    public KRTTweenerBase.TweenEasing tweenEasingTypeIn = KRTTweenerBase.TweenEasing.IOSEaseOut;
    public KRTTweenerBase.TweenEasing tweenEasingTypeOut = KRTTweenerBase.TweenEasing.IOSEaseOut;

    public bool isVisible => target.Enabled && target.Color.A > INVISIBLE;

    private Color DimColor => useCustomEndColor ? endColor : DEFAULT_GLOBAL_END_COLOR;

    protected override void OnCreate()
    {
        // The lambda calls the virtual method, so a subclass can redirect clicks by overriding it.
        target.Object.Add<PointerListener>().Clicked.Add(_ => OnEventTriggerClicked());
        target.Hit = true;
        tweener = new KRTUIGraphicColorTweener(Color.Clear, DEFAULT_GLOBAL_END_COLOR, target, tweenDuration, tweenDelay, tweenEasingTypeIn);
    }

    protected override void OnDisable() => StopTween();

    public void Dim(bool instant)
    {
        Color dim = DimColor;
        if (dim.A > 0)
            target.Enabled = true;
        target.Transform.LocalScale = new Vector3(OVER_SIZE_DIM_SCALE, OVER_SIZE_DIM_SCALE, 1);
        if (!instant)
        {
            Fade(Color.Clear, dim, tweenEasingTypeIn);
            return;
        }
        // Stop first: stopping writes the old fade's end color, which would overwrite a color set
        // before it.
        StopTween();
        target.Color = dim;
    }

    public void Clear(bool instant)
    {
        // A graphic that is already transparent has nothing to fade and is switched off directly.
        if (!instant && target.Color.A > 0)
        {
            Fade(DimColor, Color.Clear, tweenEasingTypeOut);
            return;
        }
        StopTween();
        target.Color = Color.Clear;
        // An invisible dimmer must not block taps.
        target.Enabled = false;
    }

    /// <summary>Makes the dimmer opaque black, for the margins around a view that fills the safe area.</summary>
    public void SetupSpecialFullscreenDim()
    {
        useCustomEndColor = true;
        endColor = Color.Black;
        tweenDuration = 0.35f;
        tweenEasingTypeIn = KRTTweenerBase.TweenEasing.CubeIn;
        tweenEasingTypeOut = KRTTweenerBase.TweenEasing.CubeOut;
    }

    public virtual void OnEventTriggerClicked() => onClicked?.Invoke(this);

    private void Fade(Color from, Color to, KRTTweenerBase.TweenEasing easing)
    {
        // The settings are copied on each fade, so changes to the public fields after creation
        // take effect from the next one.
        StopTween();
        tweener.from = from;
        tweener.to = to;
        tweener.easing = easing;
        tweener.duration = tweenDuration;
        tweener.delay = tweenDelay;
        tweener.SetOnTweenCompleted(OnFaded);
        KRTTweenManager.instance.ResetTweener(tweener);
        tweener.Start();
    }

    private void OnFaded()
    {
        // Runs after both directions; only a fade that ended transparent disables the graphic.
        if (target.Color.A <= 0)
            target.Enabled = false;
    }

    private void StopTween()
    {
        // The completion callback is skipped on purpose. If Dim interrupts a fade-out, the color
        // jumps to clear, and OnFaded would disable the graphic that Dim has just enabled.
        if (tweener.tweenRunning)
            tweener.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
    }
}
