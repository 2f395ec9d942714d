/*
 * Plays games at random through the pointer and checks after each round that the cards lie where
 * their piles want them. Hand holds the running program and its logic; in each of twelve rounds
 * Play draws new options, calls Act fifteen times and then CheckRest. Act may replace both the
 * program and the logic through Restart. CheckRest first lets the table settle, since in motion
 * the cards are rightly out of place.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class PointerBotTests
{
    private static readonly (int, int)[] s_sizes = [(1280, 800), (900, 1400), (641, 480), (1920, 1080)];
    /// <summary>
    /// The seed picks one by its remainder: seed 4 gives 4 % 3 = 1 and so 30 frames a second.
    /// </summary>
    private static readonly int[] s_frameRates = [60, 30, 15];

    /// <summary>
    /// A careless player on fast and slow machines: clicks and drags anywhere, also while cards move, undoes, hides the toolbar, resizes,
    /// minimises, saves and starts the program again. Whatever it does, all cards come to rest where they belong.
    /// </summary>
    [Fact]
    public void Nothing_ever_sticks() => Seeds.Play(runs: 2, longRuns: 100, static seed => new Hand(seed).Play());

    private sealed class Hand(int seed)
    {
        /// <summary>
        /// The source of the choices made during play. Each draw moves the sequence on, so a draw
        /// added or removed changes what a seed plays from there on.
        /// </summary>
        private readonly Random _random = new(seed);
        private GameTest _game = Start(seed, null);
        /// <summary>
        /// Set once Play has laid a table, and again after a restart, since the new program has its
        /// own logic.
        /// </summary>
        private GameLogic _logic = null!;

        public void Play()
        {
            _logic = GameFixture.StartTable(_game);
            int moves = 0;
            for (int round = 0; round < 12; round++)
            {
                Choose(GameManager.AsGM!.gameSettings);
                for (int i = 0; i < 15; i++)
                    Act();
                CheckRest();
                // A new deal sets the count back, so the highest one is kept. It shows at the end
                // that the clicks really moved cards.
                moves = Math.Max(moves, _logic.totalMovesMade);
            }
            Assert.True(moves > 3, "The hand has lost its touch.");
            _game.Dispose();
        }

        /// <summary>
        /// With an earlier game the program starts from what that one saved, with null from
        /// nothing. Frame rate and drawing belong to the machine of each start and are set anew.
        /// </summary>
        private static GameTest Start(int seed, GameTest? earlier)
        {
            GameTest game = GameTest.Start("--data x", earlier, seed);
            game.Machine.FramesPerSecond = s_frameRates[seed % s_frameRates.Length];
            game.Machine.Renderer.IsDrawingEnabled = false;
            return game;
        }

        /// <summary>
        /// Called while a game is running, so options also change in the middle of it. Dragging is
        /// off about one time in five, the swipe for the toolbar on one in four.
        /// </summary>
        private void Choose(WendrelUserSettings settings)
        {
            settings.tapToMoveOption = (KRTTapToMoveOption)_random.Next(3);
            settings.cardDraggingEnabled = _random.Next(5) > 0;
            settings.quickPlayEnabled = _random.Next(2) == 0;
            settings.isReducedAnimationsEnabled = _random.Next(2) == 0;
            settings.swipeToToggleToolbar = _random.Next(4) == 0;
            settings.handedness.value = _random.Next(2) == 0 ? KRTHandedness.Left : KRTHandedness.Right;
        }

        private void Act()
        {
            // The first matching case wins: 0 to 5 play a useful move, 6 to 8 click the stock, 9
            // to 12 a card. A 22 restarts only one time in three, as this is slow, and otherwise
            // just lets time pass like 23.
            switch (_random.Next(24))
            {
                case < 6: PlayUsefulMove(); break;
                case < 9: _game.ClickAt(PlaceOf(_logic.playfield.stock!.Transform)); break;
                case < 13: _game.ClickAt(AnyCard()); break;
                case < 16: _game.DragAt(AnyCard(), AnyPile() - AnyCard(), _random.NextDouble() * 0.4); break;
                case 16: _game.ClickAt(AnyPlace()); break;
                case 17: _game.DragAt(AnyPlace(), AnyPlace() - AnyPlace(), 0.1); break;
                // One to four undoes without a frame between them; the upper bound 5 is excluded.
                case 18: Enumerable.Range(0, _random.Next(1, 5)).ToList().ForEach(_ => _logic.PerformUndo()); break;
                case 19: _logic.PerformHints(); break;
                case 20:
                    (int width, int height) = s_sizes[_random.Next(s_sizes.Length)];
                    _game.Resize(width, height);
                    break;
                case 21:
                    _game.Minimise();
                    _game.Restore();
                    break;
                case 22 when _random.Next(3) == 0: Restart(); break;
                default: _game.Run(_random.NextDouble()); break;
            }
            // Half of the time no frames are run here, so the next action can come while cards are
            // still moving.
            if (_random.Next(2) == 0)
                _game.Run(_random.NextDouble() * 0.3);
            // Message boxes and menus are tested elsewhere.
            if (KRTUIManager.instance.WillAnyViewBeShowing())
                KRTUIManager.instance.DismissAllViewsImmediately();
            // Without a new deal the remaining actions would find no game. It waits until the
            // winning sequence is over and the state is normal again.
            if (!_logic.IsGameInProgress && !_logic.IsDoingWinningSequence() && _logic.gameState == KRTGameLogic.State.Normal)
                _logic.DealGame(WendrelDeal.CreateRandomDeal(_random.Next(100000)), isReplay: false);
        }

        private void PlayUsefulMove()
        {
            List<KRTMoveData> moves = _logic.hintManager.GetUsefulMovesList();
            // The count is checked first, since an index into an empty list would throw. A move
            // from an empty pile, such as a recycle, has no card to take hold of.
            if (moves.Count == 0 || moves[_random.Next(moves.Count)] is not { fromStack: { } from, toStack: { } to } move || from.IsEmpty)
                return;
            // Counts from the top of the pile: three cards out of five give index 2, the lowest
            // card of the run. Min keeps the index inside the pile if the move names more cards
            // than it holds.
            Transform card = from.cards[^Math.Min(move.numCards, from.cards.Count)].Transform;
            // Of a covered card only the uppermost strip can be taken.
            Vector2 grip = PlaceOf(card) + new Vector2(0, _logic.playfield.GetCurrentCardRect().Height * 0.45f);
            Vector3 target = to.GetPositionForCardIndex(to.cards.Count);
            // The way is measured from the card and not from the grip, so the card itself arrives
            // at the next free place of the pile.
            _game.DragAt(grip, new Vector2(target.X - card.Position.X, target.Y - card.Position.Y), _random.NextDouble() * 0.2);
        }

        private void Restart()
        {
            // Described only at rest, as a move still under way could differ from what is saved
            // and compared after the start.
            Settle();
            string before = TableFixture.Describe(_logic);
            bool wasPlaying = _logic.IsGameInProgress;
            _game.Close();
            _game = Start(seed, _game);
            _game.RunUntil(
                static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame);
            // Taken only after the wait, when the new program is initialised and no longer
            // covered. A game that was already over is not compared, since there is none to go on
            // with.
            _logic = GameLogic.gameInstance!;
            if (wasPlaying)
                Assert.Equal(before, TableFixture.Describe(_logic));
        }

        /// <summary>
        /// First waits, for at most 30 seconds, until the game takes moves again and auto-complete
        /// has ended, then gives cards still on their way 1.2 seconds to land.
        /// </summary>
        private void Settle()
        {
            _game.RunUntil(() => _logic.gameState == KRTGameLogic.State.Normal && !_logic.isAutoCompleteRunning, 30);
            _game.Run(1.2);
        }

        /// <summary>Really draws one frame. Drawing is skipped otherwise, for speed.</summary>
        private void Look()
        {
            _game.Machine.Renderer.IsDrawingEnabled = true;
            _game.Step();
            _game.Machine.Renderer.IsDrawingEnabled = false;
        }

        private void CheckRest()
        {
            Settle();
            // Comes before the look at the errors, so that those from drawing are found too.
            Look();
            Assert.Empty(_game.Errors);
            Assert.False(KRTTouchInputManager.instance!.IsTouchingCardGroup());
            if (!_logic.IsGameInProgress)
                return;
            // A card lost from the piles, or one in two piles in place of another, would give
            // fewer than 52.
            Assert.Equal(52, _logic.allStacks.SelectMany(static pile => pile.cards).Distinct().Count());
            foreach (KRTCardStack pile in _logic.allStacks)
            {
                for (int i = 0; i < pile.cards.Count; i++)
                {
                    KRTCard card = pile.cards[i];
                    Assert.True(
                        Vector3.Distance(pile.GetPositionForCardIndex(i), card.Transform.LocalPosition) < 0.01f,
                        $"{card} at {card.Transform.LocalPosition}, not {pile.GetPositionForCardIndex(i)} in {pile}");
                    Assert.Equal(card.GetNormalScale(), card.Transform.LocalScale);
                    Assert.Equal(card.sideShown == KRTCard.Side.Back ? 180 : 0, card.Transform.LocalAngles.Y);
                    // Only the top cards are shown, as many as the pile's shadow count: with five
                    // cards and a count of 2, i has to be above 2, which leaves cards 3 and 4.
                    Assert.Equal(i > pile.cards.Count - 1 - pile.MaxCardShadowStackCount, card.GetVisibility());
                }
            }
        }

        /// <summary>
        /// Picks among visible cards only. With none, for instance before a deal, it falls back to
        /// any place, as there would be nothing to index.
        /// </summary>
        private Vector2 AnyCard()
        {
            KRTCard[] cards = [.. _logic.deck!.myCards.Where(static card => card.GetVisibility())];
            return cards.Length == 0 ? AnyPlace() : PlaceOf(cards[_random.Next(cards.Length)].Transform) + Jitter();
        }

        private Vector2 AnyPile() =>
            _logic.allStacks.Count == 0 ? AnyPlace() : PlaceOf(_logic.allStacks[_random.Next(_logic.allStacks.Count)].Transform) + Jitter();

        /// <summary>
        /// Uses the window's present size, so the points stay inside it after a resize.
        /// </summary>
        private Vector2 AnyPlace() => new(_random.Next(Window.Width), _random.Next(Window.Height));

        /// <summary>
        /// Moves a point by up to 40 across and 60 up or down, so that clicks also meet edges,
        /// neighbours and gaps.
        /// </summary>
        private Vector2 Jitter() => new(_random.Next(-40, 40), _random.Next(-60, 60));

        /// <summary>
        /// Drops the depth and turns a place on the table into the window coordinates that the
        /// clicks and drags take.
        /// </summary>
        private static Vector2 PlaceOf(Transform thing) => Window.ToScreen(new Vector2(thing.Position.X, thing.Position.Y));
    }
}
