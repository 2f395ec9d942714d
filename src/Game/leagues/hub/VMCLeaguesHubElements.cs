using KRT.Common;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>One layout of the leagues hub.</summary>
public partial class VMCLeaguesHubElements : KRTMultiLayoutElementBase
{
    public KRTTextButton closeButton = null!;
    public Button helpButton = null!;
    public VMCLeaguesHubPlayerTierView playerTier = null!;

    /// <summary>The parent of the next-game footer.</summary>
    public SceneObject nextGameContainer = null!;

    public VMCLeaguesHubLeaderboardListView leaderboard = null!;
    public ClipPlayer hubAnimation = null!;
    public Clip? nextGameInAnimation;
    public Clip? nextGameOutHoldAnimation;

    public VMCLeaguesHubNextGameView? nextGame { get; private set; }

    public KRTEvent onButtonCloseClicked { get; set; } = new();

    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    public void Init()
    {
        closeButton.Clicked.Set(HandleCloseButtonClicked);
        helpButton.Clicked.Set(HandleHelpButtonClicked);
        if (VMCLeaguesUIManager.GetLeaguesHubNextGameFooter(layoutType) is not { } footer)
        {
            KRTLogger.LogErrorFormat("{0} has no footer template for its layout.", Object.Name);
            return;
        }
        nextGame = footer.Create<VMCLeaguesHubNextGameView>(nextGameContainer);
        nextGame.layoutType = layoutType;
        nextGame.SetDismissRootViewAction(HandleCloseButtonClicked);
    }

    /// <param name="argScrollToPlayer">Whether to scroll the leaderboard to the player.</param>
    /// <param name="argAnimateRanks">Whether to position the rows as before the last game, ready for the rank animation.</param>
    public void Refresh(bool argScrollToPlayer, bool argAnimateRanks)
    {
        playerTier.Populate();
        leaderboard.Populate(argAnimateRanks);
        nextGame?.Populate();
        if (argScrollToPlayer)
            ScrollToPlayer();
    }

    public void ScrollToPlayer() => leaderboard.ScrollToPlayer(false);

    /// <summary>Commits the changes as seen, so that they are not marked again, and closes the hub.</summary>
    public void HandleCloseButtonClicked()
    {
        Leagues.CommitChanges();
        onButtonCloseClicked.Trigger();
    }

    public void HandleHelpButtonClicked() => Leagues.uiManager.ShowLeaguesInfoPopup();

    public void SetAllButtonsInteractable(bool argInteractable)
    {
        closeButton.Interactable = argInteractable;
        helpButton.Interactable = argInteractable;
        leaderboard.SetAllButtonsInteractable(argInteractable);
        nextGame?.SetAllButtonsInteractable(argInteractable);
    }

    public void SetLeaderboardListviewPlayerName(string argName) => leaderboard.GetLeaderboardPlayer().SetNickname(argName);

    public void OnViewDismissed() => nextGame?.OnViewDismissed();
}
