/*
 * Checks how the settings menu gives way to its sub-screens and returns when they close. The
 * constructor opens the settings and lets them finish sliding in, so each test begins with them on
 * screen. The tests then open another view, close it or reverse it in mid-slide, and compare the
 * manager's displayed views with what should remain.
 */
using KRT.UI;

namespace Wendrel.Tests;

public sealed class SettingsSubScreenTests : IDisposable
{
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");

    public SettingsSubScreenTests()
    {
        UI.ShowSettingsMenu();
        _game.Run(0.5);
    }

    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("dark mode", true)]
    [InlineData("photo", true)]
    [InlineData("back", true)]
    [InlineData("all views", false)]
    public void The_settings_come_back_however_the_picker_closes(string exit, bool comeBack)
    {
        KRTCustomizePickerController picker = UI.ShowThemesPickerMenu(
            KRTCustomizePickerController.CustomizationPage.BasicCustomization, KRTCustomizePickerController.CustomizationType.CardBack)!;
        _game.Run(0.5);
        // The picker takes the place of the settings and does not lie on top of them, so it is the
        // only displayed view.
        Assert.Equal([picker], UI.displayedViews);
        Action close = exit switch
        {
            "dark mode" => () => picker.OnDarkModeSettingChanged(argIsOn: true, argDismiss: true),
            "photo" => picker.OnCustomImagePicked,
            "back" => () => _game.Press(Key.Escape),
            _ => UI.DismissAllViewsImmediately,
        };
        // Three of the exits close just the picker, which brings the settings back. Dismissing all
        // views must not do so, and the list ends empty.
        close();
        _game.Run(0.5);
        Assert.Equal(comeBack ? [UI.settingsMenu!] : [], UI.displayedViews);
    }

    [Theory]
    [InlineData("leaderboards")]
    [InlineData("statistics")]
    [InlineData("scoring")]
    public void A_sub_screen_and_the_settings_can_change_places_while_they_still_slide(string screen)
    {
        Action open = screen switch
        {
            "leaderboards" => UI.ShowLocalLeaderboardsSettings,
            "statistics" => UI.ShowStatisticsMenu,
            _ => UI.ShowScoringOptionMenu,
        };
        open();
        // Runs of 0.05 are too short for a slide to end, so going back and opening again both hit
        // views that are still moving. Only the last run is long enough to settle.
        _game.Run(0.05);
        UI.GetTopDisplayedView()!.HandleBackButtonPressed();
        _game.Run(0.05);
        Assert.Same(UI.settingsMenu, UI.GetTopDisplayedView());
        open();
        _game.Run(0.5);
        Assert.NotSame(UI.settingsMenu, Assert.Single(UI.displayedViews));
    }

    [Fact]
    public void A_badge_leaves_the_hidden_layouts_too()
    {
        UI.AddBadgeToSettingsEntry("DarkMode");
        // Adding the badge twice must not leave a second one behind after the dismissal. The
        // search below includes inactive objects, since layouts that are not displayed carry rows
        // too.
        UI.AddBadgeToSettingsEntry("DarkMode");
        UI.DismissSettingsMenu(argMovingToNewScreen: false);
        _game.Run(0.5);
        Assert.DoesNotContain(
            UI.settingsMenu!.Object.AllBelow<KRTListViewEntryViewToggleLink>(inactive: true),
            static row => row.Object.Below<KRTBadge>(inactive: true) is not null);
    }
}
