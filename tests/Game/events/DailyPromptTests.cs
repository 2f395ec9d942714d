/*
 * Checks when the game draws players to the daily challenge: the invitation after three wins, the
 * offer of reminders, the question inside the game, the badge in the play menu and the campaign
 * messages. Tests start at ten o'clock, on 2 March 2026 by default, and let days go by with Pass,
 * which moves the clock and then runs the game so that it takes notice. AttemptToShow tells
 * whether a prompt came up; Accept then presses its second button, and WaitForChallenge waits for
 * today's deal.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using KRT.Ads;
using KRT.Common;
using KRT.UI;
using Campaign = KRT.Common.KRTDailyChallengeCampaignStatus;

namespace Wendrel.Tests;

/// <summary>What leads players to the daily challenges, and how seldom it does.</summary>
public class DailyPromptTests
{
    private static KRTDailyChallengesManager Daily => KRTDailyChallengesManager.instance;

    private static KRTUIManager UI => KRTUIManager.instance;

    [Fact]
    public void Three_wins_bring_an_invitation_once_a_week_until_a_challenge_is_dealt()
    {
        using GameTest game = Start();
        GameManager manager = GameManager.AsGM!;
        for (int wins = 0; wins < 3; wins++)
        {
            // Refused after 0, 1 and 2 wins; after the third the box comes up by itself.
            Assert.False(manager.AttemptToShowDailyChallengeIntroPrompt());
            UI.DismissAllViewsImmediately();
            GameLogic.gameInstance.DealGame(WendrelDeal.CreateRandomDeal(5), isReplay: false);
            game.Run(5);
            UI.DismissAllViewsImmediately();
            GameFixture.Win(game);
        }
        game.Run(2);
        Assert.IsType<KRTMessageBoxController>(UI.GetTopmostUI());
        game.Click("button1");
        // Six days after the refusal is too soon; the seventh brings the invitation back.
        Pass(game, days: 6);
        Assert.False(manager.AttemptToShowDailyChallengeIntroPrompt());
        Pass(game, days: 1);
        // Otherwise the day's first deal would announce the weekly event.
        manager.BeginNewDay();

        GameFixture.BeginWeeklyEvents(new KRTDictionaryStorage());
        // An open popup must not hold the invitation back, and accepting has to clear both from
        // the table.
        UI.ShowWeeklyEventsPopup();
        Assert.True(manager.AttemptToShowDailyChallengeIntroPrompt());
        Accept(game);
        WaitForChallenge(game);
        Assert.False(UI.IsViewDisplayed());
        // Eight days would be enough for another invitation, but the dealt challenge has put an
        // end to them.
        Pass(game, days: 8);
        Assert.False(manager.AttemptToShowDailyChallengeIntroPrompt());
    }

    [Theory]
    [InlineData(false, new[] { 0, 7, 14 })]
    [InlineData(true, new[] { 0 })]
    public void Reminders_are_offered_three_times_a_week_apart_or_until_they_are_taken(bool accepts, int[] expectedDays)
    {
        using GameTest game = Start();
        List<int> days = [];
        // 23 days reach past day 21, where a fourth offer would fall, so the list proves the limit
        // of three.
        for (int day = 0; day < 23; day++)
        {
            bool isAsked = Daily.notificationPrompt.AttemptToShow();
            if (isAsked)
            {
                days.Add(day);
                game.Run(1);
                game.Click(accepts ? "button2" : "button1");
            }
            Pass(game, days: 1);
        }
        Assert.Equal(expectedDays, days);
        Assert.Equal(accepts, Daily.notificationsEnabled);
    }

    /// <summary>
    /// One day after the start it is 10:00 on 3 March, with that evening's reminder still ahead.
    /// 1.45 days are 34.8 hours, which makes it 20:48 and too late.
    /// </summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(false, 1, false)]
    [InlineData(true, 1.45, false)] // After eight in the evening.
    [InlineData(true, 4, false)] // No reminder is due on the fourth day.
    public void Who_plays_before_the_reminder_comes_is_asked_once(bool wantsReminders, double daysLater, bool isAsked)
    {
        using GameTest game = Start();
        if (wantsReminders)
            Daily.EnableNotifications(null, onlyEnableIfPermissionGranted: true);
        Pass(game, daysLater);
        Assert.Equal(isAsked, Daily.inGameReminder.AttemptToShow());
        if (!isAsked)
            return;
        Assert.False(Daily.inGameReminder.ShouldShow());
        Accept(game);
        WaitForChallenge(game);
    }

    [Fact]
    public void A_week_without_a_challenge_badges_the_play_menu_three_times_in_all()
    {
        using GameTest game = Start();
        // The badge is missing after 6 days and there after 7. Dealing a challenge starts the
        // count anew, and the fourth week shows that the badge has been used up.
        for (int week = 1; week <= 4; week++)
        {
            Pass(game, days: 6);
            Assert.False(IsBadged());
            Pass(game, days: 1);
            Assert.Equal(week <= 3, IsBadged());
            UI.DealCurrentDailyChallenge(0);
            WaitForChallenge(game);
            // An ordinary deal takes the challenge's place, so none is on the table while the next
            // week passes.
            GameLogic.gameInstance.DealGame(WendrelDeal.CreateRandomDeal(5), isReplay: false);
            game.Run(5);
        }

        bool IsBadged()
        {
            UI.DismissAllViewsImmediately();
            UI.ShowPlayMenu();
            game.Run(1);
            // A missing badge counts as not badged, and so does one whose parent is hidden.
            bool isBadged = GameTest.Find("dailyChallengeButton")!.Below<KRTBadge>() is { Object.ActiveInTree: true };
            UI.DismissAllViewsImmediately();
            return isBadged;
        }
    }

    /// <summary>
    /// The campaign lasts from 10 to 20 March with 3 days' notice: upcoming from the 7th, ending on
    /// the 20th, over on the 21st.
    /// </summary>
    [Theory]
    [InlineData(6, Campaign.Inactive, null, 2)]
    [InlineData(7, Campaign.Upcoming, "Soon", 2)]
    [InlineData(10, Campaign.Active, "Now", 4)]
    [InlineData(20, Campaign.Ending, "Last day", 4)]
    [InlineData(21, Campaign.Inactive, null, 2)]
    public void A_campaign_announces_each_phase_once_and_opens_months_by_a_trusted_clock(int day, Campaign phase, string? title, int months)
    {
        using GameTest game = Start($"2026-03-{day:00}");
        // The parameters must be in place before DoFirstUpdate, which works out the phase from
        // them.
        ProviderOf(KRTAdManager.instance) = new Parameters(new()
        {
            ["DCC_EventID"] = "spring",
            ["DCC_StartDate"] = "3/10/2026",
            ["DCC_EndDate"] = "3/20/2026",
            ["DCC_PriorDays"] = "3",
            ["DCC_NumberOfMonthsAvailable"] = "4",
            ["DCC_TitlePrior"] = "Soon",
            ["DCC_TitleDuring"] = "Now",
            ["DCC_TitleEnding"] = "Last day",
        });
        KRTDailyChallengeCampaign campaign = Daily.dailyChallengeCampaign;
        campaign.DoFirstUpdate();
        Assert.Equal((phase, title is not null), (campaign.currentCampaignStatus, campaign.ShouldShowCampaignMessage()));
        // The extra months need a server time request that succeeded. Until then the count stays
        // at 2, even in the middle of the campaign.
        Assert.Equal(2, Daily.numViewableMonths);
        KRTServerTimeManager.instance.lastRequestSucceeded = true;
        Assert.Equal(months, Daily.numViewableMonths);
        if (title is null)
            return;

        campaign.ShowCampaignMessage();
        game.Run(1);
        Assert.Equal((title, phase != Campaign.Upcoming), (GameTest.Text("titleText"), GameTest.Sees("button2")));
        var save = new KRTDictionaryStorage();
        campaign.SaveMyData(save);
        // A new object that loads the save stands for a restart, and must know that this phase was
        // announced.
        var restarted = new KRTDailyChallengeCampaign();
        restarted.LoadMyData(save);
        restarted.DoFirstUpdate();
        Assert.False(restarted.ShouldShowCampaignMessage());
    }

    private static GameTest Start(string date = "2026-03-02")
    {
        GameTest game = GameFixture.WaitForTable(GameTest.Start($"--now {date}T10:00"));
        // Its message box would get in the way.
        GameManager.AsGM!.tapMovePrompt?.Complete();
        return game;
    }

    private static void Pass(GameTest game, double days)
    {
        game.Machine.Clock.Skew += TimeSpan.FromDays(days);
        game.Run(1);
    }

    private static void Accept(GameTest game)
    {
        game.Run(1);
        game.Click("button2");
    }

    /// <summary>
    /// Today follows the moved clock, so a challenge left from an earlier day does not end the
    /// wait.
    /// </summary>
    private static void WaitForChallenge(GameTest game) => game.RunUntil(static () =>
        GameLogic.gameInstance is { currDeal: { type: KRTDealBase.Type.Daily } deal, gameState: KRTGameLogic.State.Normal } &&
        deal.date == KRTDateTime.Today, 15);

    /// <summary>
    /// Returns a reference to the manager's field, so assigning to the call replaces the provider.
    /// The name must match the field exactly; a mismatch shows only at run time.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "adParamsProvider")]
    private static extern ref KRTAdParamsProvider? ProviderOf(KRTAdManager manager);

    /// <summary>
    /// A key that is not in the dictionary gives the caller's default. GetBool and GetArray do not
    /// look there at all, and GetInt throws on text that is no number.
    /// </summary>
    private sealed class Parameters(Dictionary<string, string> values) : KRTAdParamsProvider
    {
        public override string GetString(string key, string defaultValue) => values.GetValueOrDefault(key, defaultValue);

        public override int GetInt(string key, int defaultValue) =>
            values.TryGetValue(key, out string? text) ? int.Parse(text, CultureInfo.InvariantCulture) : defaultValue;

        public override bool GetBool(string key, bool defaultValue) => defaultValue;

        public override string[]? GetArray(string key) => null;
    }
}
