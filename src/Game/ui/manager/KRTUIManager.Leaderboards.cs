/*
 * Builds and shows two kinds of leaderboard: the player's own results and the ranking of a single
 * winning deal. Both start in CreateLeaderboard; the calling method then fills the screen, pauses
 * the gameplay timer, shows it and logs the event. The header and results buttons reach the deal
 * leaderboard through OnWinningDealsLeaderboardButtonPressed, which works out the texts from the
 * deal. From that screen the player can change the nickname or have the deal's solution replayed,
 * which closes the screen first.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI.DailyChallenges;

namespace KRT.UI;

// Leaderboards: the player's local ones, and those of winning deals.
public abstract partial class KRTUIManager
{
    public virtual IReadOnlyList<string> GetLocalLeaderboardNames() =>
    [
        KRTLocalization.Get(LocKey.KRT.LOCAL_LEADERBOARD_ALL_TIME_TAB), KRTLocalization.Get(LocKey.KRT.LOCAL_LEADERBOARD_MONTH_TAB),
        KRTLocalization.Get(LocKey.KRT.LOCAL_LEADERBOARD_WEEK_TAB),
    ];

    public abstract IReadOnlyList<string> GetLeaderboardNames();

    public abstract IReadOnlyList<string> GetYourBestHeaders();

    public virtual string GetLeaderboardHeader(KRTDealBase argDeal) => KRTLocalization.Get(LocKey.KRT.LEADERBOARD);

    /// <summary>
    /// A daily challenge is identified by its date and any other deal by its number, so a weekly
    /// event deal with gameId 1234 gets the DEAL_NUMBER text with 1234.
    /// </summary>
    public virtual string GetLeaderboardSubHeader(KRTDealBase argDeal) => argDeal.type == KRTDealBase.Type.Daily
        ? GetLeaderboardSubHeaderForDailyChallengeDate(argDeal.date)
        : KRTLocalization.Get(LocKey.KRT.DEAL_NUMBER, argDeal.gameId);

    public virtual string GetLeaderboardSubHeaderForDailyChallengeDate(DateTime argDate) =>
        KRTLocalization.Get(LocKey.KRT.DEAL_DATE, KRTDailyChallengesManager.FormatDailyChallengeDateRegionAware(argDate));

    public virtual KRTLeaderboardController ShowLocalLeaderboard(int argType, IReadOnlyList<string> argNames)
    {
        KRTLeaderboardController screen = CreateLeaderboard(
            KRTLocalization.Get(LocKey.KRT.LOCAL_LEADERBOARD_HEADER), "", LocKey.KRT.LOCAL_LEADERBOARD_EMPTY_MESSAGE);
        screen.PopulateWithLocalLeaderboard(argType, argNames);
        // There is no single deal here whose solution could be replayed.
        screen.ShowSMHTWButton(false);
        gameManager.PauseGameplayTimer();
        ShowView(screen);
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "PersonalLeaderboard");
        return screen;
    }

    public virtual void OnLocalLeaderboardButtonPressed() { }

    public virtual void OnHeaderLeaderboardButtonPressed()
    {
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "ToolbarWinning");
        OnWinningDealsLeaderboardButtonPressed(KRTGameLogic.instance.currDealBase, argShowSMHTWButton: true);
    }

    public virtual void OnResultsLeaderboardButtonPressed()
    {
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "CongratsWinning");
        OnWinningDealsLeaderboardButtonPressed(KRTGameLogic.instance.currDealBase, argShowSMHTWButton: false);
    }

    public bool CanShowLeaderboard(KRTDealBase argDeal) => argDeal.CanViewLeaderboard();

    public virtual void OnWinningDealsLeaderboardButtonPressed(KRTDealBase? argDeal, bool argShowSMHTWButton)
    {
        // Checked before the texts are built, because they need a deal that is not null.
        // ShowLeaderboardForWinningDeal checks again, as it can also be called directly with other
        // texts.
        if (argDeal is null || !CanShowLeaderboard(argDeal))
            return;
        ShowLeaderboardForWinningDeal(
            argDeal, argShowSMHTWButton, GetLeaderboardHeader(argDeal), GetLeaderboardSubHeader(argDeal),
            GetLeaderboardNames(), GetYourBestHeaders());
    }

    /// <summary>Returns null if the deal has no leaderboard or one is already shown.</summary>
    public virtual KRTLeaderboardController? ShowLeaderboardForWinningDeal(
        KRTDealBase? argDeal, bool argShowSMHTWButton, string argHeader, string argSubHeader, IReadOnlyList<string> argNames,
        IReadOnlyList<string> argYourBestHeaders)
    {
        // The check for a leaderboard on screen keeps a second press from stacking another one on
        // top.
        if (argDeal is null || !CanShowLeaderboard(argDeal) || IsShowingUI<KRTLeaderboardController>())
            return null;
        KRTLeaderboardController screen = CreateLeaderboard(argHeader, argSubHeader, LocKey.KRT.EMPTY_LEADERBOARD_MESSAGE);
        // The kind of nickname prompt is chosen at the press, not when the screen is built, so an
        // override of UseNewNicknameUI may change its answer in between.
        screen.SetNicknameButtonPressed(() =>
        {
            if (UseNewNicknameUI())
                KRTNicknameConfig.Show(null, null, null, LocKey.KRT.NAME_PROMPT_DESCRIPTION, null);
            else
                ShowNicknameUpdate();
        });
        screen.SetUpForWinningDeals(argNames, argYourBestHeaders, gameManager.GetPlayerAliases(), gameManager.GetAnonymousAlias());
        screen.PopulateWithWinningDeal(argDeal);
        screen.ShowSMHTWButton(argShowSMHTWButton);
        // The deal is read from the screen at the press rather than taken from argDeal, so it is
        // the one that the screen holds by then.
        screen.SetOnSMHTWButtonPressed(() => OnSMHTWButtonPressed(screen, screen.currentDeal));
        gameManager.PauseGameplayTimer();
        ShowView(screen);
        KRTAnalyticsManager.instance.LogEvent(
            AnalyticsServices.FlurryAndTD, "Leaderboard", new Dictionary<string, string> { ["parameter_leaderboard"] = "winning" });
        return screen;
    }

    /// <summary>Whether the nickname is requested in a message box instead of the nickname popup.</summary>
    public virtual bool UseNewNicknameUI() => false;

    public virtual KRTNicknamePopupController? ShowNicknameUpdate()
    {
        if (InstantiateMultiLayoutUI<KRTNicknamePopupController>(templateDefs.nickNamePromptPath) is not { } popup)
            return null;
        popup.SetDescription(KRTLocalization.Get(LocKey.KRT.NAME_PROMPT_DESCRIPTION));
        popup.SetCancelButtonCallback(() => DismissView(popup));
        ShowView(popup);
        return popup;
    }

    /// <summary>"Show Me How to Win": dismisses the leaderboard, and the calendar if it is open, and replays the deal's solution.</summary>
    public virtual void OnSMHTWButtonPressed(KRTLeaderboardController argScreen, KRTDealBase? argDeal)
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        // Refused before anything is dismissed, so the leaderboard stays open while cards are
        // being dealt.
        if (logic.gameState == KRTGameLogic.State.Dealing)
        {
            KRTLogger.LogError("Attempting to press Show Me How to Win button while a game is being dealt.");
            return;
        }
        // The steps are chained through the callbacks at the end of each closing tween. With the
        // calendar open the order is leaderboard, calendar, replay; without it, leaderboard,
        // replay. The calendar is looked up only after the leaderboard has closed.
        DismissView(argScreen, argOnViewTweenComplete: () =>
        {
            if (GetShowingUI<KRTDailyChallengesController>() is { } calendar)
                DismissView(calendar, argOnViewTweenComplete: Replay);
            else
                Replay();
        });

        void Replay()
        {
            // The game manager learns that the blocking view is gone before the replay starts.
            // Both paths end here, so this happens once per accepted press.
            gameManager.OnBlockingViewDismissed();
            logic.ReplaySolutionForDeal(argDeal);
        }
    }

    /// <summary>
    /// Sets up what both kinds of leaderboard share, but does not show the screen, so that callers
    /// can fill it first.
    /// </summary>
    private KRTLeaderboardController CreateLeaderboard(string header, string subHeader, LocKey.KRT emptyMessage)
    {
        KRTLeaderboardController screen = InstantiateMultiLayoutUI<KRTLeaderboardController>(templateDefs.leaderboardPath)!;
        screen.SetHeaderText(header);
        screen.SetSubHeaderText(subHeader);
        screen.SetEmptyLeaderboardMessage(KRTLocalization.Get(emptyMessage));
        screen.SetCloseButtonText(KRTLocalization.Get(LocKey.KRT.CLOSE));
        screen.SetOnCloseButtonPressed(() => DismissView(screen));
        return screen;
    }
}
