/*
 * Checks that a header bar still sliding in when the window is resized ends at its proper resting
 * place.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class ToggleableContainerTests
{
    [Fact]
    public void A_bar_that_slides_in_while_the_window_grows_ends_at_its_edge()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1224x765@96");
        KRTToggleableContainer bar = KRTUIManager.instance.uiRoot.Object.Below<KRTHeaderElements>()!.headerToggleContainer;
        Vector2 shown = bar.Rect.AnchoredPosition;
        bar.toggleAnimationDuration = 1;
        bar.SetVisibility(argShow: false, argAnimate: false);
        bar.SetVisibility(argShow: true, argAnimate: true);
        // No time has run since the slide began, so the resize meets it at its very start. The
        // long duration of 1 keeps it from ending early.
        game.Resize(1440, 900);
        game.Run(1);
        Assert.Equal(shown.Y, bar.Rect.AnchoredPosition.Y, 0.5f);
    }
}
