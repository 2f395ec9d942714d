/*
 * Measures list menus on phone and desktop screens, checking the title's height in both
 * orientations and the indent of rows below a header.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class ListMenuTests
{
    [Theory]
    [InlineData("--screen 1080x2340@420", 400, 500)]
    [InlineData("--screen 2340x1080@420", 500, 400)]
    [InlineData("--screen 1600x1000@96", 190, 190)]
    public void On_phones_the_title_has_room_for_one_more_button(string options, float height, float heightWhenTurned)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTUIManager ui = KRTUIManager.instance;
        KRTListViewController menu = ui.CreateAndShowSettingsMenu("Title", [new KRTListViewEntryModelLink { name = "Row" }], null);
        Check(height);
        game.Resize(Window.Height, Window.Width);
        Check(heightWhenTurned);
        // Resizing once more after the menu is destroyed shows that nothing left behind reacts to
        // the turn with an error.
        menu.Object.Destroy();
        game.Resize(Window.Height, Window.Width);
        Assert.Empty(game.Errors);

        void Check(float expected)
        {
            game.Run(0.5);
            // The displayed element is fetched anew for each check, since a turn may bring up
            // another layout.
            KRTListViewElements shown = menu.currentlyDisplayedElement;
            Assert.Equal(expected, shown.headerArea.Height, 1f);
            // The list gets exactly what the title leaves: 810 of 1000 under a title of 190.
            Assert.Equal(shown.presentationTarget!.Object.Rect.Height - expected, shown.scrollArea.Height, 1f);
        }
    }

    [Theory]
    [InlineData("--screen 1080x2340@420", 50)]
    [InlineData("--screen 1600x1000@96", 25)]
    public void Rows_below_a_header_are_indented_once(string options, float indent)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTListViewController menu = KRTUIManager.instance.CreateAndShowSettingsMenu(
            "Title", [new KRTListViewEntryModelLink(), new KRTListViewEntryModelHeader(), new KRTListViewEntryModelLink()], null);
        // Another refresh must not add the indent again. Rows 0 and 2 are both links, so their
        // difference is the header's effect alone.
        menu.Refresh();
        float[] pads = [.. menu.currentlyDisplayedElement.entryViews.Select(static row => row.Object.Below<Row>()!.Pad.X)];
        Assert.Equal(indent, pads[2] - pads[0]);
    }
}
