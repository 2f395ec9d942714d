using KRT.Ads;
using KRT.Animations;
using KRT.Timer;
using static KRT.Common.GuardedStep;

namespace KRT.Common;

// Dealing: from accepting a deal until its last card has landed.
public abstract partial class KRTGameLogic
{
    private const float FAIL_SAFE_TIMER_DURATION = 2, LONGEST_SHUFFLE_SOUND = 2;

    private KRTCountdownTimer? dealAnimationFailSafeTimer, shuffleSoundTimer;
    private KRTDealBase.Type analyticsComparisonDealType;
    private bool animateDealNextUpdate, dontShowNextInterstitialAd;

    /// <summary>The deal waits for a first-time overlay, which calls <see cref="ResumeDeal"/> when it closes.</summary>
    protected bool delayResumeDeal { get; set; }

    /// <summary>Whether the win was forced by a debug tool.</summary>
    public bool wasDebugWin { get; set; }

    public void SetDontShowNextInterstitial() => dontShowNextInterstitialAd = true;

    public bool ShouldShowNextInterstitial() => !dontShowNextInterstitialAd;

    /// <summary>In seconds; 0 uses the ad manager's own interval.</summary>
    public virtual float GetTimeBetweenAdsOverride() => 0;

    public virtual bool CanNewGameBeDealt(KRTDealBase deal) => true;

    /// <summary>
    /// Deals a game; every way of starting one ends here. Aborts any solution replay or multiplayer match that the deal does not belong to.
    /// A deal that cannot be dealt only closes the results screen, and the current game stays.
    /// </summary>
    public virtual void DealGame(KRTDealBase? deal, bool isReplay)
    {
        if (!isReplay)
            currReplayFromSMHTW = false;
        // The previous game's winning sequences must not continue into the new game.
        SettlePendingWin();
        DropWinningSequences();
        FinishDealAnimationImmediately();
        presenter.LetGoOfCards();
        presenter.DismissResults();
        presenter.ShowHUD();
        CancelOutOfMovesCheckTimer();
        if (deal is null || !deal.IsValidDeal())
        {
            KRTLogger.LogError("Attempting to deal a game with an invalid deal; exiting early.");
            return;
        }
        if (!CanNewGameBeDealt(deal))
        {
            KRTLogger.LogError("Could not deal the requested deal");
            return;
        }
        AbortOtherGameModes(deal, isReplay);
        hooks.DealAccepted(deal);
        Guard(() => CheckForLostGame(logicStateBase, isReplay));
        if (currDealBase is { } previous)
            analyticsComparisonDealType = previous.type;
        hooks.PreviousGameClosed();
        PrepareGameLogicForNewDeal(deal, isReplay);
        PrepareUIForNewDeal(deal, isReplay);
        PreparePlayfieldForNewDeal(deal, isReplay);
        deal.PrepareForNewDeal(isReplay);
        if (!IsGameBeingReplayed)
        {
            Guard(() => LogStatisticsForNewDeal(deal, isReplay));
            hooks.DealCounted(deal, isReplay);
            Guard(() => onNewDeal.Trigger(deal, isReplay));
        }
        ShowAdThenPrompt(deal, isReplay);
        currGameWonDateTime = null;
        hooks.Dealt();
    }

    /// <summary>Ends a running deal animation and snaps every card into place.</summary>
    public void FinishDealAnimationImmediately()
    {
        if (gameState != State.Dealing)
            return;
        HandleDealFinished();
        playfieldBase?.PositionAllCards();
    }

    public virtual void PrepareGameLogicForNewDeal(KRTDealBase deal, bool isReplay)
    {
        SetGameState(State.Dealing);
        logicStateBase.PrepareForNewDeal(deal, isReplay);
        animateDealNextUpdate = false;
        // The shuffle sound and fail-safe timers of an earlier deal must not fire during this one.
        StopTimer(ref shuffleSoundTimer);
        StopTimer(ref dealAnimationFailSafeTimer);
        gameWonResultBase = null;
        wasDebugWin = false;
        StopAutoComplete();
    }

    public virtual void SetGameState(State state) => gameState = state;

    public abstract void PrepareUIForNewDeal(KRTDealBase deal, bool isReplay);

    public virtual void PreparePlayfieldForNewDeal(KRTDealBase deal, bool isReplay) => hintManagerBase?.ClearHints();

    public virtual bool ShouldShowAdForDeal(KRTDealBase deal, bool isReplay)
    {
        if (!dontShowNextInterstitialAd)
            return !IsSpecialGameDealt;
        dontShowNextInterstitialAd = false;
        return false;
    }

    /// <summary>Continues a prepared deal: plays the shuffle sound, then starts the deal animation.</summary>
    public virtual void ResumeDeal()
    {
        if (gameState != State.Dealing || animateDealNextUpdate || shuffleSoundTimer is not null)
            return;
        if (IsGameBeingReplayed || IsCurrGameReplay || !userSettings.isAudioEnabled)
        {
            animateDealNextUpdate = true;
            return;
        }
        float length = Math.Clamp(presenter.PlayShuffle(), 0, LONGEST_SHUFFLE_SOUND);
        shuffleSoundTimer = KRTTimerManager.instance.StartCountdownTimer(length, _ =>
        {
            shuffleSoundTimer = null;
            animateDealNextUpdate = gameState == State.Dealing;
        });
    }

    public virtual void AnimateCardsIntoDealPosition()
    {
        StopTimer(ref dealAnimationFailSafeTimer);
        dealAnimationFailSafeTimer =
            KRTTimerManager.instance.StartCountdownTimer(GetDealAnimationFailSafeDuration(), _ => FinishDealAnimationImmediately());
        if (IsGameBeingReplayed)
            presenter.DismissAllViews();
        if (currDealBase?.type == KRTDealBase.Type.WeeklyEvent)
            uiManager.inGameHeader?.PrepareForObjectiveIntroAnimation();
    }

    public virtual float GetDealAnimationFailSafeDuration() => FAIL_SAFE_TIMER_DURATION;

    /// <summary>Tweens a card to its stack and, if asked, flips it face up on arrival.</summary>
    public virtual KRTTweenerBase AnimateCardIntoPosition(KRTCard card, float depth, bool showFront, float duration, float startDelay)
    {
        Vector3 from = card.Transform.LocalPosition with { Z = depth };
        Vector3 to = (card.myStack?.Transform.LocalPosition ?? from) with { Z = depth };
        card.Transform.LocalPosition = from;
        KRTPositionTweener tween = KRTPositionTweener.GetPooledTween(
            from, to, card.Transform, argTweenInWorldSpace: false, duration, startDelay, KRTTweenerBase.TweenEasing.QuadOut);
        if (showFront)
            tween.onTweenCompleted += () => FlipCard(card, KRTCard.Side.Front, animate: true);
        tween.Start();
        return tween;
    }

    /// <summary>Ends the dealing state. Called for the last card, by the fail-safe timer or on a resize, whichever comes first.</summary>
    public virtual void HandleDealFinished()
    {
        if (gameState != State.Dealing)
            return;
        SetGameState(State.Normal);
        animateDealNextUpdate = false;
        StopTimer(ref shuffleSoundTimer);
        StopTimer(ref dealAnimationFailSafeTimer);
        if (!IsPlayingMultiplayerMatch)
        {
            CacheWinningAnimation();
            presenter.ScheduleMemoryCleanup();
        }
        hintManagerBase?.ScheduleAutoHints();
        if (currDealBase?.type == KRTDealBase.Type.WeeklyEvent)
            uiManager.inGameHeader?.PlayObjectiveIntroAnimation();
    }

    public static void FlipAllCards(IEnumerable<KRTCard?> cards, KRTCard.Side side, bool animate)
    {
        foreach (KRTCard? card in cards)
        {
            if (card is not null)
                FlipCard(card, side, animate);
        }
    }

    protected virtual void LogStatisticsForNewDeal(KRTDealBase deal, bool isReplay) =>
        statisticsBase.UpdateGameStartedStatistics(deal, isReplay);

    // There are no ads: the ad manager calls back at once.
    private void ShowAdThenPrompt(KRTDealBase deal, bool isReplay)
    {
        if (!presenter.hasWindow)
        {
            ResumeDeal();
        }
        else if (ShouldShowAdForDeal(deal, isReplay))
        {
            KRTAdManager.instance.DisplayAd(
                OnAdShowStartedBeforeDeal, ResumeDealAfterAd, ResumeDealAfterNoAd, GetTimeBetweenAdsOverride());
        }
        else
        {
            ResumeDealAfterNoAd();
        }
    }

    private void OnAdShowStartedBeforeDeal() => presenter.DismissAllViews();

    private void ResumeDealAfterAd() => PromptThenResume(advertShown: true);

    private void ResumeDealAfterNoAd() => PromptThenResume(advertShown: false);

    private void PromptThenResume(bool advertShown)
    {
        Guard(() => ShowPromptForDeal(advertShown));
        if (!delayResumeDeal)
            ResumeDeal();
    }
}
