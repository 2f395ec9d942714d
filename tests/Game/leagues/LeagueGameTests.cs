/*
 * Plays the leagues through a whole running game: saving and starting again, links, the hub with
 * its counting points, changes of the window and the play menu. LeagueGame sets up the engine and
 * the managers, LeagueTable takes the place of the card game and records what the leagues ask of
 * it, and LeagueScreens supplies the views. A test has to run until the game is initialized before
 * it touches the managers; StartWithScreens does this for those that need views. Time passes only
 * through calls such as Run, so the numbers given there decide which moment is looked at.
 */
using KRT.Common;
using KRT.UI;
using VMC;
using VMC.Leagues;

namespace Wendrel.Tests;

/// <summary>The leagues in a game that offers them.</summary>
public class LeagueGameTests
{
    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    private static LeagueScreens UI => (LeagueScreens)VMCUIManager.VMCInstance!;

    /// <summary>
    /// Looked up on each use, because a second start brings a new game with a new table and an
    /// empty list of calls.
    /// </summary>
    private static LeagueTable Table => LeagueGame.Current.Table;

    [Fact]
    public void The_league_and_a_game_put_aside_outlive_the_program()
    {
        using EngineTest first = LeagueGame.Start("--now 2026-03-02T10:00", withScreens: false);
        first.RunUntil(static () => LeagueGame.Current.isInitialized);
        // Sub managers are found by the interface they implement. The table is an avatar manager,
        // but its players are not registered, so the next line gets null.
        Assert.Same(Table, LeagueGame.Current.GetSubManager<VMCIAvatarManager>());
        Assert.Null(LeagueGame.Current.GetSubManager<VMCIPlayer>());
        LeagueTable.Finish(9, 7, 5, 3);
        string before = Describe();
        var live = new LeagueSuspendedGame.Game { Score = 42 };
        Leagues.SuspendCurrentLeaguesGame(live);
        // The score changes after the game was put aside. The second run must find 42, so what
        // counts is the state at the time of suspending, and Save must not write that state back
        // into the live object.
        live.Score = 7;
        LeagueGame.Current.Save();
        Assert.Equal(7, live.Score);
        first.Kill();

        using EngineTest second = LeagueGame.Start("--now 2026-03-02T12:00", withScreens: false, first);
        second.RunUntil(static () => LeagueGame.Current.isInitialized);
        Assert.Equal(before, Describe());
        Assert.Equal("Anna", Leagues.GetHumanPlayerParticipantData()!.participantDefinition!.name);
        Leagues.ResumeGame();
        Assert.Equal("resume", Assert.Single(Table.Calls));
        // Fetching the game uses it up, which is why none is saved afterwards.
        Assert.Equal(42, ((LeagueSuspendedGame.Game)Leagues.ResumeCurrentLeaguesGame()!).Score);
        Assert.False(Leagues.HasSuspendedLeaguesGameSaved());

        // One string holds ids, points and order, so a difference in any of them shows up.
        static string Describe() =>
            string.Join(' ', Leagues.sortedParticipantsInTier.Select(static p => $"{p.participantDefinition!.uniqueId}:{p.currentPoints}"));
    }

    [Fact]
    public void A_link_gives_a_league_back()
    {
        using EngineTest game = LeagueGame.Start("--now 2026-03-02T10:00 --link " + Link("2"), withScreens: false);
        game.RunUntil(static () => LeagueGame.Current.isInitialized);
        VMCLeaguesParticipantData human = Leagues.GetHumanPlayerParticipantData()!;
        // The link was given at the start, so tier and points are in place and one deal has been
        // asked for as soon as the game is initialized.
        Assert.Equal((2, 120, "deal"), (Leagues.GetCurrentLeagueTierId(), human.currentPoints, Assert.Single(Table.Calls)));
        // The same question gets another answer the second time, so asking has an effect and the
        // order of these two lines matters.
        Assert.False(Leagues.ShouldShowAdForDeal(null, argIsReplay: false));
        Assert.True(Leagues.ShouldShowAdForDeal(null, argIsReplay: false));
        LeagueGame.Current.LaunchUrl(Link("2"));
        // The hash of "x" is right, so this link gets past that check and fails on the number. The
        // next one carries the hash of 5 with the tier 6 and fails on the hash. Neither may move
        // the player out of tier 2.
        LeagueGame.Current.LaunchUrl(Link("x"));
        LeagueGame.Current.LaunchUrl(Link("5").Replace("lrst=5", "lrst=6", StringComparison.Ordinal));
        Assert.Equal(2, Leagues.GetCurrentLeagueTierId());
        game.ExpectError("Tier restore index invalid");
        game.ExpectError("hash code does not match");

        // The hash is the MD5 of the tier text followed by the salt, so it fits one tier only.
        static string Link(string tier) =>
            $"wendrel://launch?lrst={tier}&lrsth={KRTUtil.CalcMD5(tier + VMCLeaguesManager.LEAGUES_RESTORE_MD5_SALT)}";
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_is_counted_and_leads_into_the_next_league(bool byDimmer)
    {
        using EngineTest game = StartWithScreens();
        VMCLeaguesParticipantData human = Leagues.GetHumanPlayerParticipantData()!;
        // The human then wins with 9 against 7, 5 and 3, which brings 10 points: 44 become 54,
        // enough for the next league.
        human.SetPoints(44);
        Leagues.UpdateRanking();
        Leagues.UpdatePreviousRanks();
        LeagueTable.Finish(9, 7, 5, 3);
        (Table.HasDeal, Table.IsLeague, Table.IsCompleted) = (true, true, true);
        Leagues.OnEndGameFlowFinishedForLeaguesDeal();
        game.Run(1);
        Assert.Equal("44", PointsOfPlayer());
        Assert.False(EngineTest.Sees("closeButton"));
        game.Press(Key.Escape);
        game.Run(1);
        // The count is under way from 44 to 54. Escape has not made it jump to the end.
        Assert.Equal("46", PointsOfPlayer());
        game.RunUntil(static () => UI.IsShowingUI<VMCLeaguesPromotionController>(), 12);
        game.Run(0.5);
        Assert.Equal("Silver League", EngineTest.Text("leagueInfoLabel"));
        // The point lies in the corner of the screen, beside the window. Clicking there has to
        // lead on just as the button does.
        if (byDimmer)
            game.ClickAt(new Vector2(10, 10));
        else
            game.Click("nextButton");
        game.Run(2.5);
        Assert.Equal(("Silver League", "54"), (EngineTest.Text("tierLabel"), PointsOfPlayer()));
        // The help had to wait for a quiet moment.
        game.RunUntil(static () => UI.IsShowingUI<KRTFTUEHelpController>(), 4);
        game.Run(0.5);
        game.Press(Key.Escape);
        game.Run(0.5);
        Hub.nextGame!.playButton.Click();
        game.Run(0.5);
        Assert.Equal("deal", Table.Calls[^1]);
        Assert.False(UI.IsViewDisplayed());
    }

    /// <summary>
    /// The moments lie at different stages of the count, so that the change of shape meets it early
    /// and late.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(2.2)]
    [InlineData(4)]
    public void A_window_that_changes_its_shape_ends_the_count(double after)
    {
        using EngineTest game = StartWithScreens();
        // The popup is brought up and dismissed beforehand, so that it does not come between the
        // count and the clicks below.
        Leagues.ShowLeaguesInfoPopupIfNeeded();
        UI.DismissAllViewsImmediately();
        LeagueTable.Finish(9, 7, 5, 3);
        Leagues.OnEndGameFlowFinishedForLeaguesDeal();
        game.Run(after);
        game.Resize(1000, 1500);
        // No time has run since the resize, so the final 10 must be set by the resize itself.
        Assert.Equal("10", PointsOfPlayer());
        game.Run(3);
        Assert.True(Hub.nextGame!.playButton.Interactable);
        game.Click("closeButton");
        game.Run(0.5);
        Assert.False(UI.IsViewDisplayed());
        // What is hidden takes part too.
        game.Resize(1600, 1000);
        // The hub is closed while the window and the name change. Both must be right when it opens
        // again.
        Leagues.uiManager.UpdateLeaguesAvatarUINickname("Berta");
        Leagues.uiManager.ShowLeaguesHubUI();
        game.Run(0.5);
        Assert.Equal(KRTLayout.LayoutOrientations.Landscape, Hub.layoutType.orientation);
        Assert.Equal("Berta", Hub.leaderboard.player.nameLabel.Text);
    }

    [Fact]
    public void The_footer_for_two_sides_shows_the_player_against_the_opponent()
    {
        using EngineTest game = StartWithScreens();
        var footer = Content.Load<Template>("screens/league-next-game-sides")!.Create<VMCLeaguesHub1v1NextGameView>(Hub.nextGameContainer);
        // Any other picture will do here: it shows that Populate replaces what was there before.
        footer.playerTeamAvatars[0].SetAvatarSprite(Content.Load<Sprite>("art/icons/star"));
        footer.Populate();
        Assert.Same(VMCLeaguesManager.HumanAvatar, footer.playerTeamAvatars[0].avatarIcon!.Sprite);
        // Active player 0 is the human, so the first opponent in the footer is active player 1.
        Assert.Same(Leagues.GetActiveLeaguesPlayer(1)!.participantDefinition!.avatar, footer.leagueOpponents[0].avatarIcon!.Sprite);
    }

    [Fact]
    public void A_laurel_without_a_prize_stays_a_laurel()
    {
        using EngineTest game = StartWithScreens();
        VMCLeaguesTierDefinition tier = Leagues.GetCurrentLeagueTier();
        (tier.prizeSprite, tier.laurelSprite) = (null, Content.Load<Sprite>("art/leagues/laurel-bronze"));
        Leagues.uiManager.ShowLeaguesHubUI();
        VMCLeaguesBadge badge = Hub.playerTier.Object.Below<VMCLeaguesBadge>()!;
        Assert.Equal((false, true), (badge.prizeImage.Object.Active, badge.laurelImage.Object.Active));
        Assert.Same(tier.laurelSprite, badge.laurelImage.Sprite);
    }

    [Fact]
    public void The_play_menu_and_the_toolbar_lead_into_the_leagues()
    {
        using EngineTest game = StartWithScreens();
        UI.ShowPlayMenu();
        game.Run(0.5);
        Assert.Equal(["Leagues", "Relaxed game"], Offers());
        // A game of its own would be lost.
        Table.HasDeal = true;
        // A deal outside the leagues is on the table, so the way into the leagues asks first.
        UI.OnPlayMenuLeaguesPressed();
        game.Run(0.5);
        Assert.Equal("Forfeit this game?", EngineTest.Text("titleText"));
        game.Click("button1");
        game.Run(0.5);
        Assert.False(UI.IsViewDisplayed());
        // One of the leagues waits.
        Table.IsLeague = true;
        UI.ShowDealBasedToolbarButtons();
        Assert.Equal("Leagues", EngineTest.Text("undoButton"));
        // With a league game on the table there is no question: the count rises at once.
        UI.OnPlayMenuNewGamePressed();
        Assert.Equal(1, UI.GamesDealt);
        (Table.IsLeague, Table.IsTutorial) = (false, true);
        UI.ShowDealBasedToolbarButtons();
        Assert.Equal("Undo", EngineTest.Text("undoButton"));
        UI.ShowPlayMenu();
        game.Run(0.5);
        // During the tutorial there is no choice between leagues and a relaxed game.
        Assert.Equal(["Play"], Offers());
        Assert.Empty(game.Errors);

        // Hidden buttons and the close button are left out, and sorting makes the comparison
        // independent of their order in the tree.
        static IEnumerable<string> Offers() => UI.playMenu!.currentlyDisplayedElement.Object.AllBelow<KRTTextButton>()
            .Where(static b => b.Object.ActiveInTree && b.Object.Name != "closeButton").Select(static b => b.label.Text).Order();
    }

    /// <summary>
    /// Looked up on each use, since the displayed element depends on the layout and a resize can
    /// change it.
    /// </summary>
    private static VMCLeaguesHubElements Hub => Leagues.uiManager.leaguesHubController!.currentlyDisplayedElement;

    private static string PointsOfPlayer() => Hub.leaderboard.player.pointsLabel.Text;

    private static EngineTest StartWithScreens()
    {
        EngineTest game = LeagueGame.Start("--screen 1600x1000@96 --now 2026-03-02T10:00", withScreens: true);
        game.RunUntil(static () => LeagueGame.Current.isInitialized);
        game.Run(0.2);
        return game;
    }
}
