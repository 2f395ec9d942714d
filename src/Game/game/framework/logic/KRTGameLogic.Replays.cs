using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Solution replays ("show me how to win") and multiplayer matches against recorded games.
public abstract partial class KRTGameLogic
{
    /// <summary>Whether the current attempt began after the player watched its solution.</summary>
    public bool currReplayFromSMHTW { get; private set; }

    public void ReplaySolutionForCurentDeal() => ReplaySolutionForDeal(currDealBase);

    /// <summary>Abandons the player's game, without counting a loss, and replays the deal's solution.</summary>
    public virtual void ReplaySolutionForDeal(KRTDealBase? deal)
    {
        if (deal is null || !deal.IsValidDeal())
        {
            KRTLogger.LogError("Attempting to use Show Me How To Win on an invalid deal. Exiting early.");
            return;
        }
        if (!deal.CanViewShowMeHowToWin() || replayer is null)
            return;
        // The prompt may have been accepted while the deal animation was still running.
        FinishDealAnimationImmediately();
        AbortSolutionReplay();
        AbortMultiplayerMatch();
        playerLogicStateBase.ResetToBeginning();
        // The player can then play the deal whose solution was shown.
        playerLogicStateBase.currDealBase = deal;
        replayLogicStateBase.ResetState();
        replayer.ReplaySolution(deal, OnReplayCompleted, KRTDealReplayer.ReplaySpeed.Double);
    }

    public virtual void OnReplayCompleted(bool wasStopped)
    {
        playfieldBase?.PositionAllCards();
        deck?.SetCardsVisiblity(false);
        presenter.ShowMessageBox(box =>
        {
            if (wasStopped || HasGameBeenWon())
            {
                box.SetImage("Message Box Images/Img_Popup_Icon_MessageBox_ReplayWinningDeal_")
                    .SetTitle(KRTLocalization.Get(LocKey.KRT.SMHTW_REPLAY_TITLE))
                    .SetMainText(KRTLocalization.Get(LocKey.KRT.SMHTW_REPLAY_MESSAGE))
                    .SetButton1(KRTLocalization.Get(LocKey.KRT.MENU), OnReplayCompleteNewDeal, KRTMessageBoxController.ButtonColor.Blue)
                    .SetButton2(KRTLocalization.Get(LocKey.KRT.YES), OnReplayCompleteRedeal, KRTMessageBoxController.ButtonColor.Blue);
            }
            else
            {
                box.SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
                    .SetTitle(KRTLocalization.Get(LocKey.KRT.SMHTW_SOLUTION_ERROR_TITLE))
                    .SetMainText(KRTLocalization.Get(LocKey.KRT.SMHTW_SOLUTION_ERROR_BODY))
                    .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
                    .SetButton2Active(false);
            }
            return box;
        });
        replayer?.EndReplay();
    }

    public abstract void OnReplayCompleteNewDeal();

    public virtual void OnReplayCompleteRedeal() => DealReplay(true);

    public virtual void StopReplay() => replayer?.StopReplay();

    public void DealReplay() => DealReplay(false);

    /// <summary>Deals the same deal again. The abandoned attempt is not counted as lost.</summary>
    public virtual void DealReplay(bool fromShowMeHowToWin)
    {
        currReplayFromSMHTW = fromShowMeHowToWin;
        DealGame(logicStateBase.currDealBase, isReplay: true);
    }

    public virtual void ShowSpecialEventPlayfieldUI(bool show) { }

    public virtual void RequestMultiplayerMatch()
    {
        // Only an unfinished match is aborted: after a finished one, the session continues with the next set of matches.
        if (multiplayerReplayer?.HasMatchEnded() == false)
            AbortMultiplayerMatch();
        if (KRTMultiplayerManager.instance is { } manager)
            manager.RequestMultiplayerMatch(OnMultiplayerMatchRequestCompleted);
        else
            KRTLogger.LogError("Requesting a multiplayer match with a NULL manager");
    }

    public virtual void OnMultiplayerMatchRequestCompleted(KRTMultiplayerGhostMatches? matches)
    {
        if (matches is not { HasMatchesLeft: true })
        {
            OnMultiplayerMatchRequestFailed();
            return;
        }
        AbortSolutionReplay();
        DoStartMultiplayerMatch(matches);
    }

    public virtual void DoStartMultiplayerMatch(KRTMultiplayerGhostMatches matches) { }

    /// <summary>Called when one multiplayer match is over.</summary>
    public virtual void OnMultiplayerMatchEnded()
    {
        logicStateBase.gameInProgress = false;
        StopAutoComplete();
    }

    /// <summary>Called when the player leaves the multiplayer session.</summary>
    public virtual void OnMultiplayerEnded()
    {
        CleanUpAfterMultiplayerSession();
        KRTAdManager.instance.DisplayAd(null, null, null, 0);
    }

    public virtual void OnMultiplayerMatchForfeited()
    {
        if (multiplayerReplayer is not { } matchReplayer)
            return;
        CountForfeit(matchReplayer);
        matchReplayer.OnMultiplayerMatchForfeited();
    }

    /// <summary>Called on every way out of a multiplayer session.</summary>
    public virtual void CleanUpAfterMultiplayerSession()
    {
        // Detach the replayer first: stopping it releases the buttons only once it is detached.
        KRTMultiplayerGhostMatchReplayer? matchReplayer = multiplayerReplayer;
        multiplayerReplayer = null;
        matchReplayer?.Stop();
        StopAutoComplete();
        KRTMultiplayerManager.instance.ClearCachedMatches();
        playerLogicStateBase.ResetToBeginning();
    }

    public virtual KRTMultiplayerGhostMatch? GetGhostMatchFromCurrentGame() =>
        logicStateBase.currDealBase is null ? null : logicStateBase.ToGhostMatch();

    private void OnMultiplayerMatchRequestFailed()
    {
        if (IsPlayingMultiplayerMatch)
            OnMultiplayerEnded();
        presenter.ShowMessageBox(box => box
            .SetTitle(KRTLocalization.Get(LocKey.KRT.MULTIPLAYER_LOAD_ERROR_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.MULTIPLAYER_LOAD_ERROR_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }

    private void AbortOtherGameModes(KRTDealBase deal, bool isReplay)
    {
        // A solution replay deals once, as it starts. Its state holds no deal until then, so its own deal does not abort it.
        if (replayLogicStateBase.currDealBase is not null)
            AbortSolutionReplay();
        if (multiplayerReplayer?.IsWaitingForDeal(deal, isReplay) == false)
            AbortMultiplayerMatch();
    }

    /// <summary>Ends a solution replay without its closing message box, because another game replaces it.</summary>
    private void AbortSolutionReplay()
    {
        if (replayer is not { IsActive: true } solution)
            return;
        FinishDealAnimationImmediately();
        solution.AbortReplay();
    }

    /// <summary>Forfeits a multiplayer match without opening the play menu, because another game replaces it.</summary>
    public void AbortMultiplayerMatch()
    {
        if (multiplayerReplayer is not { } matchReplayer)
            return;
        FinishDealAnimationImmediately();
        CountForfeit(matchReplayer);
        CleanUpAfterMultiplayerSession();
    }

    // During the countdown the table still holds the game that the match was about to replace.
    private void CountForfeit(KRTMultiplayerGhostMatchReplayer matchReplayer)
    {
        if (matchReplayer.IsCountingDown)
            CheckForLostGame(playerLogicStateBase, replayingSameDeal: false);
        else if (IsGameInProgress)
            OnGameLost();
    }
}
