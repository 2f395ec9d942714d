/*
 * Counts a number from one value to another and shows it as text. Init sets the base timing and
 * then stores the endpoints, the label and the formatter. Each PerformTween computes the number,
 * keeps it in value and writes the formatted text to the label. Instances are fetched from and
 * returned to one shared pool.
 */
namespace KRT.Animations;

/// <summary>Tweens the number shown on a label. The manager's queries by target do not find it.</summary>
public sealed class KRTNumericLabelTweener : KRTTweenerBase, KRTIValueTweener<float>
{
    public delegate string ValueFormatter(float value);

    /// <summary>
    /// Turns the number into the label's text, so rounding and units are up to the caller.
    /// </summary>
    private ValueFormatter? valueFormatter;

    public KRTNumericLabelTweener() { }

    public KRTNumericLabelTweener(
        float argFrom, float argTo, Label? argTarget, ValueFormatter argValueFormatter, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(
            argFrom, argTo, argTarget, argValueFormatter, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public float from { get; set; }

    public float to { get; set; }

    public float value { get; private set; }

    public Label? target { get; private set; }

    public static KRTNumericLabelTweener GetPooledTween(
        float argFrom, float argTo, Label? argTarget, ValueFormatter argValueFormatter, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        KRTNumericLabelTweener tween = KRTTweenPool<KRTNumericLabelTweener>.pool.Fetch();
        tween.Init(
            argFrom, argTo, argTarget, argValueFormatter, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        return tween;
    }

    public void Init(
        float argFrom, float argTo, Label? argTarget, ValueFormatter argValueFormatter, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);
        from = argFrom;
        to = argTo;
        target = argTarget;
        valueFormatter = argValueFormatter;
    }

    public override void ReturnToPool() => ReturnTo(KRTTweenPool<KRTNumericLabelTweener>.pool);

    public override void PerformTween(float argTweenFactor, bool isFinished)
    {
        // Without a live label the step ends here, so value also stays at its last result.
        if (target.Live() is not { } label)
            return;
        // From 100 to 200, a factor of 0.25 gives 125. The clamp makes a factor of 1.1 give 200,
        // so the number does not run past its end.
        value = from + (to - from) * Math.Clamp(argTweenFactor, 0, 1);
        // The formatter must have been set through Init by now. The exclamation mark only silences
        // the compiler and does not check for null.
        label.Text = valueFormatter!(value);
    }
}
