/*
 * Animates one size setting of a layout element, chosen by an enum value. Init gives the
 * endpoints, target and timing to the inherited Init and then stores the choice. The inherited Mix
 * computes the number and Write puts it into the chosen property. For example, from 0 to 200 with
 * a factor of 0.25, Mix yields 50.
 */
namespace KRT.Animations;

/// <summary>Tweens the minimum or preferred width or height of a layout element.</summary>
public sealed class KRTLayoutElementTweener : KRTFloatTweenerBase<KRTLayoutElementTweener, LayoutElement>
{
    public enum LayoutElementProperty { MinWidth, MinHeight, PreferredWidth, PreferredHeight }

    public KRTLayoutElementTweener() { }

    public KRTLayoutElementTweener(
        float argFrom, float argTo, LayoutElement? argTarget, LayoutElementProperty argProperty, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argProperty, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    /// <summary>
    /// Write reads this on every call, so a change during a run sends the following values to
    /// another property and leaves the old one at its last value.
    /// </summary>
    public LayoutElementProperty propertyToTween { get; set; }

    public static KRTLayoutElementTweener GetPooledTween(
        float argFrom, float argTo, LayoutElement? argTarget, LayoutElementProperty argProperty, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        // The instance may have served another element before, so the full Init has to run before
        // it is handed out.
        KRTLayoutElementTweener tween = KRTTweenPool<KRTLayoutElementTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argProperty, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        float argFrom, float argTo, LayoutElement? argTarget, LayoutElementProperty argProperty, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        propertyToTween = argProperty;
    }

    protected override void Write(LayoutElement target, float value)
    {
        // There is no default case, so a value outside the enum writes nothing and raises no
        // error.
        switch (propertyToTween)
        {
            case LayoutElementProperty.MinWidth: target.MinWidth = value; break;
            case LayoutElementProperty.MinHeight: target.MinHeight = value; break;
            case LayoutElementProperty.PreferredWidth: target.PreferredWidth = value; break;
            case LayoutElementProperty.PreferredHeight: target.PreferredHeight = value; break;
        }
    }
}
