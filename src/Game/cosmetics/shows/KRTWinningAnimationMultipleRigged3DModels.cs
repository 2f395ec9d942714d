/*
 * Runs two rigged models as one winning animation. Initialize, StartSequence and CancelSequence
 * pass their calls on to both, and the first model's camera is widened to show the pair. Each
 * model reports its end to CompleteSequence, which cleans up when both have done so. The shorter
 * duration counts for the pair, so a countdown timer sends a longer model into its outro early.
 */
using KRT.Timer;

namespace KRT.Common;

/// <summary>A winning animation: two rigged models side by side, drawn by one camera. They start and end together.</summary>
/// <param name="cameraSensorSizeMultiplier">The factor by which the camera's view is wider than for one model.</param>
public sealed class KRTWinningAnimationMultipleRigged3DModels(
    KRTDeck deck, KRTWinningAnimationRigged3DModel left, KRTWinningAnimationRigged3DModel right,
    Rect playfieldRect, Rect screenRect, Rect cardRect,
    float cameraSensorSizeMultiplier) : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    private readonly KRTWinningAnimationRigged3DModel[] models = [left, right];
    private readonly List<KRTCountdownTimer> timers = [];
    private int animationsCompleted;
    /// <summary>
    /// Keeps the caller's choice from CancelSequence until the outros are over, when
    /// CompleteSequence needs it.
    /// </summary>
    private bool performCallbackOnEnd = true;

    public override bool isDisplayingPreview
    {
        get => base.isDisplayingPreview;
        set => base.isDisplayingPreview = left.isDisplayingPreview = right.isDisplayingPreview = value;
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        foreach (KRTWinningAnimationRigged3DModel model in models)
            model.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        // Reset before the models start, because each of them receives CompleteSequence as its
        // callback.
        animationsCompleted = 0;
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        foreach (KRTWinningAnimationRigged3DModel model in models)
        {
            model.centerOnRectParameters = centerOnRectParameters;
            model.StartSequence(CompleteSequence);
            // The model with the longer duration exits early, together with the other.
            if (model.GetDuration() > GetDuration() && KRTTimerManager.instance.StartCountdownTimer(
                GetDuration() - model.GetCancelDuration(), _ => LeaveEarly(model)) is { } timer)
                timers.Add(timer);
        }
        ShowSideBySide(left.controller!, right.controller!);
    }

    /// <summary>Plays both models' outros before ending, unless the cancel is immediate.</summary>
    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // In a gradual cancel the models must call back even if the caller wants no callback,
        // since CompleteSequence counts them. In an immediate one their callbacks are suppressed
        // and Cleanup is called directly, so that it runs once.
        performCallbackOnEnd = performCallback;
        foreach (KRTWinningAnimationRigged3DModel model in models)
            model.CancelSequence(performCallback: !immediate, immediate);
        if (immediate)
            Cleanup(performCallback);
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        // A timer left running could cut short a model in a later run.
        foreach (KRTCountdownTimer timer in timers)
            timer.Stop();
        timers.Clear();
    }

    /// <summary>
    /// With durations of 10 and 8 this gives 8. If the longer model's outro takes 1.5,
    /// StartSequence sets its timer to 6.5, so that both finish at 8.
    /// </summary>
    public override float GetDuration() => MathF.Min(left.GetDuration(), right.GetDuration());

    public override float GetCancelDuration() => left.GetCancelDuration();

    /// <summary>
    /// The model may have ended before its timer fires. The callback is requested so that this exit
    /// counts in CompleteSequence.
    /// </summary>
    private static void LeaveEarly(KRTWinningAnimationRigged3DModel model)
    {
        if (model.isRunning)
            model.CancelSequence(performCallback: true, immediate: false);
    }

    private void ShowSideBySide(KRTWinningAnimationRigged3DModelController first, KRTWinningAnimationRigged3DModelController second)
    {
        Camera camera = first.animationCamera;
        // The visible width grows with the tangent of the half angle, not with the angle, so the
        // tangent is what gets multiplied. A field of view of 60 degrees and a factor of 1.8 give
        // about 92 degrees, not 108.
        float half = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * cameraSensorSizeMultiplier;
        camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half));
        second.animationCamera.Enabled = false;
        // Move each model aside by a quarter of the camera's view.
        Vector3 aside = Vector3.UnitX * screenRect.Width * cameraSensorSizeMultiplier / 4;
        // For a screen width of 1000 and a factor of 1.8, each model moves by 450.
        first.Transform.Position -= aside;
        second.Transform.Position += aside;
    }

    private void CompleteSequence()
    {
        if (++animationsCompleted == models.Length)
            Cleanup(performCallbackOnEnd);
    }
}
