using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>The winning sequence for a newly collected winning animation: it shows the animation's pack for a few seconds.</summary>
public class KRTCollectWinningAnimationSequence(string newAnimationName) : KRTWinningSequenceStep
{
    private const float DURATION = 4;

    private KRTCountdownTimer? dismissPopupTimer;

    /// <summary>Skippable only after the prompt that introduces the collection has been shown.</summary>
    public override bool canBeSkipped =>
        KRTGameLogic.instance.winningAnimations is { hasShownWinningAnimationCollectionNewFeaturePrompt: true };

    protected override void Begin()
    {
        KRTUIManager.instance.ShowWinAnimationCollectionPopup(newAnimationName);
        dismissPopupTimer = KRTTimerManager.instance.StartCountdownTimer(DURATION, _ => End(true));
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (dismissPopupTimer is null)
            return;
        dismissPopupTimer.Stop();
        End(performCallback);
    }

    public override float GetDuration() => DURATION;

    private void End(bool performCallback)
    {
        dismissPopupTimer = null;
        KRTUIManager.instance.DismissWinAnimationCollectionPopup();
        if (performCallback)
            Complete();
    }
}
