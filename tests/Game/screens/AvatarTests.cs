using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class AvatarTests
{
    [Fact]
    public void The_carousel_turns_by_clicks_at_its_sides_and_keeps_its_place_when_the_window_turns()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        HintTests.StartTable(game);
        List<KRTAvatarDefinition> avatars = ((WendrelCustomizationOptions)GameLogic.gameInstance!.playCustomizationOptions!).GetAvatars();
        int chosen = -1;
        var selector = KRTUIManager.instance.InstantiateMultiLayoutUI<KRTAvatarSelectorControllerV2>(Content.Load<Template>("screens/avatar-carousel")!)!;
        selector.LoadWithAvatarDefinitions(avatars);
        selector.SetData(0);
        selector.SetOnDoneButtonPressed(id => chosen = id);
        selector.SetOnBackButtonPressed(() => KRTUIManager.instance.DismissView(selector));
        KRTUIManager.instance.ShowView(selector);
        game.Run(0.6);
        game.Click("doneButton");
        Assert.Equal(avatars[0].UniqueId, chosen);

        Turn(-0.45f);
        game.Click("doneButton");
        Assert.Equal(avatars[^1].UniqueId, chosen);
        Turn(0);
        Turn(0.45f);
        Turn(0.45f);
        game.Click("doneButton");
        Assert.Equal(avatars[1].UniqueId, chosen);

        game.Resize(900, 1400);
        game.Run(0.5);
        chosen = -1;
        game.Click("doneButton");
        Assert.Equal(avatars[1].UniqueId, chosen);
        game.Drag("carousel", new Vector2(-180, 0), 1);
        game.Run(1);
        game.Click("doneButton");
        Assert.Equal(avatars[2].UniqueId, chosen);
        game.Click("backButton");
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.WillAnyViewBeShowing());
        Assert.Empty(game.Errors);

        void Turn(float share)
        {
            RectTransform carousel = selector.currentlyDisplayedElement.carousel.Rect;
            Vector3 place = carousel.ToWorld(new Vector3(carousel.Area.Center, 0) + new Vector3(carousel.Width * share, 0, 0));
            game.ClickAt(Window.ToScreen(new Vector2(place.X, place.Y)));
            game.Run(0.8);
        }
    }
}
