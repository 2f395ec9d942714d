/*
 * Wins whole deals with clicks and drags alone, under four mixtures of window, draw, scoring, tap
 * option and hand. A list of solved deals gives both the card order and the moves of its solution.
 * Make turns each of these moves into the gesture that the tap option calls for, and the move
 * recorded by the game must match it before the next is tried. Once the game offers to finish by
 * itself the offer is taken, and the test waits for the win.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class PointerPlayTests
{
    [Theory]
    [InlineData("1600x1000", DrawOption.DrawThree, ScoringOption.Standard, KRTTapToMoveOption.Auto, KRTHandedness.Right, false)]
    [InlineData("900x1400", DrawOption.DrawOne, ScoringOption.Standard, KRTTapToMoveOption.On, KRTHandedness.Left, false)]
    [InlineData("1024x768", DrawOption.DrawThree, ScoringOption.Vegas, KRTTapToMoveOption.Off, KRTHandedness.Left, false)]
    [InlineData("800x1200", DrawOption.DrawOne, ScoringOption.Vegas, KRTTapToMoveOption.Auto, KRTHandedness.Right, true)]
    public void A_deal_is_won_by_mouse_alone(
        string window, DrawOption draw, ScoringOption scoring, KRTTapToMoveOption taps, KRTHandedness hand, bool cumulative)
    {
        using var game = GameTest.Start($"--screen {window}@96");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame);
        GameLogic logic = GameLogic.gameInstance!;
        // Quick play is off because its own moves would run ahead of the solution.
        WendrelUserSettings settings = GameManager.AsGM!.gameSettings;
        (settings.quickPlayEnabled, settings.drawOption, settings.scoringOption, settings.vegasCumulativeEnabled) =
            (false, draw, scoring, cumulative);
        (settings.tapToMoveOption, settings.handedness.value) = (taps, hand);
        // Vegas allows one pass through the stock, or three: such deals are kept apart.
        string list = $"deals/{(scoring == ScoringOption.Vegas ? "vegas" : "winning")}-draw{(draw == DrawOption.DrawOne ? 1 : 3)}";
        // The first line of the list is used: its second word is the card order, its third the
        // solution. Trim removes a carriage return that splitting at line feeds would leave.
        string[] words = Content.Load<string>(list)!.Split('\n')[0].Split(' ');
        WendrelDeal known = WendrelDeal.CreateWinningDealForOstrel(new(1, words[1], words[2].Trim()), new(draw));
        // The same cards are built twice: the known deal only supplies the moves, while this one
        // carries the draw and scoring under test and is the one dealt.
        var deal = new WendrelDeal(KRTDealBase.Type.Random, default, GameLogic.WENDREL_LAYOUT_ID, draw, scoring);
        deal.LoadEncodedDealOrder(words[1]);
        logic.DealGame(deal, isReplay: false);
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal, 5);
        // The first game of all begins with the help.
        game.Run(3);
        KRTUIManager.instance.DismissAllViewsImmediately();
        int moves = 0;
        foreach (KRTMoveData move in known.GetSolutionMoves())
        {
            // With everything face up, the game offers to finish itself.
            if (GameTest.Sees("message-box"))
            {
                game.Run(0.5);
                game.Click("button2");
                break;
            }
            Make(move);
            game.Run(0.4);
            // The newest move comes first in the stack, so this finds the first one made since the
            // last check. With 10 moves before and 12 now, it skips 1 and takes the 11th.
            KRTMoveData? made = logic.logicStateBase.totalMovesDataStack.Skip(logic.totalMovesMade - moves - 1).FirstOrDefault();
            Assert.True(
                (made?.fromStackIdx, made?.toStackIdx, made?.numCards) == (move.fromStackIdx, move.toStackIdx, move.numCards),
                $"{move} became {made}.");
            moves = logic.totalMovesMade;
        }
        game.RunUntil(() => logic.lastGameScoreInfo.StartsWith("Won", StringComparison.Ordinal), 60);
        // Each of the 52 cards brought home earns 5, less the 52 paid for the deal: 260 - 52 =
        // 208.
        if (scoring == ScoringOption.Vegas)
            Assert.Equal(52 * 5 - 52, logic.score!.value);
        Assert.Empty(game.Errors);

        void Make(KRTMoveData move)
        {
            KRTCardStack from = move.fromStack!, to = move.toStack!;
            // Turning cards over and taking the waste back are both one click on the stock.
            if (from.type == KRTCardStack.StackType.STOCK || to.type == KRTCardStack.StackType.STOCK)
            {
                game.ClickAt(PlaceOf(logic.playfield.stock!.Transform.Position));
                return;
            }
            Vector3 place = from.cards[^move.numCards].Transform.Position, target = to.GetPositionForCardIndex(to.cards.Count);
            // Only the uppermost strip of a covered card can be taken.
            Vector2 grip = PlaceOf(place + new Vector3(0, logic.playfield.GetCurrentCardRect().Height * 0.45f, 0));
            bool isGoingHome = to.type == KRTCardStack.StackType.FOUNDATION;
            // A click in Auto picks the place by itself, so it serves only for moves to a
            // foundation; other moves are dragged. Off needs two quick clicks to go home, with no
            // wait between them. On needs one click for the cards and one for their place.
            switch (taps)
            {
                case KRTTapToMoveOption.Auto when isGoingHome:
                    game.ClickAt(grip);
                    break;
                case KRTTapToMoveOption.Off when isGoingHome:
                    game.ClickAt(grip);
                    game.ClickAt(grip);
                    break;
                case KRTTapToMoveOption.On:
                    game.ClickAt(grip);
                    game.Run(0.6);
                    // An empty pile has no top card to click, so its own position is used.
                    game.ClickAt(PlaceOf(to.IsEmpty ? to.Transform.Position : to.cards[^1].Transform.Position));
                    break;
                default:
                    game.DragAt(grip, new Vector2(target.X - place.X, target.Y - place.Y), 0.1);
                    break;
            }
        }
    }

    private static Vector2 PlaceOf(Vector3 world) => Window.ToScreen(new Vector2(world.X, world.Y));
}
