/*
 * Opens the play menu and handles its buttons. ShowPlayMenu refreshes the buttons from the
 * settings and the current deal before the base class shows the menu, but during a multiplayer
 * match it asks about forfeiting instead. The handlers dismiss the menu and pass the request to
 * gameLogic or to the daily challenge UI. SetupPlayMenu connects them once, and UpdatePlayMenu
 * adjusts what can change between openings.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The play menu, which starts the next deal.
public partial class WendrelUIManager
{
    /// <summary>During a multiplayer match, asks whether to forfeit instead.</summary>
    public override void ShowPlayMenu(Action? argOnShown = null)
    {
        if (gameLogic.IsPlayingMultiplayerMatch)
        {
            // Tells the multiplayer bar that the question is open. The dismissed action below
            // resets the flag, so closing the box by a button needs no separate reset in the
            // button's action.
            SetForfeitMessageBoxShowing(true);
            ShowMessageBox(CreateMessageBox()
                .SetImage(CRY_IMAGE)
                .SetOnDismissedAction(() => SetForfeitMessageBoxShowing(false))
                .SetTitle(KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FORFEIT_TITLE))
                .SetMainText(KRTLocalization.Get(LocKey.Game.MULTIPLAYER_FORFEIT_CONFIRM_MESSAGE))
                .SetButton1(KRTLocalization.Get(LocKey.KRT.NO), null, KRTMessageBoxController.ButtonColor.Grey)
                .SetButton2(
                    KRTLocalization.Get(LocKey.KRT.YES), () => gameLogic.OnMultiplayerMatchForfeited(),
                    KRTMessageBoxController.ButtonColor.Blue));
            return;
        }
        // Must precede the base call, so that the menu appears with buttons that match the present
        // settings and deal. argOnShown is passed on only along this path.
        UpdatePlayMenu();
        base.ShowPlayMenu(argOnShown);
    }

    public void OnPlayMenuRandomDealPressed()
    {
        DismissPlayMenu();
        gameLogic.UpdateSpecialEventToolbar();
        EnterFromPlayMenu();
        gameLogic.DealNewRandomizedGameType();
    }

    /// <summary>Refused with Vegas scoring, because winning deals are made for standard scoring.</summary>
    public void OnPlayMenuWinningDealPressed()
    {
        // Tested before DismissPlayMenu, so a refusal leaves this handler without closing the menu
        // and the player can pick another kind of deal.
        if (settings.scoringOption == ScoringOption.Vegas)
        {
            ShowMessageBox(CreateMessageBox()
                .SetMainText(KRTLocalization.Get(LocKey.Game.VEGAS_NO_DEAL))
                .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
                .SetButton2Active(false));
            return;
        }
        DismissPlayMenu();
        gameLogic.DealNewWinningGame();
    }

    public void OnPlayMenuReplayPressed()
    {
        DismissPlayMenu();
        EnterFromPlayMenu();
        gameLogic.DealReplay();
    }

    public void OnPlayMenuDailyChallengePressed()
    {
        DismissPlayMenu();
        // Recorded before the challenge is chosen, because the call below may deal at once without
        // passing through the calendar.
        EnterFromPlayMenu();
        ShowCalendarOrDealDailyChallenge();
    }

    public void OnPlayMenuMultiplayerPressed()
    {
        DismissPlayMenu();
        EnterFromPlayMenu();
        // Hides the special event toolbar before the match is requested, as the multiplayer bar
        // takes its place.
        UpdateSpecialEventToolbarVisibility(false);
        gameLogic.RequestMultiplayerMatch();
    }

    /// <summary>A player who has never played a daily challenge is dealt today's at once, without the calendar.</summary>
    public override void ShowCalendarOrDealDailyChallenge()
    {
        // The first test covers a player still in a first daily deal: the calendar opens, rather
        // than the same challenge being dealt again. A null currDeal fails that test and leaves
        // the decision to the archives.
        if (gameLogic.currDeal?.type == KRTDealBase.Type.Daily ||
            KRTDailyChallengesManager.instance.archives.hasPlayedAnyChallenges)
        {
            ShowDailyChallengesUI();
            return;
        }
        DealCurrentDailyChallenge(0);
        LogEvent(AnalyticsServices.FlurryAndTD, "ShowDailyDeals");
    }

    private void SetupPlayMenu()
    {
        // The menu must exist by now. DoFirstUpdate calls this after its base call, and a null
        // menu would throw at the first callback.
        KRTPlayMenuController menu = playMenu!;
        menu.SetPlayMenuButtonCallback(PlayMenuButtons.RandomDeal, OnPlayMenuRandomDealPressed);
        menu.SetPlayMenuButtonCallback(PlayMenuButtons.ReplayDeal, OnPlayMenuReplayPressed);
        menu.SetPlayMenuButtonCallback(PlayMenuButtons.DailyChallenge, OnPlayMenuDailyChallengePressed);
        menu.SetPlayMenuButtonCallback(PlayMenuButtons.WinningDeal, OnPlayMenuWinningDealPressed);
        menu.SetPlayMenuButtonCallback(PlayMenuButtons.Multiplayer, OnPlayMenuMultiplayerPressed);
        // These two are hidden once here, and UpdatePlayMenu leaves them alone.
        menu.SetPlayMenuButtonVisible(PlayMenuButtons.NumberedDeal, visible: false);
        menu.SetPlayMenuButtonVisible(PlayMenuButtons.WeeklyEvents, visible: false);
    }

    private void UpdatePlayMenu()
    {
        if (playMenu is not { } menu)
            return;
        // This setting decides both the winning deal button and the random deal label. If it is
        // on, the player sees a winning deal next to RANDOM_SHUFFLE; if off, the winning deal is
        // hidden and the remaining button reads NEW_DEAL.
        bool chooses = settings.selectDealTypeEveryTime;
        // With no current deal there is nothing to replay, so the button is hidden.
        menu.SetPlayMenuButtonVisible(PlayMenuButtons.ReplayDeal, gameLogic.currDeal is not null);
        menu.SetPlayMenuButtonVisible(PlayMenuButtons.WinningDeal, chooses);
        menu.SetPlayMenuButtonLocalization(PlayMenuButtons.Multiplayer, LocKey.KRT.MULTIPLAYER);
        menu.SetPlayMenuButtonLocalization(PlayMenuButtons.RandomDeal, chooses ? LocKey.KRT.RANDOM_SHUFFLE : LocKey.KRT.NEW_DEAL);
    }

    private static void EnterFromPlayMenu()
    {
        gameLogic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.PlayMenu;
    }
}
