/*
 * Runs the quick banner and the experience bar side by side, independently of when the winning
 * sequence moves on. Begin starts both and calls Complete at once or after the card delay, while
 * the intro clip, the outro timer and the outro clip carry on to End. CancelSequence stops these
 * and goes to End too. The count-up timer is non-null from Begin to End, which marks the banner as
 * playing.
 */
using KRT.Animations;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The winning sequence for the quick victory banner, which also fills the experience bar. It keeps playing after the winning animation has
/// started.
/// </summary>
/// <param name="cardAnimationDelay">How long the winning animation waits for the banner, in seconds.</param>
public sealed class KRTQuickVictoryAnimationSequence(
    KRTProgressionController? progressionUI, KRTQuickVictoryAnimation victoryUI, string headerText, string subHeaderText, bool gotNewRecord,
    KRTIntTuple fontSize, float cardAnimationDelay) : KRTWinningSequenceStep
{
    private const string CLIP_INTRO = "Anim_Quick_Victory_Intro", CLIP_OUTRO = "Anim_Quick_Victory_Outro";

    private KRTTweenerBase? clipTweener;
    private KRTCountdownTimer? sequenceOutroTimer, cardAnimationDelayTimer;
    private bool hideProgressionUIAfterAnimation = true;

    public override bool canBeSkipped => true;

    public override bool canBeAutoSkipped => true;

    /// <summary>The experience earned by the win.</summary>
    public uint xpEarned { get; set; }

    /// <summary>Runs while the banner plays.</summary>
    public KRTCountupTimer? winningSequenceTimer { get; private set; }

    /// <summary>Keeps the experience bar visible for the level-up that follows.</summary>
    public void PreventProgressionUIFromHiding() => hideProgressionUIAfterAnimation = false;

    protected override void Begin()
    {
        winningSequenceTimer = KRTTimerManager.instance.StartCountupTimer(KRTCountupTimer.INFINITE_COUNT_UP_TIME, null);
        ShowVictoryUI();
        ShowExperienceUI();
        if (cardAnimationDelay > 0)
            cardAnimationDelayTimer = KRTTimerManager.instance.StartCountdownTimer(cardAnimationDelay, _ => Complete());
        else
            Complete();
    }

    /// <summary>Never calls the completion callback.</summary>
    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // Null before Begin and after End, so an early or repeated cancel does nothing.
        if (winningSequenceTimer is null)
            return;
        // The completion callback is suppressed, since the outro's would call End a second time.
        // Stopping the delay timer below also keeps it from calling Complete after the cancel.
        clipTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        sequenceOutroTimer?.Stop();
        cardAnimationDelayTimer?.Stop();
        progressionUI?.CancelAnimation(false);
        // A cancel overrides PreventProgressionUIFromHiding, so End hides the experience bar here.
        hideProgressionUIAfterAnimation = true;
        End();
    }

    public override float GetDuration() => victoryUI._victoryAnimation.DefaultClip?.Length ?? 0;

    private void ShowVictoryUI()
    {
        // A record in a weekly event stays golden. With no current deal the pattern does not
        // match, so a record is blue.
        bool isBlue = gotNewRecord && KRTGameLogic.instance.currDealBase is not { type: KRTDealBase.Type.WeeklyEvent };
        victoryUI.Object.Active = true;
        victoryUI.SetHeaderActive(headerText.Length > 0);
        victoryUI.SetHeaderText(headerText, isBlue, fontSize.item1, fontSize.item2);
        victoryUI.SetSubheaderText(subHeaderText, isBlue, fontSize.item1, fontSize.item2);
    }

    private void ShowExperienceUI()
    {
        // The callback reads xpEarned when it runs, so the value must be set before then.
        progressionUI?.ShowProgressionUI(
            KRTUIManager.currentLayout, argInteractable: false,
            () => progressionUI.StartProgressionAnimation(victoryUI._particleSpawnPos, xpEarned, null));
        progressionUI?.ShowShortenedAnimationGradient(true);
        victoryUI.ShowForFullAnimations();
        PlayClip(CLIP_INTRO, null);
        // The delay counts from the start of the intro, not from its end, and End follows only
        // when the outro clip completes.
        sequenceOutroTimer = KRTTimerManager.instance.StartCountdownTimer(victoryUI._outroTimerDuration, _ => PlayClip(CLIP_OUTRO, End));
    }

    private void PlayClip(string name, KRTTweenerBase.OnTweenCompletedCallback? completed)
    {
        ClipPlayer player = victoryUI._victoryAnimation;
        clipTweener = KRTEngineAnimationTweener.GetPooledTween(player, player.Find(name), argOnComplete: () =>
        {
            clipTweener = null;
            completed?.Invoke();
        });
        clipTweener?.Start();
    }

    private void End()
    {
        clipTweener = null;
        KRTProgressionManager.instance.DequeueProgressionDeltaQueue();
        progressionUI?.ReloadView();
        // False when PreventProgressionUIFromHiding was called and no cancel followed; the bar
        // then stays up for the level-up.
        if (hideProgressionUIAfterAnimation)
            progressionUI?.HideProgressionUI(null);
        progressionUI?.HideShortenedAnimationGradient(true);
        victoryUI.Object.Active = false;
        winningSequenceTimer?.Stop();
        winningSequenceTimer = null;
    }
}
