/*
 * Checks the carousel scroller, the fading scroll bar and the scroll area against a running game.
 * xUnit builds a new instance for each test, so every test starts its own game at the table and
 * Dispose ends it. A test hangs scene objects below the UI root, changes a position or size, and
 * lets game time pass with Run before it reads the result. The carousel gets its cells from the
 * nested delegate, which also records the distances that the test reads back.
 */
using KRT.UI;

namespace Wendrel.Tests;

public sealed class ScrollerTests : IDisposable
{
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");

    private static KRTUIManager UI => KRTUIManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_carousel_rests_on_a_cell_after_a_drag_only()
    {
        var root = new SceneObject("carousel", UI.uiRoot.Object);
        root.Rect.SetSize(new Vector2(1000, 300));
        var cells = new Cells();
        int drags = 0, clicks = 0;
        KRTCarouselScroller carousel = root.Add<KRTCarouselScroller>(c => (c.X, c.Y) = (true, false));
        root.Add<Image>().Color = Color.White;
        carousel.carouselDelegate = cells;
        carousel.onDragEndedAction = () => drags++;
        carousel.onPointerClickAction = _ => clicks++;
        _game.Run(0.2);
        Assert.False(carousel.Snap);
        // Setting the position from code must not start snapping: 0.43 is still there half a
        // second later. Only the drag below may pull a cell to the middle.
        carousel.Position = new Vector2(0.43f, 1);
        _game.Run(0.5);
        Assert.Equal(0.43f, carousel.Position.X, 0.001f);

        _game.Drag("carousel", new Vector2(-60, 0));
        Assert.Equal(1, drags);
        _game.Run(2);
        Assert.False(carousel.Snap);
        // After the snap the middle cell has distance 0. Its neighbour lies one cell width, 400,
        // further on, and 400 over half of the 1000 wide view gives 0.8.
        Assert.Equal(0, cells.Distances[carousel.Middle], 0.01f);
        Assert.Equal(0.8f, cells.Distances[carousel.Middle + 1], 0.01f);
        _game.Click("carousel");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_scroll_bar_shows_while_its_list_moves()
    {
        var list = new SceneObject("list", UI.uiRoot.Object);
        list.Rect.SetSize(new Vector2(300, 300));
        ScrollView view = list.Add<ScrollView>();
        view.Content = new SceneObject("content", list).Rect;
        view.Content.SetSize(new Vector2(300, 900));
        Image bar = new SceneObject("bar", UI.uiRoot.Object).Add<Image>();
        _game.Run(0.1);
        bar.Object.Add<KRTFadingScrollbar>(b => (b.targetScrollingArea, b.targetImage) = (view, bar));
        _game.Run(0.1);
        Assert.Equal(0, bar.Tint.A);
        // The bar starts transparent, so only this movement can make it opaque. The check after
        // 0.4 falls while it is shown, the one after 2 more when it has faded again.
        view.Position = new Vector2(0, 0.5f);
        _game.Run(0.4);
        Assert.Equal(1, bar.Tint.A);
        _game.Run(2);
        Assert.Equal(0, bar.Tint.A);
    }

    [Fact]
    public void A_scroll_area_follows_its_target()
    {
        RectTransform target = new SceneObject("target", UI.uiRoot.Object).Rect, area = new SceneObject("area", UI.uiRoot.Object).Rect;
        area.Object.Add<KRTScrollArea>(a => a.targetRectTransform = target);
        target.SetSize(new Vector2(300, 200));
        target.AnchoredPosition = new Vector2(50, 70);
        _game.Run(0.1);
        Assert.Equal(0, Vector3.Distance(target.Position, area.Position), 0.01f);
        // A second change, after the area has already matched once, shows that it keeps following
        // and does not just copy the target at the start.
        target.SetSize(new Vector2(100, 900));
        _game.Run(0.1);
        Assert.Equal(target.Size, area.Size);
    }

    private sealed class Cells : KRTICarouselScrollerDelegate
    {
        public Dictionary<int, float> Distances { get; } = [];

        public int GetNumberOfCells() => 12;

        public float GetCellViewSize(int argDataIndex) => 400;

        public SceneObject GetCellView(int argDataIndex) => new("cell " + argDataIndex, UI.uiRoot.Object);

        /// <summary>
        /// Each call overwrites the entry of its data index, so the dictionary holds the latest
        /// distance of a cell and not a history.
        /// </summary>
        public void DecorateCellView(
            KRTCarouselScroller argScroller, SceneObject argCell, float argDistance, int argDataIndex, int argCellIndex) =>
            Distances[argDataIndex] = argDistance;
    }
}
