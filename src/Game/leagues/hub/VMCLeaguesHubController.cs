using KRT.UI;

namespace VMC.Leagues;

/// <summary>
/// The leagues hub: the player's tier, its leaderboard and the next game. It is created once. After a game it shows the previous standings
/// first, then animates the changes.
/// </summary>
public class VMCLeaguesHubController : KRTMultiLayoutUI<VMCLeaguesHubElements>, KRTIDimmableView, KRTIPopup
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet { get; set; }

    public virtual bool clickingDimmerDismissesView { get; set; }

    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init();
            e.onButtonCloseClicked += HandleCloseButtonClicked;
        });
        Object.Active = false;
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        if (!VMCLeaguesManager.IsLeaguesEnabled() || !Object.ActiveInTree)
            return;
        // Any running animation belongs to the previously displayed layout, so cancel on all layouts.
        ForEachLayout(static e => e.CancelAllLeaderboardHubAnimations());
        ForEachLayout(static e => e.ForceUpdateLeaguesHub(Leagues.GetPlayerCurrentPoints()));
        ShowHelpIfNeeded();
        currentlyDisplayedElement.Refresh(argScrollToPlayer: false, argAnimateRanks: false);
    }

    public virtual void ViewDismissedByClickingDimmer() { }

    public virtual void ViewWillBeShown() => ForEachLayout(static e => e.ScrollToPlayer());

    public virtual void ViewWasShown() => ShowHelpIfNeeded();

    public virtual void ViewWillBeDismissed() => Leagues.uiManager.leaguesPointsTallyBadge?.CancelTransitionAnimation();

    public virtual void ViewWasDismissed() => ForEachLayout(static e => e.OnViewDismissed());

    /// <summary>Back is ignored: only the hub's own buttons close it.</summary>
    public virtual bool HandleBackButtonPressed() => true;

    public void RefreshHub(bool argScrollToPlayer, bool argAnimateRanks) =>
        ForEachLayout(e => e.Refresh(argScrollToPlayer, argAnimateRanks));

    /// <summary>Animates the changes from a finished game. The hub must have been refreshed first.</summary>
    public void HandleEndGameLeaguesHubAnimation()
    {
        if (!VMCLeaguesManager.IsLeaguesEnabled())
            return;
        currentlyDisplayedElement.HandleEndGameLeaguesHubAnimation();
        if (Leagues.GetHumanPlayerParticipantData() is { isPromoting: false } human && human.currentRankInTier >= human.previousRankInTier)
            ForEachLayout(static e => e.leaderboard.PositionLeaderboardParticipants());
    }

    public void UpdatePlayersNicknameInHubs(string argName) => ForEachLayout(e => e.SetLeaderboardListviewPlayerName(argName));

    public void SetupCurrentLayoutNextGameAnimation() => currentlyDisplayedElement.StartNextGameAnimation();

    public void TriggerAnimateParticipantsNewRankPositions() => currentlyDisplayedElement.AnimateParticipantsNewRankPositions();

    public void HandleCloseButtonClicked() => KRTUIManager.instance.DismissView(this);

    // After a game the info popup waits until the end-game animation has finished.
    private static void ShowHelpIfNeeded()
    {
        if (!Leagues.IsCurrentDealLeaguesGame() || VMCLeaguesManager.Logic?.IsGameCompleted() != true)
            Leagues.ShowLeaguesInfoPopupIfNeeded();
    }
}
