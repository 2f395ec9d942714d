/*
 * Checks the menu of winning animations in a running game: scrolling through its packs, previewing
 * a show on the table, and the step that presents a newly won show. Each test starts at a table
 * and then alternates calls or input with game.Run, since views and cards need time to change. The
 * managers are fetched after that start, as they belong to the running game.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class ShowCollectionTests
{
    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 1080x2340@420")]
    public void The_list_can_be_scrolled_to_every_pack(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTAnimationCollectionMenuElements shown = KRTUIManager.instance.ShowAnimationCollectionMenu()!.currentlyDisplayedElement;
        game.Run(1);
        KRTAnimationCollectionPackView[] packs = [.. shown.Object.AllBelow<KRTAnimationCollectionPackView>()];
        for (int i = 0; i < packs.Length; i++)
        {
            shown.SetScrollToPackIndex(i);
            game.Step();
            // The header is a point in the world, so it is converted to screen coordinates before
            // it is compared with the visible area of the list.
            Vector3 header = packs[i].packHeaderLabel.Transform.Position;
            Assert.True(shown.scrollRect.Rect.Contains(Window.ToScreen(new Vector2(header.X, header.Y))), $"Pack {i} is out of sight");
        }
    }

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 1080x2340@420")]
    public void A_show_that_the_player_has_plays_on_the_table_until_a_click_and_leaves_the_game_as_it_was(string options)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTUIManager ui = KRTUIManager.instance;
        GameLogic logic = GameLogic.gameInstance!;
        logic.winningAnimations!.RestoreAllAnimsUpToPack(1);
        Vector3[] places = Places();

        KRTAnimationCollectionMenuController menu = ui.ShowAnimationCollectionMenu()!;
        // While the menu is open, a second request returns null instead of another menu.
        Assert.Null(ui.ShowAnimationCollectionMenu());
        game.Run(1);
        KRTAnimationCollectionMenuElements shown = menu.currentlyDisplayedElement;
        shown.scrollRect.Position = Vector2.One;
        game.Run(0.2);
        game.Click("collectedButton");
        game.Run(1);
        // The menu is only faded out during the preview, not closed: the same two canvas groups
        // are back at 1 after the click further down.
        Assert.Equal((0, 0), (shown.packCollectionCanvasGroup.Alpha, menu.dimmerCanvasGroup.Alpha));
        Assert.False(ui.toolBar!.IsToolbarShowing());
        Assert.NotEqual(places, Places());

        // Beside the menu, where a click closes it at other times.
        game.ClickAt(new Vector2(20, 20));
        game.Run(1);
        Assert.Equal((1, 1), (shown.packCollectionCanvasGroup.Alpha, menu.dimmerCanvasGroup.Alpha));
        game.Press(Key.Escape);
        game.Run(1);
        ui.DismissAllViewsImmediately();
        game.Run(1);
        // The positions must match exactly, so a card that comes back slightly off its old place
        // fails.
        Assert.Equal(places, Places());
        Assert.All(logic.deck!.myCards, static card => Assert.True(card.GetVisibility()));
        Assert.True(ui.toolBar.IsToolbarShowing());
        Assert.Empty(game.Errors);

        // Each call takes a new snapshot in deck order, which lets two of them be compared card by
        // card.
        Vector3[] Places() => [.. logic.deck!.myCards.Select(static card => card.Transform.Position)];
    }

    [Fact]
    public void A_preview_takes_the_hint_off_the_table()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        GameLogic logic = GameLogic.gameInstance!;
        KRTAnimationCollectionMenuController menu = ui.ShowAnimationCollectionMenu()!;
        game.Run(1);
        logic.PerformHints();
        game.Run(0.3);
        Assert.True(ui.hintBanner!.Object.Active);

        // The hint is already showing when the preview starts, so the preview itself has to remove
        // it.
        menu.StartAnimationPreview(logic.winningAnimations!.winningAnimationPacks[0].Animations.First());
        game.Run(0.3);
        Assert.False(ui.hintBanner.Object.Active);
    }

    [Fact]
    public void A_new_show_is_presented_for_a_while_before_the_game_goes_on()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        GameLogic.gameInstance.winningAnimations!.HandleWinningAnimationPlayed("Star");
        int ended = 0;
        var step = new KRTCollectWinningAnimationSequence("Star");
        step.StartSequence(() => ended++);
        // The presentation is still up after 2 and has closed by itself after 5 in all, with a
        // single callback.
        game.Run(2);
        Assert.True(GameTest.Sees("collectedButton"));
        Assert.Equal(0, ended);
        game.Run(3);
        Assert.Equal(1, ended);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());

        step.StartSequence(() => ended++);
        game.Run(1);
        // Running on for 5, as long as the whole presentation took above, would reveal a callback
        // that was merely delayed. The count therefore has to stay at 1.
        step.CancelSequence(performCallback: false, immediate: true);
        game.Run(5);
        Assert.Equal(1, ended);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }
}
