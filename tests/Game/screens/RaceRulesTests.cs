/*
 * Checks the rules of a race by putting hand-made records in the opponent's place.
 * GameFixture.StartRace opens a first race; RaceAgainst then adds a match with the given moves,
 * deals it and returns the replayer once play has begun. From there the tests make the player's
 * moves with HandlePlayerMove, let time pass until the opponent has reached a certain move, and
 * read the bar or the results. The last test needs no race: it compares how records are parsed
 * with and without the check for playable ones.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;
using static KRT.Common.KRTMultiplayerGhostMatchReplayer;

namespace Wendrel.Tests;

/// <summary>Multiplayer matches (races) against short records, and what the bar shows of them.</summary>
public class RaceRulesTests
{
    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    private static GameLogic Logic => GameLogic.gameInstance!;

    /// <summary>
    /// Searched for in the tree on every access, so the elements are those now displayed, even
    /// after another race or layout.
    /// </summary>
    private static KRTMultiplayerBarElements Bar =>
        KRTUIManager.instance.uiRoot.Object.Below<KRTMultiplayerBarController>()!.currentlyDisplayedElement;

    [Fact]
    public void With_fewer_animations_the_halves_stay_level_and_a_race_keeps_the_nickname()
    {
        using GameTest game = GameFixture.StartRace();
        // Ends the race from the fixture, so that the next one starts with the reduced animations
        // and the new nickname already set.
        Logic.multiplayerReplayer!.OnMultiplayerMatchForfeited();
        game.Run(1);
        GameManager.AsGM!.gameSettings.isReducedAnimationsEnabled = true;
        GameManager.AsGM.nicknameManager!.SetUpdatedNickname("Ros");
        UI.OnPlayMenuMultiplayerPressed();
        game.RunUntil(static () => Logic.multiplayerReplayer is { currentMatchState: MultiplayerMatchState.PlayingMatch }, 15);
        // Gives the player the lead, which would set off sparks and a burst with full animations.
        // Here both halves must stay at height 0.
        Logic.multiplayerReplayer!.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation));
        game.Run(0.3);
        Assert.False(Bar.leftPlayerBar.barParticles.IsPlaying || Bar.centerParticleAnim.Object.Active);
        Assert.Equal((0, 0), (Bar.leftPlayerBar.Rect.AnchoredPosition.Y, Bar.rightPlayerBar.Rect.AnchoredPosition.Y));
        Assert.Equal("Ros", GameManager.AsGM.nicknameManager.nickname);
    }

    [Fact]
    public void Points_make_sparks_and_a_new_leader_a_burst()
    {
        using GameTest game = GameFixture.StartRace();
        // The times are waits after the previous move, so the opponent moves at about 2, 4 and 8
        // seconds.
        KRTMultiplayerGhostMatchReplayer race = RaceAgainst(game, Move(0, 7, "2.00"), Move(0, 7, "2.00"), Move(0, 7, "4.00"));
        Assert.True(Bar.leftPlayerBar.nameLabelTexture.image is { Object.ActiveInTree: true, Rect.Width: > 50 and < 100 });
        race.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation));
        // A single frame is enough: the sparks belong to the side that scored, and the burst comes
        // with the lead.
        game.Step();
        Assert.Equal((true, false), (Bar.leftPlayerBar.barParticles.IsPlaying, Bar.rightPlayerBar.barParticles.IsPlaying));
        Assert.True(Bar.centerParticleAnim.Object.Active);
        game.RunUntil(() => race.currentOpponentMoveIndex == 2);
        Assert.Equal((false, true), (Bar.leftPlayerBar.barParticles.IsPlaying, Bar.rightPlayerBar.barParticles.IsPlaying));

        // Not behind the question whether to forfeit.
        UI.ShowPlayMenu();
        // The third move still happens while the menu is open, as the race goes on behind it, but
        // its sparks must be left out.
        game.RunUntil(() => race.currentOpponentMoveIndex == 3);
        Assert.False(Bar.rightPlayerBar.barParticles.IsPlaying);
    }

    [Fact]
    public void A_lead_that_is_lost_within_the_frame_leaves_the_halves_level()
    {
        using GameTest game = GameFixture.StartRace();
        // The only recorded move is a minute away, so the opponent can't disturb the score during
        // the test.
        KRTMultiplayerGhostMatchReplayer race = RaceAgainst(game, Move(0, 1, "60.00"));
        game.Run(0.5);
        // No frame runs between the two moves, so the lead comes and goes before the bar can show
        // it. A bar that started moving on the first and missed the second would end up uneven.
        race.HandlePlayerMove(TableFixture.Move(0, TableFixture.Foundation));
        race.HandlePlayerMove(TableFixture.Move(TableFixture.Foundation, 0));
        game.Run(0.5);
        Assert.Equal((0, 0), (Bar.leftPlayerBar.Rect.AnchoredPosition.Y, Bar.rightPlayerBar.Rect.AnchoredPosition.Y));
    }

    [Fact]
    public void The_opponent_waits_at_least_a_moment_and_finishes_at_a_fixed_pace()
    {
        using GameTest game = GameFixture.StartRace();
        // From this mark on, the opponent finishes at a fixed pace, whatever waits the record
        // gives.
        KRTMiniMoveData marker = new() { t = (int)GameLogic.MoveType.AutoComplete, s = "1.00" };
        KRTMultiplayerGhostMatchReplayer race =
            RaceAgainst(game, Move(0, 1, "0.00"), Move(1, 0, "0.00"), marker, Move(0, 7, "60.00"), Move(0, 7, "60.00"));
        // Waits of 0.00 are stretched to 0.1 seconds, giving 0.1 and 0.2. The mark's own wait of
        // 1.00 leads to 1.2. After it each move takes 0.15 seconds instead of the recorded 60,
        // giving 1.35 and 1.5.
        float[] times = [0.1f, 0.2f, 1.2f, 1.35f, 1.5f];
        for (int made = 1; made <= times.Length; made++)
        {
            game.RunUntil(() => race.currentOpponentMoveIndex == made);
            // The tolerance is needed because the move is noticed only at the end of a frame.
            Assert.Equal(times[made - 1], race.matchTime, 0.025f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tie_is_celebrated_with_the_races_own_animation(bool withQuickBanner)
    {
        using GameTest game = GameFixture.StartRace();
        UI.useQuickVictoryAnimation = withQuickBanner;
        // Makes the race short enough to end within the 11 seconds allowed below; the results show
        // 0:10.
        GameManager.AsGM!.debugShortMultiplayerGames = true;
        // The opponent's one move scores nothing and the player makes none, so the race ends in a
        // tie.
        KRTMultiplayerGhostMatchReplayer race = RaceAgainst(game, Move(0, 1, "1.00"));
        // Remembered so that an unchanged description proves that no ordinary winning animation
        // was played.
        string lastShow = KRTWinningAnimations.lastAnimationPlayedDescription;
        game.RunUntil(race.HasMatchEnded, 11);
        game.Run(2);
        Assert.False(UI.IsResultsUIShowing());
        Assert.Equal(lastShow, KRTWinningAnimations.lastAnimationPlayedDescription);
        Assert.Equal(withQuickBanner, UI.uiRoot.Object.Below<KRTQuickVictoryAnimation>() is not null);
        GameFixture.WaitForResults(game);
        Assert.Equal(KRTLocalization.Get(LocKey.Game.TIED), GameTest.Text("subHeaderLabel"));
        KRTResultsElementsRow time = UI.GetShowingUI<KRTResultsController>()!.currentlyDisplayedElement.resultRows[1];
        Assert.Equal(("0:10", EMPTY_RESULT_STRING), (time.leftColumnValue!.Text, time.rightColumnValue!.Text));
    }

    [Fact]
    public void Broken_matches_are_left_out_and_no_built_in_one_is()
    {
        // Starts the bare engine without a game.
        using var clock = EngineTest.Start(static () => { });
        string[] files = [.. Content.List("multiplayer/draw1"), .. Content.List("multiplayer/draw3")];
        foreach (string text in files.Select(static file => Content.Load<string>(file)!))
        {
            // Parse counts all recorded matches and ParsePlayableMatches only those it keeps, so
            // equal numbers mean that none was dropped.
            int recorded = KRTMultiplayerGhostMatches.Parse(text)!.matches.Count;
            Assert.Equal(recorded, WendrelMultiplayerManager.ParsePlayableMatches(text)!.matches.Count);
        }

        // Each fault breaks one rule. The first deck lacks its first two characters. The second
        // keeps its length but repeats the first pair and loses the last: "aabbcc" would become
        // "aaaabb". The third record has no moves, and in the fourth the first move goes to 13.
        Action<KRTMultiplayerGhostMatch>[] faults =
        [
            static match => match.deckString = match.deckString[2..],
            static match => match.deckString = match.deckString[..2] + match.deckString[..^2],
            static match => match.opponentMiniMoves.Clear(),
            static match => match.opponentMiniMoves[0].o = 13,
        ];
        foreach (Action<KRTMultiplayerGhostMatch> fault in faults)
        {
            // Parsed anew for each fault, since the faults change the matches in place and would
            // otherwise add up.
            KRTMultiplayerGhostMatches set = KRTMultiplayerGhostMatches.Parse(Content.Load<string>(files[0]))!;
            set.matches.ForEach(fault);
            // All matches in the set are broken, and a set with nothing left must come back as
            // null, not as an empty list.
            Assert.Null(WendrelMultiplayerManager.ParsePlayableMatches(set.ToJson()));
        }
    }

    /// <summary>
    /// The seconds are the wait after the previous move, not the time since the start of the match.
    /// </summary>
    private static KRTMiniMoveData Move(int from, int to, string seconds) => new() { f = from, o = to, c = 1, t = -1, s = seconds };

    /// <summary>Starts a new multiplayer match in which the opponent makes these moves.</summary>
    private static KRTMultiplayerGhostMatchReplayer RaceAgainst(GameTest game, params KRTMiniMoveData[] moves)
    {
        // Needs a race that is already running, since the replayer and the list of matches come
        // from it.
        KRTMultiplayerGhostMatchReplayer race = Logic.multiplayerReplayer!;
        List<KRTMultiplayerGhostMatch> matches = KRTMultiplayerManager.instance.multiplayerMatches!.matches;
        // Goes in right behind the first match, where DealNextMatch will find it. Borrowing that
        // match's deck string gives the new one a complete deck.
        matches.Insert(1, new KRTMultiplayerGhostMatch { deckString = matches[0].deckString, opponentMiniMoves = [.. moves] });
        race.DealNextMatch();
        game.RunUntil(() => race.currentMatchState == MultiplayerMatchState.PlayingMatch, 15);
        return race;
    }
}
