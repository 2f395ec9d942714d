/*
 * Checks that a link inside a message box's text turns the pointer into a hand and runs its action
 * when clicked, while plain words beside it do not.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class TextLinkTests
{
    [Fact]
    public void The_pointer_is_a_hand_over_a_link_and_not_over_the_words_around_it()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        int opened = 0;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox().SetMainText("Please read <link=\"terms\">this</link> to the end.")
            .EnableTouchOnTextLinks(new Dictionary<string, Action> { ["terms"] = () => opened++ }));
        game.Run(1);
        Label text = EngineTest.Find("mainText")!.Below<Label>()!;
        // Twelve characters stand on either side of the link, so the centre of the label falls on
        // the linked word. The point 80 to the left falls on plain text.
        Vector3 world = text.Rect.ToWorld(new Vector3(text.Rect.Area.Center, 0));
        Vector2 middle = Window.ToScreen(new Vector2(world.X, world.Y));
        game.PointTo(middle);
        Assert.True(game.Machine.Window.ShowsHand);
        game.ClickAt(middle);
        Assert.Equal(1, opened);
        game.PointTo(middle - new Vector2(80, 0));
        Assert.False(game.Machine.Window.ShowsHand);
    }
}
