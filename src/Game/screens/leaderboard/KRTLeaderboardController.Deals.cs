/*
 * Shows the leaderboards of one winning deal and lets the player step through the days of daily
 * challenges. SetUpForWinningDeals comes first and supplies the tabs and aliases;
 * PopulateWithWinningDeal then hands the deal to the layouts and picks a tab. Showing a tab
 * renders its names into a text atlas, and the rows are filled when that atlas arrives. Stepping
 * to another day uses the game's current deal if it matches, or else requests the deal under a
 * loading operation whose id tells a valid answer from a late one.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.WinningDeals;

namespace KRT.UI;

// The leaderboards of a single winning deal. Those of daily challenges can be browsed day by day.
public partial class KRTLeaderboardController
{
    private const float LOADING_DELAY = 0.5f;
    private const float TABLET_FONT_SIZE = 22, TABLET_MAX_WIDTH = 225, PHONE_FONT_SIZE = 45, PHONE_MAX_WIDTH = 500;

    private IReadOnlyList<string> playerAliases = [];
    private KRTNativeTextAtlas? aliasAtlas;
    /// <summary>
    /// Identifies the request whose answer is still wanted; null means that no answer is awaited.
    /// </summary>
    private uint? loadingOperationId;

    /// <summary>The deal whose leaderboard is shown.</summary>
    public KRTDealBase? currentDeal { get; private set; }

    /// <summary>
    /// Adds to the handlers already there, so a second call makes both actions run, unlike
    /// SetNicknameButtonPressed, which replaces.
    /// </summary>
    public void SetOnSMHTWButtonPressed(Action argAction) => ForEachLayout(e => e.smhtwButton.Clicked.Add(argAction));

    public void ShowSMHTWButton(bool argShow) => ForEachLayout(e => (e.smhtwButtonContainer ?? e.smhtwButton.Object).Active = argShow);

    /// <summary>Sets the action of the button that changes the player's nickname.</summary>
    public void SetNicknameButtonPressed(Action argAction) => ForEachLayout(e => e.nicknameButton.Clicked.Set(argAction));

    /// <param name="argTabNames">The titles of the tabs.</param>
    /// <param name="argYourBestHeaders">For each tab, the header in front of the player's own value.</param>
    /// <param name="argPlayerAliases">The aliases that identify the player's own entries.</param>
    /// <param name="argAnonymousAlias">The alias of players without a nickname.</param>
    public void SetUpForWinningDeals(
        IReadOnlyList<string> argTabNames, IReadOnlyList<string> argYourBestHeaders,
        IReadOnlyList<string> argPlayerAliases, string argAnonymousAlias)
    {
        // PopulateWithWinningDeal derives the tab to open from this count, so it must be at least
        // 1 by then.
        numTabs = argTabNames.Count;
        playerAliases = argPlayerAliases;
        ForEachLayout(e => e.SetUpForWinningDeals(argTabNames, argYourBestHeaders, argPlayerAliases, argAnonymousAlias));
    }

    public void PopulateWithWinningDeal(KRTDealBase argDeal)
    {
        // Must be set before ShowLeaderboardWithIndex, which branches on it.
        leaderboardType = LeaderboardType.WinningDeal;
        currentDeal = argDeal;
        ForEachLayout(e => e.PopulateWithWinningDeal(argDeal));
        KRTGameLogic logic = KRTGameLogic.instance;
        // Comes after the layouts were populated, because they badge new bests only while the
        // result counts as not viewed.
        if (logic.gameWonResultBase is { winningDealLeaderboardResults: not null } result &&
            logic.currDealBase == argDeal)
            result.MarkLeaderboardViewed();
        int last = LastShown.lastSelectedWinningDealLeaderboardIndex;
        // Without a remembered tab the middle one opens: 3 / 2 = 1, the score tab. A remembered
        // index is clamped to the present tabs, so 2 becomes 1 if there are only two.
        ShowLeaderboardWithIndex(last == INVALID_LEADERBOARD_INDEX ? numTabs / 2 : Math.Clamp(last, 0, numTabs - 1));
    }

    public void ShowPreviousLeaderboard() => ShowAdjacentDay(-1, LocKey.KRT.DAILY_CHALLENGE_NO_PAST_MONTH);

    public void ShowNextLeaderboard() => ShowAdjacentDay(1, LocKey.KRT.DAILY_CHALLENGE_LEADERBOARD_FUTURE_DAY);

    public void ShowNavigationErrorMessage(string argText)
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.LEADERBOARD))
            .SetMainText(argText)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
    }

    protected override void OnDestroy()
    {
        aliasAtlas?.Dispose();
        base.OnDestroy();
    }

    private void ShowWinningDealLeaderboard(int tab)
    {
        KRTWinDealLeaderboard? board = KRTLeaderboardElements.GetWinningDealLeaderboardForIndex(currentDeal!, tab);
        (float fontSize, float maxWidth) =
            KRTUtil.IsDeviceTablet() ? (TABLET_FONT_SIZE, TABLET_MAX_WIDTH) : (PHONE_FONT_SIZE, PHONE_MAX_WIDTH);
        // The selection reaches the layouts only in the callback, because the rows need the
        // finished atlas for their names.
        KRTNativeTextHandler.RenderTextToAtlas(GetAllNamesForLeaderboard(board), fontSize, maxWidth, atlas =>
        {
            aliasAtlas?.Dispose();
            aliasAtlas = atlas;
            ForEachLayout(e => e.SetWinningDealLeaderboardSelection(tab, atlas));
        });
    }

    /// <summary>
    /// Union drops duplicates, so a player who is also on the board is rendered once. A null board
    /// adds no names, but the player's aliases and the anonymous label remain.
    /// </summary>
    private List<string> GetAllNamesForLeaderboard(KRTWinDealLeaderboard? board) =>
        [.. playerAliases.Union(board?.GetAllUserAliases() ?? []).Union([KRTLeaderboardElements.GetAnonymousUserLabel()])];

    /// <summary>
    /// Does nothing unless a daily deal is shown. The change count grows only for days that can be
    /// viewed, so a refused step leaves it as it was.
    /// </summary>
    private void ShowAdjacentDay(int days, LocKey.KRT errorKey)
    {
        if (currentDeal is not { type: KRTDealBase.Type.Daily } deal)
            return;
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
        DateTime date = deal.date.AddDays(days);
        if (!KRTDailyChallengesManager.CanViewLeaderboardForChallenge(date, KRTDateTime.Now))
        {
            ShowNavigationErrorMessage(KRTLocalization.Get(errorKey));
            return;
        }
        leaderboardsChangeCount++;
        RefreshWithDailyChallengeForDate(date);
    }

    private void RefreshWithDailyChallengeForDate(DateTime date)
    {
        KRTUIManager ui = KRTUIManager.instance;
        // Drops an earlier request first, so that its answer no longer matches the stored id.
        StopLoading();
        SetSubHeaderText(ui.GetLeaderboardSubHeaderForDailyChallengeDate(date));
        HideEntryViews(argShowEmptyMessage: false);
        // Only the calendar day is compared. On a match the deal is already at hand and no request
        // is made.
        if (KRTGameLogic.instance.currDealBase is { type: KRTDealBase.Type.Daily } current && current.date.Date == date.Date)
        {
            PopulateWithWinningDeal(current);
            ShowSMHTWButton(true);
            return;
        }
        ShowSMHTWButton(false);
        uint operation = ui.StartLoading(() => loadingOperationId = null, LOADING_DELAY, argCancelable: true);
        // Stored before the request is made, so that even an answer that comes at once passes the
        // check in the callback.
        loadingOperationId = operation;
        KRTDailyChallengesManager.instance.GetChallengeForDay(date, KRTDateTime.Now, deal =>
        {
            // Meanwhile the player may have switched to another day or closed the view.
            if (loadingOperationId != operation || !IsAlive)
                return;
            StopLoading();
            if (deal is null)
                ui.ShowNetworkNotAvailableMessageBox(null);
            else
                PopulateWithWinningDeal(deal);
        });
    }

    private void StopLoading()
    {
        if (loadingOperationId is { } operation)
            KRTUIManager.instance.StopLoading(operation);
        loadingOperationId = null;
    }
}
