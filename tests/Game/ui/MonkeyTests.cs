/*
 * Plays random input against the game and checks at intervals that the table can still be reached
 * and used. Play takes its steps from a seeded random source, runs the game for a varying time
 * after each and stops at the first error. ReturnToTable then closes whatever is open and proves
 * that the table is lit, ready and answers its play button. The last steps are kept so that a
 * failure can be followed.
 */
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Clicks faster than screens can come and go must never leave the table dark or dead.</summary>
public class MonkeyTests
{
    [Fact]
    public void There_is_always_a_way_back_to_the_table() =>
        Seeds.Play(runs: 2, longRuns: 5, static seed => Play(seed, Seeds.IsLongRun ? 5000 : 250));

    private static void Play(int seed, int steps)
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        var random = new Random(seed);
        // Only the latest 25 steps are kept, enough to show what led to a failure without printing
        // thousands.
        var trace = new Queue<string>();
        for (int i = 0; i < steps; i++)
        {
            string step = TakeStep(game, random);
            trace.Enqueue(step);
            if (trace.Count > 25)
                trace.Dequeue();
            // With no view open, the key minimises the window.
            if (!Window.IsFocused)
                game.Restore();
            // From the very next frame to long after every motion has ended.
            game.Run(random.Next(4) switch { 0 => 0, 1 => 0.05, 2 => 0.2, _ => 0.6 });
            Assert.True(game.Errors.Count == 0, $"Step {i}: {string.Join("\n", game.Errors)}\nafter {string.Join(", ", trace)}");
            // Steps count from 0, so a run of 250 is checked after steps 99 and 199, and once more
            // when the loop ends.
            if (i % 100 == 99)
                ReturnToTable(game, i, trace);
        }
        ReturnToTable(game, steps, trace);
    }

    private static string TakeStep(GameTest game, Random random)
    {
        // A case whose condition fails falls to the default. Escape without a view and three of
        // four resize draws thus become clicks on a control, and a resize happens about once in 48
        // steps.
        switch (random.Next(12))
        {
            case 0 when KRTUIManager.instance.IsViewDisplayed():
                game.Press(Key.Escape);
                return "escape";
            case 1:
                Vector2 place = new(random.Next(Window.Width), random.Next(Window.Height));
                game.ClickAt(place);
                return $"click {place}";
            case 2:
                Vector2 from = new(random.Next(Window.Width), random.Next(Window.Height)),
                by = new(random.Next(-400, 400), random.Next(-400, 400));
                game.DragAt(from, by, 0.1);
                return $"drag {from} {by}";
            case 3 when random.Next(4) == 0:
                (int width, int height) = random.Next(3) switch { 0 => (1600, 1000), 1 => (900, 1400), _ => (1024, 768) };
                game.Resize(width, height);
                return $"resize {width}x{height}";
            default:
                // The controls are collected afresh at each step, because the step before may have
                // opened, closed or disabled some.
                List<Control> controls =
                    [.. Engine.World.Roots.SelectMany(static r => r.AllBelow<Control>()).Where(static c => c.IsUsable)];
                if (controls.Count == 0)
                    return "wait";
                Control control = controls[random.Next(controls.Count)];
                // The middle of the control goes from its own space to the world and then to the
                // screen, because ClickAt takes a place in the window.
                Vector3 middle = control.Rect.ToWorld(new Vector3(control.Rect.Area.Center, 0));
                game.ClickAt(Window.ToScreen(new Vector2(middle.X, middle.Y)));
                return control.Object.Name;
        }
    }

    private static void ReturnToTable(GameTest game, int step, IEnumerable<string> trace)
    {
        KRTUIManager ui = KRTUIManager.instance;
        // Describes the views and game state at the moment of the call, so each message shows what
        // stood at its own check.
        string After() => $" after step {step}: {string.Join(", ", trace)}. Views: " +
            $"{string.Join(", ", ui.displayedViews.Select(static v => v.Object.Name))}. {GameLogic.gameInstance.gameState}";
        // Forty rounds of at least 1.2 seconds give slow sequences about 48 seconds to end. A view
        // that refuses to close then fails the assertions below instead of hanging the test.
        for (int i = 0; i < 40 && (ui.IsViewDisplayed() || !IsReady()); i++)
        {
            game.Run(0.6);
            // A replay also keeps the table from being ready, so it gets the escape key even when
            // no view is open.
            if (ui.IsViewDisplayed() || GameLogic.gameInstance.IsGameBeingReplayed)
            {
                game.Press(Key.Escape);
                // The countdown of a multiplayer match leaves the key to the window.
                if (!Window.IsFocused)
                    game.Restore();
                // Some boxes must be answered.
                if (ui.GetTopDisplayedView() is KRTMessageBoxController && GameTest.Sees("button1"))
                {
                    game.Run(0.6);
                    // The box is looked for again after the wait, since the escape key may have
                    // closed it meanwhile.
                    if (GameTest.Sees("message-box") && GameTest.Sees("button1"))
                        game.Click("button1");
                }
            }
            game.Run(0.6);
        }
        if (!Window.IsFocused)
            game.Restore();
        Assert.False(ui.IsViewDisplayed(), "A view stays" + After());
        Assert.False(
            Engine.World.Roots.SelectMany(static r => r.AllBelow<KRTBackgroundDimmer>()).Any(static d => d.isVisible),
            "The table stays dark" + After());
        Assert.True(IsReady(), "The table never gets ready" + After());
        // A toolbar on its way out can't be called back.
        game.Run(0.3);
        if (!ui.toolBar!.IsToolbarShowing())
        {
            ui.SetToolbarShowing(true);
            game.Run(0.5);
        }
        // Being ready is not enough: the button must really open the play menu, and the menu must
        // close again.
        game.Click("playButton");
        game.Run(0.6);
        if (GameLogic.gameInstance.IsPlayingMultiplayerMatch)
        {
            // Whoever gives up the multiplayer match gets the menu.
            game.Click("button2");
            game.Run(1.2);
        }
        Assert.True(ui.IsShowingUI<KRTPlayMenuController>(), "The play button is dead" + After());
        game.Press(Key.Escape);
        game.Run(0.6);
        Assert.False(ui.IsViewDisplayed(), "The play menu stays" + After());
    }

    /// <summary>
    /// The pattern is also false when there is no game instance, so that counts as not ready.
    /// </summary>
    private static bool IsReady() =>
        WendrelUIManager.gameInstance!.IsToolbarButtonsActive() && GameLogic.gameInstance is { IsGameBeingReplayed: false };
}
