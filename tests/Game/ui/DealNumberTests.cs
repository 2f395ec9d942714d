/*
 * Deals a numbered game and checks where its number stands for each hand and window shape, as
 * fractions of the root's size.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class DealNumberTests
{
    [Theory]
    [InlineData("1600x1000", KRTHandedness.Right, 0.85f, 1)]
    [InlineData("1600x1000", KRTHandedness.Left, 0, 0.15f)]
    [InlineData("900x1400", KRTHandedness.Right, 0.45f, 0.55f)]
    public void The_number_stands_at_the_lower_edge(string window, KRTHandedness hand, float leftmost, float rightmost)
    {
        using GameTest game = GameFixture.StartAtTable($"--screen {window}@96");
        WendrelUIManager ui = WendrelUIManager.gameInstance!;
        GameManager.AsGM!.gameSettings.handedness.value = hand;
        GameLogic.gameInstance.DealNumberedDeal(1234);
        game.Run(4);
        ui.SetToolbarShowing(!Window.IsPortrait);
        game.Run(1);
        Label label = ui.gameNumberText!.currentlyDisplayedElement.label;
        Vector3 middle = ui.uiRoot.ToLocal(label.Transform.ToWorld(new Vector3(label.Ink.Center, 0)));
        // Local positions count from the middle, so adding 0.5 moves the range to 0 to 1. In a
        // root 1600 wide, 640 right of the middle gives 0.9.
        Assert.InRange(middle.X / ui.uiRoot.Width + 0.5f, leftmost, rightmost);
        Assert.InRange(middle.Y / ui.uiRoot.Height + 0.5f, 0.01f, 0.06f);
    }
}
