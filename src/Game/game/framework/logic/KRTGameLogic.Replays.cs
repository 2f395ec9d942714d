using KRT.Ads;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Solutions played before the player's eyes, and races against recorded games.
public abstract partial class KRTGameLogic
{
    /// <summary>The current attempt began after its solution was watched.</summary>
    public bool currReplayFromSMHTW { get; private set; }

    public void ReplaySolutionForCurentDeal() => ReplaySolutionForDeal(currDealBase);

    /// <summary>Gives up the player's game, without counting a loss, and shows how its deal is won.</summary>
    public virtual void ReplaySolutionForDeal(KRTDealBase? deal)
    {
        if (deal is null || !deal.IsValidDeal())
        {
            KRTLogger.LogError("Attempting to use Show Me How To Win on an invalid deal. Exiting early.");
            return;
        }
        if (!deal.CanViewShowMeHowToWin() || replayer is null)
            return;
        // The offer may lie over a deal that is still being laid out.
        FinishDealAnimationImmediately();
        playerLogicStateBase.ResetToBeginning();
        // What the player has seen is what the player may try afterwards.
        playerLogicStateBase.currDealBase = deal;
        replayLogicStateBase.ResetState();
        replayer.ReplaySolution(deal, OnReplayCompleted, KRTDealReplayer.ReplaySpeed.Double);
    }

    public virtual void OnReplayCompleted(bool wasStopped)
    {
        playfieldBase?.PositionAllCards();
        deck?.SetCardsVisiblity(false);
        if (uiManager is { } ui)
        {
            KRTMessageBoxController box = ui.CreateMessageBox();
            if (wasStopped || HasGameBeenWon())
            {
                box.SetImage("Message Box Images/Img_Popup_Icon_MessageBox_ReplayWinningDeal_")
                    .SetTitle(KRTLocalization.Get(LocKey.KRT.SMHTW_REPLAY_TITLE))
                    .SetMainText(KRTLocalization.Get(LocKey.KRT.SMHTW_REPLAY_MESSAGE))
                    .SetButton1(KRTLocalization.Get(LocKey.KRT.MENU), OnReplayCompleteNewDeal, KRTMessageBoxController.ButtonColor.Grey)
                    .SetButton2(KRTLocalization.Get(LocKey.KRT.PLAY), OnReplayCompleteRedeal, KRTMessageBoxController.ButtonColor.Green);
            }
            else
            {
                box.SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Warning_")
                    .SetTitle(KRTLocalization.Get(LocKey.KRT.SMHTW_SOLUTION_ERROR_TITLE))
                    .SetMainText(KRTLocalization.Get(LocKey.KRT.SMHTW_SOLUTION_ERROR_BODY))
                    .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
                    .SetButton2Active(false);
            }
            ui.ShowMessageBox(box);
        }
        replayer?.EndReplay();
    }

    public abstract void OnReplayCompleteNewDeal();

    public virtual void OnReplayCompleteRedeal() => DealReplay(true);

    public virtual void StopReplay() => replayer?.StopReplay();

    public void DealReplay() => DealReplay(false);

    /// <summary>Deals the same deal again. It is not counted as lost when it is left.</summary>
    public virtual void DealReplay(bool fromShowMeHowToWin)
    {
        currReplayFromSMHTW = fromShowMeHowToWin;
        DealGame(logicStateBase.currDealBase, true);
    }

    public virtual void ShowSpecialEventPlayfieldUI(bool show) { }

    public virtual void RequestMultiplayerMatch()
    {
        if (KRTMultiplayerManager.instance is { } manager)
            manager.RequestMultiplayerMatch(OnMultiplayerMatchRequestCompleted);
        else
            KRTLogger.LogError("Requesting a multiplayer match with a NULL manager");
    }

    public virtual void OnMultiplayerMatchRequestCompleted(KRTMultiplayerGhostMatches? matches)
    {
        if (matches is { HasMatchesLeft: true })
            DoStartMultiplayerMatch(matches);
    }

    public virtual void DoStartMultiplayerMatch(KRTMultiplayerGhostMatches matches) { }

    /// <summary>One race is over.</summary>
    public virtual void OnMultiplayerMatchEnded()
    {
        logicStateBase.gameInProgress = false;
        StopAutoComplete();
    }

    /// <summary>The player leaves the races.</summary>
    public virtual void OnMultiplayerEnded()
    {
        multiplayerReplayer = null;
        KRTMultiplayerManager.instance?.ClearCachedMatches();
        KRTAdManager.instance?.DisplayAd(null, null, null, 0);
    }

    public virtual void OnMultiplayerMatchForfeited()
    {
        if (multiplayerReplayer is not { } race)
            return;
        race.OnMultiplayerMatchForfeited();
        OnGameLost();
        multiplayerReplayer = null;
    }

    public virtual KRTMultiplayerGhostMatch? GetGhostMatchFromCurrentGame() =>
        logicStateBase.currDealBase is null ? null : logicStateBase.ToGhostMatch();
}
