using KRT.Common;
using KRT.Extensions;
using KRT.UI;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel.Tests;

public class LooksTests
{
    private const int WOOD = 2, BROKEN = 99;

    [Fact]
    public void A_look_is_tried_on_before_it_lies_on_the_table()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTGameLogic logic = KRTGameLogic.instance!;
        KRTBackgroundDefinition before = logic.CurrentBackground!;
        KRTCustomizePickerController picker = Open(game, Type.Backgrounds);
        Assert.Equal(before, picker.pendingBackground);

        Choose(game, picker, WOOD);
        game.Click("cancelButton");
        game.Run(1);
        Assert.Equal(before, logic.CurrentBackground);

        Choose(game, picker, WOOD);
        game.Click("setButton");
        game.Run(2);
        Assert.Equal(WOOD, logic.CurrentBackground!.UniqueId);
        Assert.False(KRTUIManager.instance!.IsViewDisplayed());
        game.Close();

        using var next = GameTest.Start("", game);
        next.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.Equal(WOOD, KRTGameLogic.instance!.CurrentBackground!.UniqueId);
    }

    [Theory]
    [InlineData(WOOD, 0)]
    [InlineData(0, 1)]
    [InlineData(BROKEN, 0)]
    public void The_previewer_stays_until_the_table_has_been_repainted(int background, int cardBack)
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUIManager ui = KRTUIManager.instance;
        KRTGameLogic logic = KRTGameLogic.instance;
        logic.playCustomizationOptions!.AddDynamicBackgrounds([new BrokenBackground()]);
        ui.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.Background, background, logic.CurrentCardFace!.UniqueId, cardBack);
        game.Run(1);
        GameManager.AsGM!.baseSettings.isDarkModeEnabled = true;
        Engine.Host.UsesPaintWorkers = true;
        using ManualResetEventSlim mayPaint = new();
        for (int i = 0; i <= Environment.ProcessorCount; i++)
            PaintWorkers.Start(() => mayPaint.Wait(TimeSpan.FromSeconds(60)));
        game.Click("setButton");
        game.Run(2);
        Assert.True(ui.IsShowingUI<KRTCustomizePreviewController>() && ui.loadingIndicator!.IsLoading && Theme.Dark);

        mayPaint.Set();
        game.RunUntil(
            () =>
            {
                Thread.Sleep(5);
                return !ui.IsViewDisplayed();
            }, 60);
        Assert.False(Theme.Dark);
        if (background == BROKEN)
            game.ExpectError("Xml");
    }

    [Theory]
    [InlineData(Type.Backgrounds, 1280, 800)]
    [InlineData(Type.CardBack, 1280, 800)]
    [InlineData(Type.CardBack, 1920, 1080)]
    public void A_cell_that_is_scrolled_to_lies_whole_within_the_list(Type type, int width, int height)
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Resize(width, height);
        game.Run(1);
        KRTCustomizePickerController picker = Open(game, type);
        ScrollView list = picker.currentlyDisplayedElement.scrollRect;
        KRTCustomizeItem[] hidden =
            [.. list.Object.AllBelow<KRTCustomizeItem>().Where(cell => cell.Model is not null && !Shows(cell, 0.01))];
        picker.ScrollToItemWithId(hidden[0].Model!.UniqueId);
        game.Run(1);
        Assert.True(Shows(hidden[0], 0.99));

        bool Shows(KRTCustomizeItem cell, double share) =>
            list.Rect.GetWorldRect().Intersection(cell.Rect.GetWorldRect()).Height >= share * cell.Rect.GetWorldRect().Height;
    }

    [Fact]
    public void Each_tab_begins_with_what_lies_on_the_table()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCustomizePickerController picker = Open(game, Type.Backgrounds);
        foreach (Type type in (ReadOnlySpan<Type>)[Type.CardFace, Type.CardBack, Type.Backgrounds])
        {
            picker.OnTabChanged(picker.GetCustomizationTypesForPage(Page.BasicCustomization).IndexOf(type));
            game.Run(0.5);
            Assert.Equal(type, picker.currentType);
            KRTResourceDefinition? current = type switch
            {
                Type.CardFace => KRTGameLogic.instance!.CurrentCardFace,
                Type.CardBack => KRTGameLogic.instance!.CurrentCardBack,
                _ => KRTGameLogic.instance!.CurrentBackground,
            };
            Assert.Equal(current, picker.GetPendingCustomizationForType(type));
            Assert.True(GameTest.Sees("frame"));
        }
    }

    [Fact]
    public void A_click_anywhere_on_a_row_of_faces_chooses_it()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCustomizePickerController picker = Open(game, Type.CardFace);
        KRTCustomizeRowItem row = picker.Object.AllBelow<KRTCustomizeRowItem>()[1];
        game.ClickAt(Window.ToScreen(row.Transform.Position.AsVector2()));
        game.Run(1);
        var previewer = Assert.IsType<KRTCustomizePreviewController>(KRTUIManager.instance!.GetTopmostUI());
        Assert.Equal(KRTCustomizePreviewController.PreviewType.CardFace, previewer.currentMode);
        Assert.Equal("Large", picker.pendingCardFace!.name);
    }

    [Fact]
    public void Two_faces_side_by_side_stand_further_apart_than_their_cards()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        KRTCustomizePickerController picker = Open(game, Type.CardFace);
        Rect[] cards = [.. picker.Object.AllBelow<KRTCustomizeItem>().Take(6).Select(static c => c.Rect.GetWorldRect())];
        Assert.Equal(cards[0].Y, cards[5].Y);
        Assert.True(cards[5].X - cards[4].Right > 2 * (cards[4].X - cards[3].Right));
    }

    private static KRTCustomizePickerController Open(GameTest game, Type type)
    {
        KRTCustomizePickerController picker = KRTUIManager.instance!.ShowThemesPickerMenu(Page.BasicCustomization, type)!;
        game.Run(1);
        return picker;
    }

    private static void Choose(GameTest game, KRTCustomizePickerController picker, int id)
    {
        KRTCustomizeItem item = picker.Object.AllBelow<KRTCustomizeItem>().First(i => i.Model?.UniqueId == id);
        game.ClickAt(Window.ToScreen(item.Transform.Position.AsVector2()));
        game.Run(1);
    }

    [Fact]
    public void Boxes_about_new_cards_lead_to_them()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        ui.ShowNewCardFacePopup(GameLogic.gameInstance.playCustomizationOptions!.GetCardFaceForId(21)!);
        game.Run(1);
        game.Press(Key.Escape);
        game.Run(0.5);
        game.Click("button2");
        game.Run(1);
        Assert.True(ui.IsShowingUI<KRTCustomizePreviewController>());
        ui.DismissAllViewsImmediately();

        ui.ShowLargeRankCardFaceNewFeaturePrompt();
        game.Run(1);
        game.Click("button2");
        game.Run(1);
        Assert.True(ui.IsShowingUI<KRTCustomizePickerController>());
    }

    private sealed class BrokenBackground : KRTBackgroundDefinition
    {
        public BrokenBackground() => UniqueId = BROKEN;

        // Its size can be read, but it cannot be painted.
        public override byte[] ReadPicture(string assetName) => "<svg width='9' height='9'>"u8.ToArray();
    }
}
