using KRT.Common;

namespace Wendrel.Tests;

public class PointerPlayTests
{
    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void A_deal_is_won_by_mouse_alone(string options)
    {
        using var game = GameTest.Start(options);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame);
        GameLogic logic = GameLogic.gameInstance!;
        GameManager.AsGM!.gameSettings.quickPlayEnabled = false;
        GameManager.AsGM.gameSettings.drawOption = DrawOption.DrawThree;
        logic.DealGame(WendrelDeal.CreateWinningDealForOstrel(new(5, SolutionTests.DrawThreeCards, SolutionTests.DrawThreeSolution), new(DrawOption.DrawThree)), false);
        KRTDealBase deal = logic.currDeal!;
        game.RunUntil(() => logic.gameState == KRTGameLogic.State.Normal, 5);
        // The first game of all begins with the help.
        game.Run(3);
        KRT.UI.KRTUIManager.instance.DismissAllViewsImmediately();
        int moves = 0;
        foreach (KRTMoveData move in deal.GetSolutionMoves())
        {
            // With everything face up, the game offers to finish itself.
            if (GameTest.Sees("message-box"))
            {
                game.Run(0.5);
                game.Click("button2");
                break;
            }
            KRTCardStack from = move.fromStack!, to = move.toStack!;
            if (from.type == KRTCardStack.StackType.STOCK || to.type == KRTCardStack.StackType.STOCK)
            {
                game.ClickAt(PlaceOf(logic.playfield!.stock!.Transform.Position));
            }
            else
            {
                KRTCard card = from.cards[^move.numCards];
                // Only the uppermost strip of a covered card can be taken.
                float grip = logic.playfield!.GetCurrentCardRect().Height * 0.45f;
                Vector3 target = to.GetPositionForCardIndex(to.cards.Count), place = card.Transform.Position;
                game.DragAt(PlaceOf(place + new Vector3(0, grip, 0)), new Vector2(target.X - place.X, target.Y - place.Y), 0.1);
            }
            game.Run(0.4);
            KRTMoveData? made = logic.logicStateBase.totalMovesDataStack.Skip(logic.totalMovesMade - moves - 1).FirstOrDefault();
            Assert.True(
                (made?.fromStackIdx, made?.toStackIdx, made?.numCards) == (move.fromStackIdx, move.toStackIdx, move.numCards), $"{move} became {made}.");
            moves = logic.totalMovesMade;
        }
        game.RunUntil(() => logic.lastGameScoreInfo.StartsWith("Won", StringComparison.Ordinal), 60);
        Assert.Empty(game.Errors);
    }

    private static Vector2 PlaceOf(Vector3 world) => Window.ToScreen(new Vector2(world.X, world.Y));
}
