/*
 * Tests single prompts apart from their queue: the days of the rating, the hours of the dark mode
 * offer, and the way from that offer to its setting. The first two create prompt objects of their
 * own while a game runs; the last uses the one that belongs to the game manager.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class PromptTests
{
    [Fact]
    public void The_rating_is_asked_for_on_its_days_and_again_after_a_year()
    {
        using GameTest game = GameFixture.StartAtTable("");
        DateTime start = KRTDateTime.Now;
        var rater = new KRTAppRater("Wendrel");
        rater.SetupWithListOfPromptDays(3, 365, [3, 7, 14]);
        rater.Reset(start);
        List<int> days = [];
        for (int day = 0; day < 400; day++)
        {
            // The extra minute puts each try just past a whole number of days.
            if (rater.Show(start.AddDays(day).AddMinutes(1)))
                days.Add(day);
        }
        // The second round counts from the last prompt plus a year: 14 + 365 = 379, and 379 plus
        // 3, 7 and 14 gives 382, 386 and 393.
        Assert.Equal([3, 7, 14, 382, 386, 393], days);
    }

    [Theory]
    [InlineData("05:59", true)]
    [InlineData("06:00", false)]
    [InlineData("19:59", false)]
    [InlineData("20:00", true)]
    public void Dark_mode_is_offered_by_night_and_the_way_back_by_day(string time, bool isNight)
    {
        using GameTest game = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T" + time));
        var offer = new KRTDarkModePrompt();
        // The refusal to a new user must not use up the offer, since the same object has to make
        // it on the next line by night. The third call finds it spent.
        Assert.False(offer.AttemptToShowDarkModeMessageBox(isDarkModeAvailable: true, isExistingUser: false));
        Assert.Equal(isNight, offer.AttemptToShowDarkModeMessageBox(isDarkModeAvailable: true, isExistingUser: true));
        Assert.False(offer.AttemptToShowDarkModeMessageBox(isDarkModeAvailable: true, isExistingUser: true));
        Assert.Equal(!isNight, new KRTDisableDarkModePrompt()
            .AttemptShowDisableDarkModeMessageBox(isDarkModeAvailable: true, hasShownDarkModePrompt: true, isDarkModeEnabled: true));
    }

    [Fact]
    public void The_offer_of_dark_mode_leads_to_its_setting()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameManager.AsGM!.darkModePrompt.ShowDarkModeMessageBox();
        game.Run(1);
        game.Click("button2");
        game.Run(1);
        Assert.True(KRTUIManager.instance.IsViewDisplayed(KRTUIManager.instance.settingsMenu!));
        // The dot is the badge that leads the eye to the setting after the second button was
        // chosen.
        Assert.Equal("•", KRTUIManager.instance.settingsMenu!.Object.Below<KRTBadge>()!.textComponent.Text);
    }
}
