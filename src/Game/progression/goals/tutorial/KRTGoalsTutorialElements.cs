using KRT.Animations;
using KRT.Timer;
using KRT.UI;

namespace KRT.Goals;

/// <summary>One layout of the goals tutorial. Its example goal completes, pauses and resets in a loop.</summary>
public class KRTGoalsTutorialElements : KRTPaginatedPopupElements
{
    private const string EXAMPLE_REWARD = "50";
    private const float RESTART_DELAY_TIME = 1, RESET_DELAY_TIME = 1.5f, CHECKMARK_FADE_DURATION = 0.33f;

    private readonly KRTCheckmarkPulse _pulse = new();
    private KRTCanvasGroupAlphaTweener? completeFadeTweener;
    private KRTCountdownTimer? restartDelayTimer, resetDelayTimer;

    public KRTGoalView goalView = null!;
    public SceneObject[] goalIncompleteParents = [];
    public CanvasGroup[] goalCompleteParents = [];
    public Transform[] goalCompleteCheckmarks = [];

    /// <summary>The cell of the goal progress bar that the animation checks.</summary>
    public int ANIMATED_GOAL_INDEX;

    public override void Init(Action argOnClose, Action argOnNext, Action argOnPrevious)
    {
        base.Init(argOnClose, argOnNext, argOnPrevious);
        goalView.SetIsMuted(true);
        goalView.textRewardQty.Text = goalView.textRewardComplete.Text = EXAMPLE_REWARD;
        goalView.parentProgress.Active = false;
    }

    public void StartAnimation()
    {
        if (ANIMATED_GOAL_INDEX >= goalCompleteParents.Length)
            return;
        FinishTweeners();
        goalView.SetViewChecked(false);
        SetGoalBarChecked(ANIMATED_GOAL_INDEX, isChecked: true, animated: true, null);
        AnimateCheckmarkScaleUpAndDown();
        goalView.AnimateGoalCompletion(() => Wait(ref resetDelayTimer, RESET_DELAY_TIME, AnimateReset));
    }

    public void StopAnimation()
    {
        FinishTweeners();
        SetGoalBarChecked(ANIMATED_GOAL_INDEX, isChecked: false, animated: false, null);
        goalView.CancelAnimateGoalCompletion(performCallback: false);
        goalView.SetViewChecked(false);
    }

    private void AnimateReset()
    {
        FinishTweeners();
        SetGoalBarChecked(ANIMATED_GOAL_INDEX, isChecked: false, animated: true, RestartAnimation);
        goalView.AnimateModelToNew(null, null);
    }

    private void RestartAnimation() => Wait(ref restartDelayTimer, RESTART_DELAY_TIME, StartAnimation);

    private void AnimateCheckmarkScaleUpAndDown() => _pulse.Start(goalCompleteCheckmarks[ANIMATED_GOAL_INDEX]);

    private void ResetCheckmarkScale() => _pulse.Cancel(performCallback: false);

    private void SetGoalBarChecked(int cell, bool isChecked, bool animated, Action? onFaded)
    {
        if (cell < 0 || cell >= goalCompleteParents.Length || cell >= goalIncompleteParents.Length ||
            goalCompleteParents[cell] is not { } complete || complete.Object.Active == isChecked)
            return;
        var faces = new KRTGoalFaces(goalIncompleteParents[cell], complete);
        if (!animated)
        {
            faces.Show(isChecked);
            return;
        }
        completeFadeTweener = faces.Fade(isChecked, CHECKMARK_FADE_DURATION, () =>
        {
            completeFadeTweener = null;
            onFaded?.Invoke();
        });
    }

    private void FinishTweeners()
    {
        KRTCanvasGroupAlphaTweener? fade = completeFadeTweener;
        completeFadeTweener = null;
        fade?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        ResetCheckmarkScale();
        restartDelayTimer?.Stop();
        resetDelayTimer?.Stop();
    }

    private static void Wait(ref KRTCountdownTimer? timer, float seconds, Action next)
    {
        timer = new KRTCountdownTimer(seconds, _ => next());
        timer.Start();
    }
}
