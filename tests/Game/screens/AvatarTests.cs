/*
 * Turns the avatar carousels by clicks, drags, arrows and the mouse wheel, and checks which avatar
 * ends in the middle and which one the done button reports. A selector has a separate layout for
 * each shape of the window, so several tests resize it and expect the newly shown layout to take
 * over the choice. After each movement the game runs for a while, because a slide has to end
 * before its place is read.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class AvatarTests
{
    [Fact]
    public void The_carousel_turns_by_clicks_at_its_sides_and_keeps_its_place_when_the_window_turns()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameFixture.StartTable(game);
        List<KRTAvatarDefinition> avatars = ((WendrelCustomizationOptions)GameLogic.gameInstance.playCustomizationOptions!).GetAvatars();
        int chosen = -1;
        var selector = KRTUIManager.instance
            .InstantiateMultiLayoutUI<KRTAvatarSelectorControllerV2>(Content.Load<Template>("screens/avatar-carousel")!)!;
        selector.LoadWithAvatarDefinitions(avatars);
        selector.SetData(0);
        selector.SetOnDoneButtonPressed(id => chosen = id);
        selector.SetOnBackButtonPressed(() => KRTUIManager.instance.DismissView(selector));
        KRTUIManager.instance.ShowView(selector);
        game.Run(0.6);
        game.Click("doneButton");
        Assert.Equal(avatars[0].UniqueId, chosen);

        // A click on the left side of the first avatar goes round to the last.
        Turn(-0.45f);
        game.Click("doneButton");
        Assert.Equal(avatars[^1].UniqueId, chosen);
        // A click in the middle moves nothing. From the last avatar the two clicks on the right
        // then lead to index 0 and to index 1.
        Turn(0);
        Turn(0.45f);
        Turn(0.45f);
        game.Click("doneButton");
        Assert.Equal(avatars[1].UniqueId, chosen);

        game.Resize(900, 1400);
        game.Run(0.5);
        Assert.Equal(1, selector.currentlyDisplayedElement.carousel.Object.Get<CanvasGroup>()!.Alpha);
        // Cleared so that the next check cannot pass on the value from before the resize.
        chosen = -1;
        game.Click("doneButton");
        Assert.Equal(avatars[1].UniqueId, chosen);
        game.Drag("carousel", new Vector2(-180, 0), 1);
        game.Run(1);
        game.Click("doneButton");
        Assert.Equal(avatars[2].UniqueId, chosen);

        // Done in the middle of a slide ends it, on the avatar that is chosen.
        KRTAvatarSelectorElementsV2 shown = selector.currentlyDisplayedElement;
        // No step runs between the arrow and the done button, so the slide from 2 to 3 has only
        // begun when it is cut short.
        shown.OnMoveArrowTapped(KRTAvatarSelectorElementsV2.MoveDirection.Right);
        shown.doneButton.Click();
        Assert.Equal((avatars[3].UniqueId, 3, false), (chosen, shown.carousel.Middle, shown.IsMoving));

        // A jump with sound ticks once for each avatar on the way, and the layout that was hidden follows.
        game.Run(1);
        // Forgets the sounds made so far. The jump from 3 to 5 then has to add exactly two.
        game.Machine.Sound.Played.Clear();
        shown.JumpToDataIndex(5, argTweenTime: 1.5f, argPlaySound: true);
        game.Run(2);
        Assert.Equal(2, game.Machine.Sound.Played.Count);
        game.Resize(1280, 800);
        game.Run(0.5);
        Assert.Equal(5, selector.currentlyDisplayedElement.carousel.Middle);
        game.Click("backButton");
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.WillAnyViewBeShowing());
        Assert.Empty(game.Errors);

        // Clicks beside the middle of the carousel by a share of its width, where 0.5 would be the
        // very edge. With a width of 400, a share of -0.45 lands 180 units to the left.
        void Turn(float share)
        {
            RectTransform carousel = selector.currentlyDisplayedElement.carousel.Rect;
            Vector3 place = carousel.ToWorld(new Vector3(carousel.Area.Center, 0) + new Vector3(carousel.Width * share, 0, 0));
            game.ClickAt(Window.ToScreen(new Vector2(place.X, place.Y)));
            game.Run(0.8);
        }
    }

    [Fact]
    public void Done_takes_the_avatar_that_was_chosen_before_the_window_turned_back()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1280x800@96");
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        int stored = -1;
        KRTAvatarSelectorController selector = ui.ShowAvatarSelectorView(id => stored = id, null)!;
        game.Run(0.6);
        game.Resize(800, 1280);
        game.Run(0.5);
        game.Drag("multiplayerAvatarScroller", new Vector2(-300, 0), 1);
        game.Run(1);
        KRTCarouselScroller carousel = selector.currentlyDisplayedElement.multiplayerAvatarScroller;
        // How far the drag carries is not fixed, so the test reads where it ended and then clicks
        // the neighbour on the right.
        int dragged = carousel.Middle, chosen = dragged + 1;
        Assert.NotEqual(0, dragged);
        game.ClickAt(MiddleOf(carousel.Visible.Single(cell => cell.Index == chosen).Cell.Rect));
        game.Run(1);
        Assert.Equal(chosen, carousel.Middle);
        game.Resize(1280, 800);
        game.Run(0.5);
        Assert.Equal(chosen, selector.currentlyDisplayedElement.multiplayerAvatarScroller.Middle);
        game.Click("doneButton");
        Assert.Equal(chosen, stored);
    }

    /// <summary>
    /// The wheel adds up over frames: nine turns of -0.25 make -2.25, which is two whole notches,
    /// and the rest moves nothing. A sideways turn of 1 counts like a downward turn of -1.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 1, 1)]
    [InlineData(0, -0.25f, 9, 2)]
    [InlineData(1, 0, 2, 2)]
    public void Each_notch_of_the_wheel_puts_the_next_face_in_the_middle(float x, float y, int frames, int expected)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameFixture.StartTable(game);
        KRTUIManager ui = KRTUIManager.instance;
        var selector = ui.InstantiateMultiLayoutUI<KRTAvatarSelectorControllerV2>(Content.Load<Template>("screens/avatar-carousel")!)!;
        selector.LoadWithAvatarDefinitions(((WendrelCustomizationOptions)GameLogic.gameInstance.playCustomizationOptions!).GetAvatars());
        selector.SetData(0);
        ui.ShowView(selector);
        game.Run(0.6);
        KRTCarouselScroller carousel = selector.currentlyDisplayedElement.carousel;
        Vector2 middle = MiddleOf(carousel.Rect);
        game.PointTo(middle);
        for (int i = 0; i < frames; i++)
        {
            game.Machine.Window.Send(new WindowEvent(WindowEventKind.Wheel, middle, Wheel: new Vector2(x, y)));
            game.Step();
        }
        game.Run(1.5);
        Assert.Equal(expected, carousel.Middle);
        Assert.Equal(middle.X, MiddleOf(carousel.Visible.Single(cell => cell.Index == expected).Cell.Rect).X, 1f);
    }

    /// <summary>
    /// Goes from the rectangle's own space through the world to the screen, and drops the depth on
    /// the way.
    /// </summary>
    private static Vector2 MiddleOf(RectTransform rect) =>
        Window.ToScreen(rect.ToWorld(new Vector3(rect.Area.Center, 0)).AsVector4().AsVector2());
}
