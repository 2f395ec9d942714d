using KRT.Localization;

namespace KRT.Animations;

/// <summary>Counts a number on a label.</summary>
public sealed class KRTNumericLabelTweener : KRTFloatTweenerBase<KRTNumericLabelTweener, Label>
{
    public delegate string ValueFormatter(float value);

    private ValueFormatter valueFormatter = static value => value.ToString("N0", KRTLocalization.currentCulture);

    public KRTNumericLabelTweener() { }

    public KRTNumericLabelTweener(
        float argFrom, float argTo, Label? argTarget, ValueFormatter argValueFormatter, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        valueFormatter = argValueFormatter;
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
    }

    public static KRTNumericLabelTweener GetPooledTween(
        float argFrom, float argTo, Label? argTarget, ValueFormatter argValueFormatter, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTNumericLabelTweener tween = GetPooledTween(
            argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        tween.valueFormatter = argValueFormatter;
        return tween;
    }

    protected override void Write(Label target, float value) => target.Text = valueFormatter(value);
}
