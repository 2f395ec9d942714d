using KRT.Animations;
using KRT.Audio;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>The winning sequence that shows the experience banner while the experience bar fills.</summary>
/// <param name="shouldHideProgressionUIAtEnd">False when a level-up follows, so that the bar stays visible.</param>
/// <param name="standardFontSize">The largest and the smallest font size for fitting the header.</param>
public class KRTVictoryExperienceAnimationSequence(
    KRTVictoryExperienceAnimation victoryUI, KRTProgressionController? progressionUI, uint xpEarned,
    KRTVictoryExperienceAnimation.ClipType clipType,
    bool shouldHideProgressionUIAtEnd, KRTIntTuple standardFontSize, KRTGameWonExpResult? result) : KRTWinningSequenceStep
{
    private KRTEngineAnimationTweener? sequenceTweener;
    private bool isStopping;

    public override bool canBeSkipped => true;

    protected override void Begin()
    {
        if (result is null)
            KRTLogger.LogError("KRTGameWonExpResult is null yet we are trying to access it");
        victoryUI.Object.Active = true;
        victoryUI.SetExperienceText(KRTLocalization.Get(LocKey.KRT.ADD_XP, xpEarned), standardFontSize.item1, standardFontSize.item2);
        victoryUI.SetExperienceBonusText(result);
        progressionUI?.ShowProgressionUI(KRTUIManager.currentLayout, argInteractable: false, () =>
        {
            if (!isStopping)
                progressionUI.StartProgressionAnimation(victoryUI.particleSpawnPos, xpEarned, null);
        });
        victoryUI.SetClipType(clipType);
        sequenceTweener = KRTEngineAnimationTweener.GetPooledTween(
            victoryUI.victoryAnimation, victoryUI.currentClip, argOnComplete: OnAnimationComplete);
        sequenceTweener!.Start();
        if (clipType == KRTVictoryExperienceAnimation.ClipType.BonusLong)
            KRTCoreAudioHooks.instance.bonusXPMessageSound.PlayNullCheck();
    }

    /// <summary>Never calls the completion callback. The experience is still credited.</summary>
    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (isStopping)
            return;
        isStopping = true;
        KRTProgressionManager.instance.DequeueProgressionDeltaQueue();
        sequenceTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        progressionUI?.CancelAnimation(false);
        Leave();
    }

    public override float GetDuration() => victoryUI.GetClipForType(clipType).Length;

    private void OnAnimationComplete()
    {
        isStopping = true;
        KRTProgressionManager.instance.DequeueProgressionDeltaQueue();
        Leave();
        Complete();
    }

    private void Leave()
    {
        // The tween manager cleans up a finished tween, which must not be used again.
        sequenceTweener = null;
        progressionUI?.ReloadView();
        if (shouldHideProgressionUIAtEnd)
            progressionUI?.HideProgressionUI(null);
        victoryUI.Object.Active = false;
    }
}
