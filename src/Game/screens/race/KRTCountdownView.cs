/*
 * Shows the remaining seconds one at a time, then plays the go clip and runs the callback given to
 * StartCountdown. ShowNext and Play form a chain: the end of each step calls ShowNext until no
 * seconds are left. The running step is kept in _second, so that CancelCountdown can remove it and
 * break the chain.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>The countdown view before a multiplayer match.</summary>
public class KRTCountdownView : Component, KRTIPresentableUIView
{
    private int numCountDownSeconds;
    private Action? onCountDownComplete;
    private KRTGenericTweener? _second;

    public ClipPlayer countdownAnimator = null!;
    public Label countdownLabel = null!;
    public ClipPlayer goAnimator = null!;

    public void DoFirstUpdate() { }

    public void DoUpdate(KRTTimeVals argTimeVals) { }

    public void StartCountdown(int argSeconds, Action argOnComplete)
    {
        (numCountDownSeconds, onCountDownComplete) = (argSeconds, argOnComplete);
        goAnimator.Object.Active = false;
        countdownAnimator.Object.Active = true;
        ShowNext();
    }

    /// <summary>Stops the countdown without running its callback.</summary>
    public void CancelCountdown()
    {
        _second?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        _second = null;
        onCountDownComplete = null;
    }

    public void ViewWasDismissed() => Object.Destroy();

    /// <summary>Consumes the back key, so that it does not reach the views below.</summary>
    public bool HandleBackButtonPressed() => true;

    public KRTPresentationParams? GetPresentationParams() => null;

    public Transform? GetPresentationTarget() => null;

    private void ShowNext()
    {
        if (numCountDownSeconds > 0)
        {
            // The label gets the number before it is decremented: a start at 3 shows 3, 2 and 1,
            // and the fourth step is the go clip.
            countdownLabel.Text = numCountDownSeconds--.ToString(CultureInfo.InvariantCulture);
            Play(countdownAnimator, ShowNext);
            return;
        }
        goAnimator.Object.Active = true;
        countdownAnimator.Object.Active = false;
        Play(goAnimator, () =>
        {
            // Cleared before the call, so that a callback which starts a new countdown does not
            // lose the new callback.
            Action? completed = onCountDownComplete;
            onCountDownComplete = null;
            completed?.Invoke();
        });
    }

    // Each step takes one second, whatever the length of its clip.
    private void Play(ClipPlayer player, Action onComplete)
    {
        _second = new KRTGenericTweener(
            (float factor) =>
            {
                // Without a live player or a clip nothing is drawn, but the step still runs to its
                // end and the countdown continues.
                if (player.Live()?.DefaultClip is { } clip)
                    player.Sample(clip, factor);
            },
            argOnComplete: () =>
            {
                // This must come before onComplete, which may start the next step and store it in
                // the same field.
                _second = null;
                onComplete();
            });
        _second.Start();
    }
}
