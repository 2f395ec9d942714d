/*
 * Follows whole starts of the game, from the splashes to a table that can be played. Later starts
 * receive the earlier GameTest and so carry on with what it left behind, which is how settings,
 * the running game, day counts and the card atlas are checked across runs. Failures are produced
 * by registering a content reader that throws for a chosen path. The earlier run has to be closed
 * or killed before the next one starts.
 */
using System.Text;
using KRT.Loading;
using KRT.UI;

namespace Wendrel.Tests;

public class StartUpTests
{
    [Fact]
    public void The_splashes_lead_to_a_running_game_and_last_no_longer_than_they_must()
    {
        using var game = GameTest.Start();
        game.Run(0.5f);
        Assert.True(GameTest.Sees("Velquist_velquistLogo"));
        Assert.Null(GameManager.AsGM);
        // The limits add up from the start: the second splash by 0.5 + 1.7 = 2.2 seconds, the
        // loading screen by 4.5 and the uncovered game by 6.
        game.RunUntil(static () => GameTest.Sees("Velquist_brackenloftLogo"), 1.7);
        game.RunUntil(static () => KRTLoadingScreenController.isLoadingScreenVisible, 2.3);
        Assert.True(GameTest.Sees("loadingAnimation"));
        game.RunUntil(static () => !KRTLoadingScreenController.isCoveringGame, 1.5);
        Assert.True(GameManager.AsGM!.isInitialized);
    }

    [Fact]
    public void No_frames_are_lost_between_the_splashes()
    {
        using var game = GameTest.Start();
        game.Step();
        // Measured from the end of the first frame. The upper bound below is 4.1 + 4.5 / 60 =
        // 4.175 seconds, which leaves room for four extra frames at 60 a second but not for five.
        double start = Time.Seconds;
        // The limit of five seconds ends the loop if the animation never comes, so the range check
        // fails instead of the test hanging.
        while (!GameTest.Sees("loadingAnimation") && Time.Seconds < 5)
            game.Step();
        // Each splash waits one more frame at its end, and phases end only on whole frames.
        Assert.InRange(Time.Seconds - start, 4.1, 4.1 + 4.5 / 60);
    }

    /// <summary>
    /// A click during the first splash leads to the loading screen within 2.2 seconds, and one
    /// during the second within 0.15.
    /// </summary>
    [Theory]
    [InlineData("Velquist_velquistLogo", 2.2)]
    [InlineData("Velquist_brackenloftLogo", 0.15)]
    public void A_click_spares_the_second_splash(string splash, double secondsLeft)
    {
        using var game = GameTest.Start();
        game.RunUntil(() => GameTest.Sees(splash), 3);
        game.ClickAt(new Vector2(100, 100));
        game.RunUntil(static () => KRTLoadingScreenController.isLoadingScreenVisible, secondsLeft);
    }

    [Fact]
    public void The_game_gets_ready_and_leaves_its_settings_behind()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        GameManager first = RunUntilReady(game);
        Assert.True(first.isFreshInstall);
        first.gameSettings.quickPlayEnabled = false;
        game.Close();

        using var next = GameTest.Start("--now 2026-03-04T10:00", game);
        GameManager second = RunUntilReady(next);
        Assert.False(second.isFreshInstall || second.gameSettings.quickPlayEnabled);
        // The clock runs on during the first game, hence the tolerance.
        Assert.Equal(new DateTime(2026, 3, 2, 10, 0, 0), second.gameLastRanDateTime, TimeSpan.FromSeconds(10));
        // Two calendar days lie between the runs, but the result is 1: days on which the game ran
        // are counted, not days that went by.
        Assert.Equal(1, second.realDaysPlayedSinceLastUpdate);
    }

    [Theory]
    [InlineData("cards/catalogue")]
    [InlineData("screens/deal-number")]
    public void A_start_that_keeps_failing_ends_with_a_complaint(string unreadable)
    {
        using var game = GameTest.Start();
        // Throws at each read of the chosen file, so retrying cannot help and the game has to give
        // up.
        Content.Register(["", ".txt", ".xml", ".json", ".csv"], (bytes, path) =>
            path == unreadable ? throw new IOException("The disk is damaged.") : Encoding.UTF8.GetString(bytes));
        game.RunUntil(static () => Engine.IsQuitting, 12);
        // The comparison is ordinal, so the curved apostrophe must match the message exactly.
        Assert.Contains("couldn’t load", Engine.FailureMessage, StringComparison.Ordinal);
        game.ExpectError("The disk is damaged.", times: null);
    }

    [Fact]
    public void One_game_goes_on_through_a_close_a_failing_start_and_a_kill()
    {
        using var first = GameTest.Start("--now 2026-03-02T10:00");
        Assert.True(RunUntilPlayable(first).isFreshInstall);
        // The description is taken after the move, so the next start has to bring back the changed
        // table and not just the deal.
        string table = TurnCard(first);
        first.Close();

        using var second = GameTest.Start("--now 2026-03-03T10:00", first);
        Assert.False(RunUntilPlayable(second).isFreshInstall);
        Assert.Equal(table, Table());
        // Taken from an ordinary start that resumes a game, as the measure for the later ones. A
        // retried step that built its screen twice would show up as an extra name.
        string[] screens = Screens();
        table = TurnCard(second);
        second.Close();

        using var failing = GameTest.Start("--now 2026-03-04T10:00", second);
        // Late in the first update, as when another program holds the file for a moment.
        bool isHeld = true;
        Content.Register(["", ".txt", ".xml", ".json", ".csv"], (bytes, path) =>
        {
            if (path != "screens/deal-number" || !isHeld)
                return Encoding.UTF8.GetString(bytes);
            // Cleared before the throw, so only the first read fails and the retry gets the file.
            isHeld = false;
            throw new IOException("The file is in use.");
        });
        // The third day of play gives 2, so the failed attempt did not count the day twice.
        Assert.Equal(2, RunUntilPlayable(failing).realDaysPlayedSinceLastUpdate);
        // Makes sure that the file was really asked for; otherwise nothing would have failed.
        Assert.False(isHeld);
        failing.ExpectError("DoFirstUpdateFailed");
        failing.ExpectError("able to recover after 1 attempts");
        Assert.Equal(table, Table());
        Assert.Equal(screens, Screens());
        table = TurnCard(failing);
        // Minimising writes a save, as SavingTests counts, so the card turned just before is kept
        // although the game is then killed.
        failing.Minimise();
        failing.Restore();
        failing.Kill();

        using var last = GameTest.Start("--now 2026-03-05T10:00", failing);
        Assert.Equal(3, RunUntilPlayable(last).realDaysPlayedSinceLastUpdate);
        Assert.Equal(table, Table());
        Assert.Equal(screens, Screens());
        // The failing run is left out, as its errors are expected and were checked above.
        Assert.Empty(first.Errors.Concat(second.Errors).Concat(last.Errors));

        static string TurnCard(GameTest game)
        {
            GameLogic logic = GameLogic.gameInstance!;
            int moves = logic.totalMovesMade;
            Vector3 stock = logic.playfield.stock!.Transform.Position;
            // The click goes through the window like a player's, so the stock's place in the scene
            // is first turned into screen coordinates. The move count then proves that the click
            // was taken.
            game.ClickAt(Window.ToScreen(new Vector2(stock.X, stock.Y)));
            game.Run(1);
            Assert.Equal(moves + 1, logic.totalMovesMade);
            return Table();
        }

        static string Table() => TableFixture.Describe(GameLogic.gameInstance!);

        static string[] Screens() => [.. KRTUIManager.instance.uiRoot.Object.Children.Select(static c => c.Name)];
    }

    private static GameManager RunUntilPlayable(GameTest game)
    {
        GameFixture.WaitForTable(game);
        return GameManager.AsGM!;
    }

    private static GameManager RunUntilReady(GameTest game)
    {
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        return GameManager.AsGM!;
    }

    [Fact]
    public void Where_consent_is_asked_the_game_loads_a_moment_after_it_is_given()
    {
        // The hints come from the run before.
        using var first = GameTest.Start();
        RunUntilReady(first);
        first.Close();
        using var game = GameTest.Start("", first);
        game.Step();
        // Boot is looked up after one step, and the answer is replaced while the splashes are
        // still to come, before consent is due.
        GameTest.Find("Boot")!.Below<KRT.Loading.KRTLoadingScreenController>()!.ShouldAskForConsent = static () => true;
        game.RunUntil(static () => GameTest.Sees("acceptButton"));
        game.Run(1);
        game.Click("acceptButton");
        // The manager does not exist after a full second of waiting, nor right after the click; it
        // appears within the next 0.3 seconds.
        Assert.Null(GameManager.AsGM);
        game.RunUntil(static () => GameManager.AsGM is not null, 0.3);
        Assert.True(GameTest.Find("Boot")!.Below<KRT.Loading.KRTTextHintsLoader>()!.isShowingHint);
    }

    [Fact]
    public void The_next_start_takes_the_cards_from_the_kept_atlas_until_their_size_changes()
    {
        const string atlas = "CardAtlas.dat";
        using GameTest first = GameFixture.StartAtTable("--screen 800x600@96");
        first.Run(31);
        // The atlas is packed on another thread, in real time.
        for (int tries = 0; tries < 3000 && !first.Files.Exists(atlas); tries++)
        {
            // Game time does not move the packing thread, so real time has to pass: 3000 tries of
            // 10 milliseconds allow it at least 30 seconds.
            Thread.Sleep(10);
            first.Step();
        }
        first.Close();

        // Painting the cards anew deletes the kept atlas.
        using GameTest same = GameFixture.WaitForTable(GameTest.Start("--screen 800x600@96", first));
        // The file still being there shows that this start did not paint the cards anew.
        Assert.True(same.Files.Exists(atlas));
        // Both sides grow by half, so the cards need another size and the kept atlas no longer
        // fits.
        same.Resize(1200, 900);
        Assert.False(same.Files.Exists(atlas));
    }
}
