/*
 * Supplies the leaderboard names and subheaders and sends the leaderboard buttons to the local
 * boards. A draw option selects the board: OnLocalLeaderboardButtonPressed takes it from the
 * current deal or the settings, turns it into a type number and passes that to
 * ShowLocalLeaderboard, which adds the subheader naming the board.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// Klondike has one set of local leaderboards per draw option. There are no online leaderboards, so every leaderboard button opens the local
// ones.
public partial class WendrelUIManager
{
    public override IReadOnlyList<string> GetLeaderboardNames() =>
    [
        KRTLocalization.Get(LocKey.KRT.FIRST_PLAY_LEADERBOARD), KRTLocalization.Get(LocKey.KRT.BEST_SCORE_LEADERBOARD),
        KRTLocalization.Get(LocKey.KRT.FEWEST_MOVES_LEADERBOARD),
    ];

    /// <summary>
    /// Matches GetLeaderboardNames by position: first play and best score are headed by a score,
    /// fewest moves by a move count. Change the order in both lists together.
    /// </summary>
    public override IReadOnlyList<string> GetYourBestHeaders() =>
    [
        KRTLocalization.Get(LocKey.KRT.YOUR_SCORE), KRTLocalization.Get(LocKey.KRT.YOUR_SCORE), KRTLocalization.Get(LocKey.KRT.YOUR_MOVES),
    ];

    /// <summary>
    /// Winning deals are named by their number, all others by their date. The cast requires a
    /// winning deal to be a WendrelDeal.
    /// </summary>
    public override string GetLeaderboardSubHeader(KRTDealBase argDeal) => argDeal.type == KRTDealBase.Type.Winning
        ? KRTLocalization.Get(LocKey.Game.DEAL_NUMBER_WITH_DRAW_TYPE, argDeal.gameId, DrawName(((WendrelDeal)argDeal).origDrawOption))
        : GetLeaderboardSubHeaderForDailyChallengeDate(argDeal.date);

    public override string GetLeaderboardSubHeaderForDailyChallengeDate(DateTime argDate)
    {
        // If the current deal has this date, its original draw option is named, even if the
        // setting has changed since. For any other date the setting is used.
        DrawOption draw = gameLogic.currDeal is { } deal && deal.date == argDate ? deal.origDrawOption : settings.drawOption;
        return KRTLocalization.Get(
            LocKey.Game.DEAL_WITH_GAME_TYPE, KRTDailyChallengesManager.FormatDailyChallengeDateRegionAware(argDate), DrawName(draw));
    }

    public override void OnWinningDealsLeaderboardButtonPressed(KRTDealBase? argDeal, bool argShowSMHTWButton) =>
        OnLocalLeaderboardButtonPressed();

    protected override void OnDailyChallengesMenuLeaderboardPressed() => OnLocalLeaderboardButtonPressed();

    /// <summary>The solution is valid only for the deal's original draw option.</summary>
    public override void OnSMHTWButtonPressed(KRTLeaderboardController argScreen, KRTDealBase? argDeal)
    {
        // A null deal, or one whose draw option has not changed, takes the normal path in the base
        // class. Only a changed one gets the message instead of the solution.
        if (argDeal is not WendrelDeal { drawDidChange: true })
        {
            base.OnSMHTWButtonPressed(argScreen, argDeal);
            return;
        }
        ShowMessageBox(CreateMessageBox()
            .SetImage(CRY_IMAGE)
            .SetMainText(KRTLocalization.Get(LocKey.Game.CANNOT_VIEW_SOLUTION_MESSAGE))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }

    public override bool UseNewNicknameUI() => true;

    public override void OnLocalLeaderboardButtonPressed()
    {
        // Presses are ignored while the toolbar buttons are inactive. This also covers the winning
        // deals and daily challenge buttons, which both end up here.
        if (!IsToolbarButtonsActive())
            return;
        // Uses the option the deal started with, not a later change, and the setting when there is
        // no deal.
        DrawOption draw = gameLogic.currDeal?.origDrawOption ?? settings.drawOption;
        ShowLocalLeaderboard(GameLogic.GetLocalLeaderboardType(draw), GetLocalLeaderboardNames());
    }

    public override KRTLeaderboardController ShowLocalLeaderboard(int argType, IReadOnlyList<string> argNames)
    {
        KRTLeaderboardController screen = base.ShowLocalLeaderboard(argType, argNames);
        screen.SetSubHeaderText(GameLogic.GetLocalLeaderboardTypeName(argType));
        return screen;
    }

    /// <summary>
    /// Every value other than DrawOne gets the draw 3 name.
    /// </summary>
    private static string DrawName(DrawOption draw) =>
        KRTLocalization.Get(draw == DrawOption.DrawOne ? LocKey.Game.DRAW_OPTION_1 : LocKey.Game.DRAW_OPTION_3);
}
