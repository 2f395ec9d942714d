/*
 * Creates the hub and the points badge from templates, and shows, refreshes and dismisses the
 * leagues views. VMCLeaguesManager creates this object and calls InitUI on its first update if
 * leagues are enabled; before that, or without templates, the hub is null and calls for it do
 * nothing. The hub is built once and reused, while the help and promotion popups are instantiated
 * each time they are shown. After a game, ShowLeaguesHubUI(true) refreshes the hub and
 * SetupLeaguesHubUIAnimation must follow to animate the changes.
 */
using KRT.Common;
using KRT.Extensions;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>Creates and shows the views of the leagues.</summary>
public class VMCLeaguesUIManager
{
    /// <summary>
    /// Kept so that the next promotion can destroy a popup that is still there.
    /// </summary>
    private VMCLeaguesPromotionController? leaguesPromotedController;

    /// <summary>Null when the hub has no template.</summary>
    public VMCLeaguesHubController? leaguesHubController { get; private set; }

    /// <summary>
    /// Null until InitUI has run, and also when the badge's template cannot be loaded.
    /// </summary>
    public VMCLeaguesPointsTallyBadge? leaguesPointsTallyBadge { get; private set; }

    private static KRTUIManager UI => KRTUIManager.instance;

    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    /// <summary>
    /// Null when there is no UI manager or no leagues definition in its templates, and callers then
    /// go without the view.
    /// </summary>
    public static VMCLeaguesLazyLoadingDefinitions? GetTemplateDefinitions() =>
        UI?.templateDefs.GetSubDefinition<VMCLeaguesLazyLoadingDefinitions>();

    public static Template? GetLeaguesHubNextGameFooter(KRTLayout argLayout) => GetTemplateDefinitions()?.GetHubFooterForLayout(argLayout);

    public void InitUI()
    {
        if (GetTemplateDefinitions() is not { } templates)
            return;
        leaguesHubController = UI.InstantiateMultiLayoutUI<VMCLeaguesHubController>(templates.hubPath);
        leaguesPointsTallyBadge = templates.pointsTallyBadgePath.LoadFromResources()?.Create<VMCLeaguesPointsTallyBadge>(UI.uiRoot.Object);
    }

    /// <param name="argIsEndOfGame">Whether <see cref="SetupLeaguesHubUIAnimation"/> will follow, to animate a game's changes.</param>
    public void ShowLeaguesHubUI(bool argIsEndOfGame = false)
    {
        // Returning before the pause matters: without a hub to show, the gameplay timer keeps
        // running.
        if (!VMCLeaguesManager.IsLeaguesEnabled() || leaguesHubController.Live() is not { } hub)
            return;
        KRTGameManagerBase.instance.PauseGameplayTimer();
        // A hidden hub gets no updates from RefreshHubUI, so it is refreshed here before it
        // appears.
        hub.RefreshHub(argScrollToPlayer: false, argAnimateRanks: argIsEndOfGame);
        UI.ShowView(hub);
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_HUB_SHOW);
        Leagues.PlayAudio(VMCLeaguesAudioType.HubWindowAppear);
        // Finds a promotion that was earned but not applied, and comes after ShowView so that its
        // popup opens after the hub. At the end of a game the check is left out, because the
        // end-game animation follows.
        if (!argIsEndOfGame)
            Leagues.CheckForMissedPromotionFlow();
    }

    /// <summary>Refreshes the hub if it is showing. A hidden hub is refreshed when it is next shown.</summary>
    public void RefreshHubUI(bool argScrollToPlayer, bool argAnimateRanks)
    {
        if (leaguesHubController.Live() is { Object.ActiveInTree: true } hub)
            hub.RefreshHub(argScrollToPlayer, argAnimateRanks);
    }

    public void SetupLeaguesHubUIAnimation() => leaguesHubController.Live()?.HandleEndGameLeaguesHubAnimation();

    public void TriggerHubControllerNextGameAnimation() => leaguesHubController.Live()?.SetupCurrentLayoutNextGameAnimation();

    public void HubNewRankAnimation() => leaguesHubController.Live()?.TriggerAnimateParticipantsNewRankPositions();

    /// <summary>The game calls this when the window is resized.</summary>
    public void HandleScreenResize(KRTLayout argLayout)
    {
        leaguesHubController.Live()?.HandleScreenSizeChanged(argLayout);
        leaguesPointsTallyBadge.Live()?.CancelTransitionAnimation();
    }

    /// <summary>The game calls this when the player's name changes.</summary>
    public void UpdateLeaguesAvatarUINickname(string argName)
    {
        // The hub takes the name from here whenever it is refreshed.
        if (Leagues.humanPlayerParticipantData?.participantDefinition is { } player)
            player.name = argName;
        leaguesHubController.Live()?.UpdatePlayersNicknameInHubs(argName);
    }

    public void ShowLeaguesInfoPopup()
    {
        if (UI.InstantiateMultiLayoutUI<KRTFTUEHelpController>(GetTemplateDefinitions()?.infoPopupPath) is not { } help)
            return;
        VMCLeaguesConfiguration leagues = Leagues.leaguesConfiguration;
        help.ForEachLayout(e =>
        {
            // The return leaves this layout only. The others are still set up, and the popup is
            // still shown.
            if (e.pages.GetFirstOrDefault()?.pageRawImageLoader is not { } picture)
            {
                KRTLogger.LogError("VMC - Leagues - Invalid configuration for Leagues FTUE Page.");
                return;
            }
            bool isWide = e.layoutType.orientation == KRTLayout.LayoutOrientations.Landscape;
            // The loader stays off while its target and texture change, so that it starts with
            // both in place.
            picture.Enabled = false;
            picture.targetRawImage = e.pages[0].pageImage;
            // Only a landscape layout with ftueImageLS set gets the wide picture; landscape
            // without it, and other orientations, use the default.
            picture.resourceTexture = isWide && leagues.ftueImageLS is { IsSet: true } wide ? wide : leagues.ftueImageDefault;
            picture.Enabled = true;
        });
        help.SetKeepOpenUntilEnd(false);
        help.ShowPage(0);
        help.SetOnCloseButtonPressed(() => UI.DismissView(help));
        UI.ShowView(help);
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_FTUE_SHOW);
    }

    /// <summary>
    /// When UpdateLeaguesPromotionDataAndDisplayPopup calls this, the participants have already
    /// been updated, so a missing template costs only the popup, not the promotion.
    /// </summary>
    public void ShowLeaguesPromotedPopup()
    {
        leaguesPromotedController.Live()?.Object.Destroy();
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_LEVEL_UP_SHOWN);
        leaguesPromotedController =
            UI.InstantiateMultiLayoutUI<VMCLeaguesPromotionController>(GetTemplateDefinitions()?.promotionPopupPath);
        if (leaguesPromotedController is { } popup)
            UI.ShowView(popup);
    }

    public void DismissLeaguesPromotedPopup() => leaguesPromotedController.Live()?.Dismiss();

    /// <summary>Shows the popup that invites the player to the leagues. The game decides when.</summary>
    /// <param name="argOnDenied">Called when the player declines.</param>
    public void ShowLeagueModePopup(Action? argOnDenied)
    {
        VMCLeaguesConfiguration texts = Leagues.leaguesConfiguration;
        UI.ShowMessageBox(CreateInvitation(texts.tryLeaguesTitle.Get(), texts.tryLeaguesMessage.Get())
            .SetButton1(
                texts.tryLeaguesNoButton.Get(),
                () =>
                {
                    // Declining does not call argOnDenied yet. It is handed to the follow-up
                    // popup, whose button calls it, so the callback runs after both popups.
                    ShowLeagueModeDonePopup(argOnDenied);
                    KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_NO_THANKS_CLICK);
                },
                KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                texts.tryLeaguesYesButton.Get(),
                static () =>
                {
                    Leagues.StartGame();
                    KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_LETS_GO_CLICK);
                },
                KRTMessageBoxController.ButtonColor.Blue));
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_PROMPT);
    }

    /// <summary>Shows the follow-up popup that says where to find the leagues later.</summary>
    public void ShowLeagueModeDonePopup(Action? argOnDenied)
    {
        VMCLeaguesConfiguration texts = Leagues.leaguesConfiguration;
        // With the second button hidden and cancelling off, the first button is the way out, so
        // that argOnDenied gets called.
        UI.ShowMessageBox(CreateInvitation(texts.tryLeaguesFollowUpTitle.Get(), texts.tryLeaguesFollowUpMessage.Get())
            .SetButton1(
                texts.tryLeaguesFollowUpButton.Get(),
                () =>
                {
                    argOnDenied?.Invoke();
                    KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_ANY_TIME_AWESOME_CLICK);
                },
                KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false)
            .SetCancelable(false));
        KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_ANY_TIME_PROMPT);
    }

    /// <summary>
    /// Builds the parts that both invitations share. The box appears only when the caller has added
    /// its buttons and passes it to ShowMessageBox.
    /// </summary>
    private static KRTMessageBoxController CreateInvitation(string title, string text) =>
        UI.CreateMessageBox().SetTitle(title).SetMainText(text).SetImage("Message Box Images/img_messagebox_multiplayer");
}
