/*
 * Plays a long run of random input against a running game and checks after each step that the
 * table still holds together. The test gives each seed its own Player, which owns the current
 * GameTest, picks settings, deals and then loops through act, wait, answer boxes and check.
 * Choices come from one seeded Random, so adding, removing or reordering a draw changes what a
 * seed plays. A restart swaps the GameTest, and with it the game behind the static instance, in
 * the middle of a run. At the end the table is left alone, and must then lie in order and still
 * answer a click.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Random play with mouse and Escape, with resizes of the window and restarts in between.</summary>
public class PointerFuzzTests
{
    private const int STEPS = 60;

    [Fact]
    public void Wild_clicks_drags_and_restarts_never_break_or_block_the_table() => Seeds.Play(runs: 2, longRuns: 50, Play);

    private static void Play(int seed)
    {
        // The player is made outside the try, so a failure while the game starts is reported
        // plainly, without a log.
        using var player = new Player(seed);
        try
        {
            player.Play();
        }
        catch (Exception e)
        {
            // Failed assertions are exceptions too and end up here. The logged actions are added
            // because a failing step depends on the ones before it.
            Assert.Fail($"{e}\n{string.Join("\n", player.Log)}");
        }
    }

    private sealed class Player : IDisposable
    {
        private readonly Random _random;
        private readonly int _seed;
        /// <summary>
        /// Restart puts another game here, so read the field afresh after each action and keep no
        /// copy of it.
        /// </summary>
        private GameTest _game;

        public Player(int seed)
        {
            (_seed, _random) = (seed, new Random(seed));
            _game = GameTest.Start("--now 2026-03-02T10:00", seed: seed);
            WaitForTable();
        }

        public List<string> Log { get; } = [];

        /// <summary>
        /// Looked up on each use, because a restart may leave another object in the static
        /// instance.
        /// </summary>
        private static GameLogic Logic => GameLogic.gameInstance!;

        public void Play()
        {
            // The settings are drawn before the deal, so the whole game is played under them.
            WendrelUserSettings settings = GameManager.AsGM!.gameSettings;
            settings.backButtonUndo = true;
            settings.outOfMovesDetectionEnabled = _random.Next(2) == 0;
            settings.isReducedAnimationsEnabled = _random.Next(2) == 0;
            settings.quickPlayEnabled = _random.Next(2) == 0;
            settings.tapToMoveOption = (KRTTapToMoveOption)_random.Next(3);
            settings.handedness.value = _random.Next(2) == 0 ? KRTHandedness.Left : KRTHandedness.Right;
            settings.drawOption = (DrawOption)_random.Next(2);
            settings.scoringOption = (ScoringOption)_random.Next(2);
            Logic.DealGame(WendrelDeal.CreateRandomDeal(_seed), isReplay: false);
            for (int i = 0; i < STEPS; i++)
            {
                Act();
                // Waits 0, 0.25 or 0.5. With 0 the next action can land while cards are still
                // moving.
                _game.Run(_random.Next(3) * 0.25);
                AnswerBoxes();
                Check();
            }
            ProveThatNothingSticks();
            Assert.Empty(_game.Errors);
        }

        public void Dispose() => _game.Dispose();

        private void Act()
        {
            // Out of 24 equal chances, 1 resizes, 1 minimises, 1 restarts, 3 press Escape, 4 click
            // the stock, 4 play a useful move, 3 click a card and 7 drag a card to some pile.
            switch (_random.Next(24))
            {
                case 0:
                    var (width, height) = (_random.Next(500, 2000), _random.Next(500, 1400));
                    Log.Add($"resize {width} {height}");
                    _game.Resize(width, height);
                    break;
                case 1:
                    Log.Add("minimise");
                    _game.Minimise();
                    _game.Run(1);
                    _game.Restore();
                    break;
                case 2:
                    Restart(_random.Next(2) == 0);
                    break;
                case 3 or 4 or 5:
                    Log.Add("Escape");
                    _game.Press(Key.Escape);
                    break;
                case 6 or 7 or 8 or 9:
                    Log.Add("stock");
                    _game.ClickAt(PlaceOf(Logic.playfield.stock!.Transform.Position));
                    break;
                // The cases above take 0 to 9, so this one means 10 to 13. With no useful move the
                // guard fails and these numbers fall through to the click below, which then has 7
                // chances instead of 3.
                case < 14 when Logic.hintManager.GetUsefulMovesList(false) is { Count: > 0 } moves:
                    KRTMoveData move = moves[_random.Next(moves.Count)];
                    Log.Add($"play {move}");
                    // Counting from the end gives the lowest card of the group: with numCards 3,
                    // the third from the top, which carries the two above it.
                    Drag(move.fromStack!.cards[^move.numCards], move.toStack!);
                    break;
                case < 17:
                    KRTCard clicked = AnyCard();
                    Log.Add($"click {clicked}");
                    _game.ClickAt(PlaceOf(clicked.Transform.Position));
                    break;
                default:
                    // Card and pile are picked without regard to the rules, so covered cards and
                    // forbidden places are tried as well.
                    KRTCard card = AnyCard();
                    KRTCardStack pile = Logic.allStacks[_random.Next(Logic.allStacks.Count)];
                    Log.Add($"drag {card} to {pile.stackIndex}");
                    Drag(card, pile);
                    break;
            }
        }

        // Only the uppermost strip of a covered card can be taken.
        private void Drag(KRTCard card, KRTCardStack pile)
        {
            // The way is taken from the card's position before the grip is raised below. Grip and
            // card then travel equally far, and the card ends where the pile's next card would
            // lie.
            Vector3 place = card.Transform.Position, way = pile.GetPositionForCardIndex(pile.cards.Count) - place;
            place.Y += Logic.playfield.GetCurrentCardRect().Height * 0.45f;
            _game.DragAt(PlaceOf(place), new Vector2(way.X, way.Y), 0.1);
        }

        private void Restart(bool isKilled)
        {
            Log.Add(isKilled ? "kill" : "close");
            // Must be read before anything is changed here. A game that is won or finishing itself
            // is not compared, as its table still moves without the player.
            bool wasPlaying = Logic.IsGameInProgress && !Logic.gameWonPendingAnim && !Logic.isAutoCompleteRunning;
            // Completes the deal, so that the description is not taken of a half-dealt table.
            Logic.FinishDealAnimationImmediately();
            string before = TableFixture.Describe(Logic);
            if (isKilled)
                _game.Kill();
            else
                _game.Close();
            // The old game is handed on so that the new one can take up its table, which the
            // comparison below relies on.
            _game = GameTest.Start("--now 2026-03-02T11:00", _game);
            // Waits only for initialisation, because WaitForTable lets more time pass and the
            // tables must be compared before that. After a kill no equality is demanded.
            _game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
            if (wasPlaying && !isKilled)
                Assert.Equal(before, TableFixture.Describe(Logic));
            WaitForTable();
        }

        private void WaitForTable()
        {
            _game.RunUntil(
                static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame);
            _game.Run(3);
            // An open view would keep the cards from being touched.
            KRTUIManager.instance.DismissAllViewsImmediately();
        }

        private void AnswerBoxes()
        {
            // At most five rounds, so a box that keeps coming back cannot hang the test.
            for (int i = 0; i < 5 && KRTUIManager.instance.WillAnyViewBeShowing(); i++)
            {
                _game.Run(0.5);
                if (GameTest.Sees("message-box") && GameTest.Sees("button1"))
                    _game.Click("button1");
                else
                    KRTUIManager.instance.DismissAllViewsImmediately();
                _game.Run(0.5);
            }
        }

        private static void Check()
        {
            // A table without a game may hold fewer than 52 cards, but even then no card may lie
            // in two places.
            KRTCard[] cards = [.. Logic.allStacks.SelectMany(static pile => pile.cards)];
            if (Logic.IsGameInProgress)
                Assert.Equal(52, cards.Length);
            Assert.Equal(cards.Length, cards.Distinct().Count());
        }

        // Left alone, every card lies where it belongs, and the stock can be dealt from, or a new game begun.
        private void ProveThatNothingSticks()
        {
            _game.Run(2);
            AnswerBoxes();
            // The stock can only be tried in a game that the player controls, so a new one is
            // dealt if none is.
            if (!Logic.IsGameInProgress || Logic.isAutoCompleteRunning)
            {
                Logic.DealNextGame();
                _game.Run(4);
                AnswerBoxes();
            }
            foreach (KRTCardStack pile in Logic.allStacks)
            {
                for (int i = 0; i < pile.cards.Count; i++)
                {
                    // Both positions are relative to the pile. Less than one unit of difference is
                    // allowed.
                    Vector3 off = pile.cards[i].Transform.LocalPosition - pile.GetPositionForCardIndex(i);
                    Assert.True(off.Length() < 1, $"{pile.cards[i]} lies {off} beside its place {i} in pile {pile.stackIndex}");
                }
            }
            int moves = Logic.totalMovesMade;
            Log.Add("last click on the stock");
            _game.ClickAt(PlaceOf(Logic.playfield.stock!.Transform.Position));
            _game.Run(0.5);
            // Three answers will do: a counted move, a message box, or an empty stock that has
            // nothing to take back or may not take it back.
            Assert.True(
                Logic.totalMovesMade > moves || GameTest.Sees("message-box")
                || (Logic.allStacks[TableFixture.Stock].IsEmpty
                    && (Logic.allStacks[TableFixture.Waste].IsEmpty || !Logic.CanStockBeRecycled())),
                "The stock does not answer.");
        }

        private KRTCard AnyCard() => Logic.deck!.myCards[_random.Next(52)];

        private static Vector2 PlaceOf(Vector3 world) => Window.ToScreen(new Vector2(world.X, world.Y));
    }
}
