/*
 * Checks that pictures needed soon after a start are begun early and are then taken up.
 * PaintedAhead.Waiting counts those begun but not yet taken, so the tests read it at chosen
 * moments of a start. A second start receives the machine or test of the first, and with it what
 * the first run left behind.
 */
namespace Wendrel.Tests;

public class PaintedAheadTests
{
    [Fact]
    public void A_start_foresees_its_splash_and_the_background_shown_last()
    {
        const string screen = "--screen 1600x1000@96";
        using GameTest first = GameFixture.StartAtTable(screen);
        GameLogic logic = GameLogic.gameInstance!;
        logic.ChangeBackground(logic.playCustomizationOptions!.backgrounds[3]);
        Window.Close();
        first.Run(0);

        using GameTest second = GameTest.Start(screen, first);
        second.Run(1);
        // The splash has been taken by now, and the background of the table still waits.
        Assert.Equal(1, PaintedAhead.Waiting);
        second.Run(3.8);
        // The background must be taken while the loading screen still covers the game, so both are
        // checked at the same moment.
        Assert.True(GameManager.AsGM!.isInitialized && KRT.Loading.KRTLoadingScreenController.isCoveringGame);
        Assert.Equal(0, PaintedAhead.Waiting);
    }

    [Fact]
    public void The_first_picture_is_whole_and_its_splash_was_begun_before_the_window_stood()
    {
        const string screen = "--screen 2500x1403@96";
        using GameTest first = GameTest.Start(screen);
        Engine.Host.UsesPaintWorkers = true;
        first.Step();
        Assert.True(SpriteAtlas.Shared.IsComplete);
        first.Close();

        Engine.Reset();
        var machine = new Simulation(StartOptions.Parse(screen.Split(' ')), first.Machine);
        // The start is done by hand from here, to look between its steps. The files are opened
        // before the warm-up, and the warm-up comes before the engine gets its host and window.
        Files.Open(machine.Files);
        Startup.WarmUp();
        Assert.Equal(1, PaintedAhead.Waiting);
        Engine.Start(machine.Host);
        Startup.Begin();
        Engine.Step(0);
        Assert.Equal(0, PaintedAhead.Waiting);
    }
}
