/*
 * Sets up logic, toolbar and table for a new deal, then flies the cards into place. The stacks
 * hold the whole deal before the animation starts, and the animation reads its rows from them. The
 * last tableau card to land and turn calls HandleDealFinished, which may lead a new player to the
 * how-to-play view. ShowPromptForDeal can hold the deal for an overlay; delayResumeDeal stays true
 * until the overlay's callback resumes it.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Timer;
using KRT.UI;

namespace Wendrel;

// Prepares the table for a deal and animates the cards into place.
public sealed partial class GameLogic
{
    private const float DEAL_DURATION = 0.2f, DEAL_INTERVAL = 0.02f, HOW_TO_PLAY_DELAY = 0.25f;
    private const int FIRST_GAME = 1;

    private bool shouldShowFTUELeaderboardOverlay, shouldShowFTUECalendarOverlay, shouldShowFTUEToolbarLandscape;

    /// <summary>True from the end of a new player's first deal until the how-to-play view opens.</summary>
    public bool waitingForHowToPlayToShow { get; private set; }

    public override void PrepareGameLogicForNewDeal(KRTDealBase deal, bool isReplay)
    {
        var klondike = (WendrelDeal)deal;
        // A deal that is already the current one keeps its draw type when played again.
        if (klondike != currDeal)
            klondike.ResetDrawType();
        base.PrepareGameLogicForNewDeal(deal, isReplay);
        gameWonPendingAnim = false;
        // A quick-play move still waiting from the last game must not act on the new table.
        CancelQuickPlayMove();
        RestartProgressionSounds();
        score = CreateScoreForNewGame(klondike);
    }

    public override void PrepareUIForNewDeal(KRTDealBase deal, bool isReplay)
    {
        presenter.StopPlayButtonGlow();
        presenter.AllowButton(KRTToolbarButtons.Undo, allow: false);
        presenter.AllowButton(KRTToolbarButtons.Hint, allow: true);
        UpdateGameMovesLabel(0);
        UpdateGameScoreLabel(true);
        UpdateHeaderButtonsVisibility();
        presenter.ShowDealBasedUI();
        UpdateStockSpotIcon(true);
        hooks.UIPrepared();
    }

    public override void PreparePlayfieldForNewDeal(KRTDealBase deal, bool isReplay)
    {
        base.PreparePlayfieldForNewDeal(deal, isReplay);
        // The order matters: old cards leave first, the layout is chosen before the stacks are
        // placed by it, and the cards are made ready before the deal hands them out.
        playfield.ClearAllStacks();
        playfield.ChangeLayout(deal.layoutId);
        playfield.LayoutCardStacks();
        playfield.PrepareCardsForDeal();
        playfield.AddDealCardsToStacks(deal);
        KRTPerformanceReporter.instance.Pause();
    }

    public override bool ShouldShowAdForDeal(KRTDealBase deal, bool isReplay) =>
        base.ShouldShowAdForDeal(deal, isReplay) && deal.type != KRTDealBase.Type.Tutorial;

    public override bool ShowPromptForDeal(bool advertShown)
    {
        // Runs before the early returns, so special games update the goals too.
        WendrelGoalsManager.gameInstance.UpdateGameStateForGoalsUnlock();
        if (IsSpecialGameDealt)
        {
            // Who only plays multiplayer matches is not away either.
            KRTNotificationManager.instance.ShowDueLocalNotifications();
            KRTNotificationManager.instance.RefreshLocalNotifications();
            return false;
        }
        // The toolbar overlay does not hold the deal. When it shows, the two header overlays are
        // skipped and keep their flags for a later deal, while the checks below still run.
        if (!ShowLandscapeToolbarFTUEIfNeeded())
        {
            if (shouldShowFTUELeaderboardOverlay && currDeal is { type: KRTDealBase.Type.Winning })
            {
                shouldShowFTUELeaderboardOverlay = false;
                HoldDealForOverlay("FTUE_Winning", gameUI.ShowHeaderFTUELeaderboardOverlayView);
                return true;
            }
            if (shouldShowFTUECalendarOverlay && currDeal is { type: KRTDealBase.Type.Daily })
            {
                shouldShowFTUECalendarOverlay = false;
                HoldDealForOverlay("FTUE_Daily", gameUI.ShowHeaderFTUECalendarOverlayView);
                return true;
            }
        }
        if (WendrelPlayableWinningDealsManager.gameInstance.AttemptToShowStuckPromptOnDeal())
            return true;
        return base.ShowPromptForDeal(advertShown);
    }

    /// <summary>Shows the first-time overlay that explains the landscape toolbar to players migrated from the older version.</summary>
    public bool ShowLandscapeToolbarFTUEIfNeeded()
    {
        const float lineHeight = 0.05f, canvasHeight = 2048;
        if (!shouldShowFTUEToolbarLandscape || presenter.willAnyViewBeShowing || IsSpecialGameDealt || Window.IsPortrait ||
            isAutoCompleteRunning)
            return false;
        KRTToolbarFTUEController overlay = gameUI.ShowVXToolbarFTUE();
        // The flag falls only when the player advances the overlay; until then a later call can
        // show it again.
        overlay.SetFTUEAdvancedCallback(() => shouldShowFTUEToolbarLandscape = false);
        float line = playfield.GetWorldYToolbarTogglePosition() / Window.Height + 0.5f;
        // Turns a height measured from the screen's centre into a darkened length from the top.
        // With the toggle line at -300 in a window 1000 high, line is 0.2, less 0.05 is 0.15, and
        // 0.85 * 2048 gives about 1741.
        overlay.SetScreenDarkeningHeight((1 - (line - lineHeight)) * canvasHeight);
        return true;
    }

    /// <summary>Animates the cards row by row onto the tableau, then the rest onto the stock.</summary>
    public override void AnimateCardsIntoDealPosition()
    {
        base.AnimateCardsIntoDealPosition();
        Play(static sounds => sounds.dealSound);
        presenter.ShowDailyChallengeToast();
        if (!hasStacks)
            return;
        bool animate = !areAnimationsReduced;
        int dealt = 0, total = tableaus.Sum(static tableau => tableau.cards.Count);
        // Each row takes one card from every stack that reaches that far. With stacks of 1 to 7
        // cards, row 0 deals 7, row 1 deals 6, and the loop ends at 28.
        for (int row = 0; dealt < total; row++)
        {
            foreach (WenTableauStack tableau in tableaus)
            {
                // Arguments are evaluated from left to right, so the delay uses the old count and
                // isLast the raised one. The last of 28 cards gets number 27, a delay of 0.54, and
                // isLast is true.
                if (tableau[row] is { } card)
                    DealOntoTableau(card, tableau, row, DelayOf(dealt++), animate, isLast: dealt == total);
            }
        }
        for (int i = 0; i < stock.cards.Count; i++)
        {
            float depth = stock.GetPositionForCardIndex(i).Z;
            // All stock cards share one delay, that of the number after the last tableau card: 28
            // * 0.02 = 0.56. Each keeps the depth of its own index.
            AnimateCardIntoPosition(stock.cards[i], depth, showFront: false, animate ? DEAL_DURATION : 0, DelayOf(total));
        }

        // Without animation the flight time is added to the delay, so a card appears when it would
        // have landed: number 27 arrives at 0.74 either way.
        float DelayOf(int number) => DEAL_INTERVAL * number + (animate ? 0 : DEAL_DURATION);
    }

    public override void HandleDealFinished()
    {
        // Outside the dealing state this does nothing, so a second call leaves a running game
        // alone.
        if (gameState != State.Dealing)
            return;
        base.HandleDealFinished();
        if (stats.numGamesEverStarted > FIRST_GAME || !presenter.hasWindow || presenter.isMigratedNativeUser || IsSpecialGameDealt)
            return;
        // A wait already under way must not get a second timer.
        if (!waitingForHowToPlayToShow)
            ShowHowToPlaySoon();
    }

    /// <summary>Retries until no view is displayed: at the start of a day, other message boxes may have opened first.</summary>
    private void ShowHowToPlaySoon()
    {
        waitingForHowToPlayToShow = true;
        KRTTimerManager.instance.StartCountdownTimer(HOW_TO_PLAY_DELAY, _ =>
        {
            if (gameUI.IsViewDisplayed())
            {
                ShowHowToPlaySoon();
                return;
            }
            // Lowered before the test below, so it does not stay true when a special game was
            // dealt during the wait and the view is given up.
            waitingForHowToPlayToShow = false;
            if (IsSpecialGameDealt)
                return;
            // Pages count from zero, so closing on page 0 is logged as 1.
            gameUI.ShowTutorialView(0)?.SetOnClosed(page => LogEvent(
                AnalyticsServices.Flurry, "HowToPlayFirstRunHid",
                new Dictionary<string, string> { ["Last page viewed"] = FormattableString.Invariant($"{page + 1}") }));
        });
    }

    private void DealOntoTableau(KRTCard card, WenTableauStack tableau, int row, float delay, bool animate, bool isLast)
    {
        Vector3 place = tableau.GetPositionForCardIndex(row), from = card.Transform.LocalPosition with { Z = place.Z };
        // The tween starts only after its delay, so the card gets its final depth now and overlaps
        // correctly while it waits.
        card.Transform.LocalPosition = from;
        KRTPositionTweener flight = KRTPositionTweener.GetPooledTween(
            from, place, card.Transform, argTweenInWorldSpace: false, animate ? DEAL_DURATION : 0, delay,
            KRTTweenerBase.TweenEasing.QuadOut);
        flight.onTweenCompleted += () =>
        {
            KRTTweenerBase? turn = card.FlipToSide(tableau.GetSideForCard(card), animate);
            if (!isLast)
                return;
            // A null tween means there is no turn to wait for, so the deal ends at once; otherwise
            // it ends when the last card has turned.
            if (turn is null)
                HandleDealFinished();
            else
                turn.onTweenCompleted += HandleDealFinished;
        };
        flight.Start();
    }

    private void HoldDealForOverlay(string eventName, Action<Action> show)
    {
        // Raised before the overlay opens, because the callback lowers it again. The deal goes on
        // only through that callback, so the show action must call it.
        delayResumeDeal = true;
        LogEvent(AnalyticsServices.FlurryAndTD, eventName);
        show(() =>
        {
            delayResumeDeal = false;
            ResumeDeal();
        });
    }
}
