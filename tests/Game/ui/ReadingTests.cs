/*
 * Opens the game's reading views and works them with clicks, keys and drags, then checks what they
 * show and when they go away. The tests share the setup of one started game and the UI shortcut,
 * and MakeHelp builds the paged help for two of them. Closing takes time, so tests run the game
 * for a moment before they expect a view to be gone. The last test renders names into a texture
 * atlas without any view.
 */
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Views that are read: texts, lists of lines and the first help of a feature.</summary>
public sealed class ReadingTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each gets its own game, which Dispose closes.
    /// </summary>
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");

    private static KRTUIManager UI => KRTUIManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void First_help_stays_until_its_last_page_and_shows_the_way_on()
    {
        KRTFTUEHelpController help = MakeHelp();
        help.SetKeepOpenUntilEnd(true);
        help.ShowPage(0);
        UI.ShowView(help);
        _game.Run(3.5);
        // The help is set to stay open until its end, so the escape key must not close it on the
        // first page.
        _game.Press(Key.Escape);
        Assert.True(UI.IsViewDisplayed());
        // The pair tells whether the next and the close button flash. Nothing flashes after 3.5
        // seconds on a page, but one second later the way on does.
        Assert.Equal((false, false), Flashing());
        _game.Run(1);
        Assert.Equal((true, false), Flashing());
        _game.Click("nextButton");
        Assert.Equal((false, false), Flashing());
        _game.Run(0.5);
        _game.Click("nextButton");
        _game.Run(4.5);
        // On the last page there is no way on, so the close button flashes instead.
        Assert.Equal((false, true), Flashing());
        _game.Click("prevButton");
        _game.Run(0.5);
        _game.Click("closeButton");
        _game.Run(0.5);
        Assert.Null(help.Live());
        // The extra five seconds let any flash still pending come due after the view is gone,
        // where it would show as an error.
        _game.Run(5);
        Assert.Empty(_game.Errors);

        (bool, bool) Flashing() => help.currentlyDisplayedElement is KRTFTUEHelpElements e
            ? (e.nextButtonFlasher.isFlashing, e.closeButtonFlasher.isFlashing) : default;
    }

    [Fact]
    public void First_help_can_be_cut_short()
    {
        KRTFTUEHelpController help = MakeHelp();
        help.ShowPage(2);
        // Page 2 lies beyond the new last index 1, so the help must go back to page 0 and count
        // two pages. The page has to be shown first for this case to arise.
        help.SetLastPageIndex(1);
        UI.ShowView(help);
        _game.Run(5);
        Assert.Equal((0, 2), (help.GetCurrentPageIndex(), help.GetPageCount()));
        Assert.True(help.CanBeDismissed());
    }

    [Fact]
    public void A_text_block_goes_with_its_button()
    {
        bool done = false;
        KRTTextBlockMenuController menu = UI.ShowTextBlockMenu("Title", "Text", UI.templateDefs.textBlockMenuPath.LoadFromResources()!);
        menu.SetOnDoneButtonPressed(() => done = true);
        _game.Run(0.5);
        Assert.Equal("Text", GameTest.Text("descriptionLabel"));
        _game.Click("doneButton");
        Assert.True(done);
        // The callback runs with the click, but the menu still exists while it closes and is gone
        // half a second later.
        Assert.NotNull(menu.Live());
        _game.Run(0.5);
        Assert.Null(menu.Live());
    }

    [Fact]
    public void A_list_of_lines_begins_at_its_top()
    {
        KRTTextScrollViewController list = UI.InstantiateMultiLayoutUI<KRTTextScrollViewController>(UI.templateDefs.scrollViewPath)!;
        list.delOnDoneButtonPressed = () => UI.DismissView(list);
        for (int i = 0; i < 100; i++)
            list.AddEntry("Line " + i);
        UI.ShowView(list);
        _game.Run(0.5);
        KRTScrollViewElements shown = list.currentlyDisplayedElement;
        // Position 1 is the top of the list, and dragging the content upwards lowers it.
        Assert.Equal(1, shown.viewScrollRect.Position.Y);
        _game.Drag("viewScrollRect", new Vector2(0, 300));
        _game.Run(1);
        Assert.InRange(shown.viewScrollRect.Position.Y, 0.1f, 0.99f);
        shown.LoadEntries(["One"]);
        // Loading replaces the hundred lines. Only active children are compared, so unused rows
        // may remain as long as they are inactive.
        Assert.Equal(["One"], shown.scrollViewLayout.Object.Children.Where(static c => c.Active).Select(static c => c.Get<Label>()!.Text));
        _game.Press(Key.Escape);
        _game.Run(0.5);
        Assert.Null(list.Live());
    }

    [Fact]
    public void Names_in_any_script_become_pictures()
    {
        KRTNativeTextAtlas? atlas = null;
        KRTNativeTextHandler.RenderTextToAtlas(["Anna", "Ωμέγα", "Anna", "名前"], 45, 500, made => atlas = made);
        // The atlas is read right after the call, so the callback must have run by then. Four
        // names give three pictures because "Anna" comes twice.
        Assert.Equal(3, atlas!.Sprites.Count);
        foreach (string name in (string[])["Anna", "Ωμέγα", "名前"])
        {
            Rect place = atlas[name]!.spriteRect;
            // Places are fractions of the atlas, so no edge may pass 1.
            Assert.True(place is { X: >= 0, Y: >= 0, Width: > 0, Height: > 0, Right: <= 1, Top: <= 1 }, name);
        }
        int answers = 0;
        // An empty list must still answer, once and with null. That adds 1, while an atlas would
        // add 10 and a second answer would change the sum.
        KRTNativeTextHandler.RenderTextToAtlas([], 45, 500, made => answers += made is null ? 1 : 10);
        Assert.Equal(1, answers);
        atlas.Dispose();
    }

    private static KRTFTUEHelpController MakeHelp()
    {
        KRTFTUEHelpController help = UI.InstantiateMultiLayoutUI<KRTFTUEHelpController>(Content.Load<Template>("screens/league-help")!);
        // The close button dismisses the help through this handler, which the test of the last
        // page relies on.
        help.SetOnCloseButtonPressed(() => UI.DismissView(help));
        return help;
    }
}
