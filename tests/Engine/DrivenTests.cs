/*
 * Loads the toolbar screen into a canvas and works it through the window with clicks, resizing and
 * minimising. The constructor creates each layout of the screen, lets every button in it note its
 * name in a list when clicked, and keeps active the layouts that suit the window's shape. The
 * tests then find buttons by name and compare the list with what they clicked, or check why a
 * click was refused.
 */
using KRT.Localization;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>A screen from its file, used as a person would: through the window, by what can be seen.</summary>
public sealed class DrivenTests : IDisposable
{
    private readonly List<string> _clicked = [];
    private readonly EngineTest _app;

    public DrivenTests() => _app = EngineTest.Start(() =>
    {
        // Screen types, localized texts and the language are set up before the template is created
        // from its file.
        ScreenSetup.Register();
        LocalizeText.UseInScreens();
        KRTLocalization.SetLanguage("en", save: false);
        Canvas canvas = Canvas.Create("canvas", 0);
        KRTToolbarController controller = Content.Load<Template>("screens/toolbar")!.Create<KRTToolbarController>(canvas.Object);
        foreach (Template template in controller.layoutTemplates)
        {
            SceneObject layout = template.Create(controller.Object);
            // Inactive buttons are included, because a layout for the other orientation may be
            // shown later.
            foreach (Button button in layout.AllBelow<Button>(inactive: true))
                button.Clicked.Add(() => _clicked.Add(button.Object.Name));
            // Each pass of the loop has its own layout and template, so each handler switches its
            // own layout.
            void Choose() => layout.Active = template.Case.HasFlag(Window.IsPortrait ? Conditions.Portrait : Conditions.Landscape);
            Window.Resized.Add(Choose);
            // No resize has happened yet, so the first choice is made by hand.
            Choose();
        }
    }, "--screen 1600x1000");

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_screen_stays_usable_through_resizing_and_minimising()
    {
        _app.Run(0.1);
        _app.Click("settingsButton");
        // This turns the window from landscape to portrait, so the next click must find its button
        // in another layout.
        _app.Resize(700, 1200);
        _app.Click("undoButton");
        _app.Minimise();
        _app.Run(10);
        _app.Restore();
        _app.Click("settingsButton");
        Assert.Equal(["settingsButton", "undoButton", "settingsButton"], _clicked);
        Assert.Equal("Settings", EngineTest.Text("settingsButton"));
    }

    [Fact]
    public void A_click_that_a_person_could_not_make_fails_and_says_why()
    {
        _app.Run(0.1);
        var curtain = new SceneObject("curtain", EngineTest.Find("canvas"));
        curtain.Rect.SizeDelta = new Vector2(9999);
        // Even a fully transparent image catches clicks, so the button is visible but cannot be
        // reached.
        curtain.Add<Image>().Color = Color.Clear;
        Fails("settingsButton", "covered by canvas/curtain");
        curtain.Destroy();
        Fails("autoCompleteButton", "hidden");
        Fails("resetButton", "does not exist");
        EngineTest.Find("settingsButton")!.Get<Button>()!.Interactable = false;
        Fails("settingsButton", "inert");
        // A refused click must not reach a button's handler either.
        Assert.Empty(_clicked);

        void Fails(string name, string why) =>
            Assert.Contains(why, Assert.ThrowsAny<Exception>(() => _app.Click(name)).Message, StringComparison.Ordinal);
    }
}
