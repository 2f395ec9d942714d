/*
 * Checks single widgets in a running game: toasts, message box text, resource loaders, the play
 * menu, the floating header, folding sections and the grid layout. Tests of built-in widgets open
 * them through the manager or a click, while the loader and grid tests build bare scene objects
 * and set the component's fields. In either case time must pass with Run before positions are
 * read, except where the layout is measured directly. Each test has its own game, so settings
 * changed by one do not reach another.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");

    private static KRTUIManager UI => KRTUIManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Toasts_come_one_after_another_and_only_over_the_table()
    {
        var steps = new List<string>();
        UI.ShowPlayMenu();
        Assert.True(UI.EnqueueToast(KRTToastManager.ToastType.DealInfo, Toast("a")));
        Assert.True(UI.EnqueueToast(KRTToastManager.ToastType.DealInfo, Toast("b")));
        // The open play menu holds the toasts back. They are queued, not dropped, and the first
        // comes once the table is free.
        _game.Run(1);
        Assert.Empty(steps);
        UI.DismissAllViewsImmediately();
        _game.Run(1);
        Assert.Equal(["a comes"], steps);
        // An equal toast is refused while the same one is showing, so "a" does not come a second
        // time in the steps below.
        Assert.False(UI.EnqueueToast(KRTToastManager.ToastType.DealInfo, Toast("a")));
        // Each toast lasts 1.5, so by now the first has left and the second has come, but not yet
        // gone.
        _game.Run(2.5);
        Assert.Equal(["a comes", "a gone", "b comes"], steps);
        _game.Run(4);
        Assert.Equal("b gone", steps[^1]);
        Assert.Empty(_game.Errors);

        KRTToastConfig Toast(string text) => new(text, ToastImages.None, 1.5f,
            argDismissedCB: () => steps.Add(text + " gone"), argShowingCB: () => steps.Add(text + " comes"));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(50, true)]
    public void The_text_of_a_message_box_shrinks_at_its_greatest_height(int phrases, bool isTooLong)
    {
        KRTMessageBoxController box = UI.CreateMessageBox().SetMainText(string.Concat(Enumerable.Repeat("A few words. ", phrases)));
        UI.ShowMessageBox(box);
        _game.Run(0.5);
        KRTMessageBoxElements shown = box.currentlyDisplayedElement;
        // Fifty phrases need more room than allowed, so the label stops at its greatest height and
        // the letters must shrink. Three phrases stay below a quarter of it, which shows that the
        // box fits its text.
        if (isTooLong)
            Assert.Equal(shown.mainTextMaxHeight, shown.mainText.Rect.Height, 1f);
        else
            Assert.InRange(shown.mainText.Rect.Height, 1, shown.mainTextMaxHeight / 4);
        // The drawn letters must lie within the label in both cases; a label that is merely
        // clipped to its limit would fail here.
        Assert.InRange(shown.mainText.Ink.Size.Y, 1, shown.mainText.Rect.Height);
    }

    [Fact]
    public void A_missing_picture_and_a_missing_bank_are_named_in_the_log()
    {
        var log = new List<LogEntry>();
        Log.Written.Add(log.Add);
        var picture = new SceneObject("picture", UI.uiRoot.Object);
        picture.Add<Image>();
        picture.Add<KRTRawImageResourceLoader>(static loader => loader.resourceTexture = new("art/nothing"));
        // Nothing is configured on this object, so the swap has no material to use and must report
        // that under the object's name.
        new SceneObject("cloth").Add<KRTHotSwapMeshRendererMaterial>().SwapTo(0);
        Assert.Contains(new LogEntry(LogLevel.Warning, "Unable to load texture from Resources path: art/nothing"), log);
        _game.ExpectError("Unable to load asset from Resources path: art/nothing");
        _game.ExpectError("cloth is not set up for hot swapping!");
    }

    [Fact]
    public void The_small_close_button_closes_the_play_menu_from_below_its_list()
    {
        UI.ShowPlayMenu();
        _game.Run(0.5);
        KRTPlayMenuElements menu = UI.playMenu!.currentlyDisplayedElement;
        // Taken before the switch, to show that swapping the close buttons does not shift the
        // list.
        Vector3 list = menu.buttonParent.Rect.Position;
        menu.SetUsingSmallCloseButton(useSmall: true);
        UI.playMenu.SetPlayMenuButtonCallback(PlayMenuButtons.Close, UI.DismissPlayMenu);
        _game.Run(0.1);
        Assert.False(menu.closeButton!.Object.Active);
        Assert.Equal(list, menu.buttonParent.Rect.Position);
        _game.Click("smallCloseButton");
        _game.Run(0.5);
        Assert.False(UI.IsViewDisplayed());
    }

    [Fact]
    public void The_buttons_of_a_floating_header_follow_the_foundations()
    {
        KRTHeaderElements header = UI.inGameHeader!.currentlyDisplayedElement;
        header.configuration = KRTHeaderElements.Configuration.Floating;
        header.floatingButtonsContainer = new SceneObject("floating", header.Object).Rect;
        foreach (KRTHandedness hand in Enum.GetValues<KRTHandedness>())
        {
            GameManager.AsGM!.gameSettings.handedness.value = hand;
            // The stored setting and the notification are separate steps: the value is written
            // first, then the UI is told.
            UI.HandleHandednessChanged(hand);
            _game.Run(0.2);
            WendrelPlayfield table = GameLogic.gameInstance.playfield;
            // The expected place is the outer edge of the first foundation, half a card from its
            // centre, on the side that the sign of the hand's number picks.
            float outerEdge = table.foundations![0].Transform.Position.X - (int)hand * table.GetCurrentCardRect().Width / 2;
            Assert.Equal(outerEdge, header.floatingButtonsContainer.Position.X, 1f);
            // For the right hand the pivot is the container's left edge, for the other its right
            // edge, so the buttons grow away from that point in opposite directions.
            Assert.Equal(hand == KRTHandedness.Right ? 0 : 1, header.floatingButtonsContainer.Pivot.X);
        }
    }

    [Fact]
    public void A_section_of_the_settings_folds_and_opens()
    {
        _game.Click("settingsButton");
        _game.Run(0.5);
        KRTListViewCollabsibleContainer section = UI.uiRoot.Object.Below<KRTListViewCollabsibleContainer>()!;
        float open = section.Rect.Height;
        // Without this check a section that was never laid out would pass the test with a height
        // of 0 throughout.
        Assert.True(open > 0);
        section.Collapse(false);
        _game.Run(0.5);
        Assert.Equal(0, section.Rect.Height);
        section.Expand(false);
        _game.Run(0.5);
        Assert.Equal(open, section.Rect.Height, 1f);
    }

    [Fact]
    public void Cells_of_a_grid_share_the_room_from_their_corner()
    {
        var root = new SceneObject("grid", UI.uiRoot.Object);
        KRTDynamicGridGroupLayout grid = root.Add<KRTDynamicGridGroupLayout>(static g =>
        {
            g.spacing = new Vector2(10, 20);
            g.columnConstraint = 2;
            g.startCorner = KRTDynamicGridGroupLayout.Corner.UpperRight;
        });
        root.Rect.SetSize(new Vector2(210, 320));
        RectTransform[] cells = [.. Enumerable.Range(0, 3).Select(_ => new SceneObject("cell", root).Rect)];
        _game.Run(0.1);
        // Three cells in two columns make two rows. Width is (210 - 10) / 2 = 100 and height (320
        // - 20) / 2 = 150.
        Assert.All(cells, static c => Assert.Equal(new Vector2(100, 150), new Vector2(c.Width, c.Height)));
        // From the upper right corner the first cell is the rightmost, the second lies to its
        // left, and the third starts the next row under the first.
        Assert.True(cells[0].Position.X > cells[1].Position.X);
        Assert.Equal(cells[0].Position.X, cells[2].Position.X, 1f);
        Assert.True(cells[2].Position.Y < cells[0].Position.Y);
        Assert.Equal(-1, grid.maxNumElements);
        // Changing the corner at run time must lead to a new layout without any other call.
        grid.startCorner = KRTDynamicGridGroupLayout.Corner.UpperLeft;
        _game.Run(0.1);
        Assert.True(cells[0].Position.X < cells[1].Position.X);
    }

    /// <summary>
    /// Width is the largest sum along a row, height the largest sum down a column. With 3 columns
    /// the second case has rows of 120 and 220 and columns of 110, 20 and 210. With 2 rows the
    /// third case fills column by column: (100, 10), (10, 10), (200), so its rows are 310 and 20
    /// and its tallest column is 200.
    /// </summary>
    [Theory]
    [InlineData(3, 0, "100 10 10", 120, 3, 100)]
    [InlineData(3, 0, "100 10 10 10 10 200", 220, 3, 210)]
    [InlineData(0, 2, "100 10 10 10 200", 310, 3, 200)]
    [InlineData(3, 0, "", 0, 0, 0)]
    public void A_grid_asks_for_its_largest_row_and_column(int columns, int rows, string sizes, float width, float weight, float height)
    {
        var root = new SceneObject("grid", UI.uiRoot.Object);
        root.Add<KRTDynamicGridGroupLayout>(grid =>
        {
            (grid.columnConstraint, grid.rowConstraint) = (columns, rows);
            (grid.spacing, grid.Pad) = (new Vector2(5, 0), new Vector4(1, 0, 2, 0));
        });
        // Dropping empty entries turns the empty case into a grid with no cells; otherwise the
        // parser would meet an empty text and throw.
        foreach (string size in sizes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            float side = float.Parse(size, System.Globalization.CultureInfo.InvariantCulture);
            LayoutElement cell = new SceneObject("cell", root).Add<LayoutElement>();
            cell.MinWidth = cell.PreferredWidth = cell.MinHeight = cell.PreferredHeight = side;
            cell.FlexibleWidth = 1;
        }
        // Each cell has a flexible width of 1, so the weight equals the number of cells in the
        // longest row: 3 cells have 2 gaps of 5. The limit of 0 keeps the empty grid from getting
        // a negative gap, which leaves only its padding of 1 + 2 = 3.
        float gaps = Math.Max(0, weight - 1) * 5;
        Assert.Equal(new Measure(width + gaps + 3, width + gaps + 3, weight), Layout.Measure(root.Rect, Axis.X));
        Assert.Equal(new Measure(height, height), Layout.Measure(root.Rect, Axis.Y));
    }
}
