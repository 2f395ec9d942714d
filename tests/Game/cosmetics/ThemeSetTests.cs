/*
 * Checks which set the premium theme selector picks first and how a chosen set reaches the table.
 * A set has one id for cloth, card face and card back, and its place in the selector is that id
 * minus 1000. Wear dresses the table before Open shows the selector, since the first choice
 * follows from what is worn. Open runs the game briefly and then insists that the selector is the
 * topmost view.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class ThemeSetTests
{
    [Theory]
    [InlineData(1002, 1001, 1002, 2)]
    [InlineData(1001, 1000, 0, 0)]
    [InlineData(0, 9, 0, 0)]
    public void The_set_that_covers_most_of_the_table_is_chosen_first(int cloth, int face, int back, int expected)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // With 1002, 1001 and 1002 worn, set 1002 covers two of three parts, so index 2 wins. A
        // tie between 1001 and 1000, or no part of a set, gives index 0.
        Wear(cloth, face, back);
        Assert.Equal(expected, Open(game).currSelectedThemeIndex);
    }

    [Fact]
    public void A_set_is_tried_on_and_lies_on_the_table_at_once()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // The settings menu lies beneath the selector, so the later check for no displayed view
        // covers both.
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        ui.ShowSettingsMenu();
        game.Run(1);
        KRTPremiumThemeSelectorController selector = Open(game);
        KRTCustomizationOptions options = KRTGameLogic.instance!.playCustomizationOptions!;
        Assert.All(Enumerable.Range(1000, selector.GetNumPremiumThemes()), id =>
            Assert.DoesNotContain(null, new KRTResourceDefinition?[]
            {
                options.GetBackgroundForId(id), options.GetCardFaceForId(id), options.GetCardBackForId(id),
            }));
        KRTTextButton[] sets = selector.currentlyDisplayedElement.themeButtons;
        game.ClickAt(Window.ToScreen(sets[4].Transform.Position.AsVector2()));
        game.Run(0.2);
        Assert.Equal([false, false, false, false, true, false], sets.Select(static s => s.Object.Below<Toggle>()!.On));

        // Cancelling a preview must lead back to the same selector, not to a new one.
        game.Click("previewButton");
        game.Run(1);
        game.Click("cancelButton");
        game.Run(1);
        Assert.Same(selector, ui.GetTopmostUI());
        game.Click("previewButton");
        game.Run(1);
        game.Click("setButton");
        game.Run(2);
        KRTGameLogic logic = KRTGameLogic.instance!;
        Assert.Equal((1004, 1004, 1004),
            (logic.CurrentBackground!.UniqueId, logic.CurrentCardFace!.UniqueId, logic.CurrentCardBack!.UniqueId));
        Assert.False(ui.IsViewDisplayed());
        Assert.Equal(4, Open(game).Object.AllBelow<KRTThemePicture>().FindIndex(static picture => picture.wornMark!.Active));
    }

    private static void Wear(int cloth, int face, int back)
    {
        KRTGameLogic logic = KRTGameLogic.instance!;
        KRTCustomizationOptions options = logic.playCustomizationOptions!;
        logic.ChangeBackground(options.GetBackgroundForId(cloth)!);
        logic.ChangeCardVisuals(options.GetCardFaceForId(face), options.GetCardBackForId(back), forceReload: false);
    }

    private static KRTPremiumThemeSelectorController Open(GameTest game)
    {
        KRTUIManager.instance!.CreateAndShowPremiumThemeSelector();
        game.Run(1);
        return Assert.IsType<KRTPremiumThemeSelectorController>(KRTUIManager.instance.GetTopmostUI());
    }
}
