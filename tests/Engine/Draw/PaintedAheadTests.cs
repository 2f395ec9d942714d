namespace Wendrel.Tests;

public class PaintedAheadTests
{
    [Fact]
    public void A_start_foresees_its_splash_and_the_background_shown_last()
    {
        const string screen = "--screen 1600x1000@96";
        using GameTest first = TableButtonsTests.StartAtTable(screen);
        GameLogic logic = GameLogic.gameInstance!;
        logic.ChangeBackground(logic.playCustomizationOptions!.backgrounds[3]);
        Window.Close();
        first.Run(0);

        using GameTest second = GameTest.Start(screen, first);
        second.Run(1);
        Assert.Equal(1, PaintedAhead.Waiting);
        second.Run(3.8);
        Assert.True(GameManager.AsGM!.isInitialized && KRT.Loading.KRTLoadingScreenController.isCoveringGame);
        Assert.Equal(0, PaintedAhead.Waiting);
    }
}
