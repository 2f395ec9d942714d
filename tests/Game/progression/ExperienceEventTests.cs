/*
 * Checks how an experience event set by remote parameters is judged on a given day, and when its
 * message is due. Start builds a small game with a fixed clock and feeds the parameter manager a
 * made-up answer; the tests then make a KRTProgressionEvent and let DoFirstUpdate work from it.
 * Start therefore has to run first, and a save has to be loaded before DoFirstUpdate.
 */
using KRT.Ads;
using KRT.Common;
using KRT.Localization;
using Status = KRT.Common.KRTProgressionEventStatus;

namespace Wendrel.Tests;

/// <summary>Days with more experience are announced by the remote parameters: before, at the start, and at the end.</summary>
public class ExperienceEventTests
{
    /// <summary>
    /// The event runs from 10 to 12 March with one day of notice, so 9 March is Upcoming, and the
    /// last day counts as Ending, not as Active.
    /// </summary>
    [Theory]
    [InlineData("2026-03-08", Status.Inactive)]
    [InlineData("2026-03-09", Status.Upcoming)]
    [InlineData("2026-03-10", Status.Active)]
    [InlineData("2026-03-11", Status.Active)]
    [InlineData("2026-03-12", Status.Ending)]
    [InlineData("2026-03-13", Status.Inactive)]
    public void Each_day_has_its_message(string today, Status expected)
    {
        using EngineTest game = Start(today, "spring");
        var days = new KRTProgressionEvent();
        days.DoFirstUpdate();
        Assert.Equal(expected, days.currentEventStatus);
        Assert.Equal(expected != Status.Inactive, days.ShouldShowEventMessage());
        Assert.Equal(
            expected switch
            {
                Status.Upcoming => $"Every win earns 1.5× XP, starting {days.GetEventDateStartString()}.",
                Status.Active => "Every win earns 1.5× XP, starting now.",
                Status.Ending => "Every win earns 1.5× XP, but not for much longer.",
                _ => "",
            },
            days.GetEventMessageMainText(expected));
    }

    [Fact]
    public void What_was_told_is_not_told_again_until_there_is_another_event()
    {
        // The save names spring as told, so on the same day spring stays silent and summer speaks.
        // An empty ID gives no message although 10 March lies within the dates.
        var save = new KRTDictionaryStorage();
        save.SetString("CurrentProgressionEventID", "spring");
        Assert.False(IsTold("spring"));
        Assert.True(IsTold("summer"));
        Assert.False(IsTold(""));

        bool IsTold(string id)
        {
            using EngineTest game = Start("2026-03-10", id);
            var days = new KRTProgressionEvent();
            days.LoadMyData(save);
            days.DoFirstUpdate();
            return days.ShouldShowEventMessage();
        }
    }

    private static EngineTest Start(string today, string id)
    {
        EngineTest game = EngineTest.Start(static () => { }, $"--now {today}T10:00");
        KRTLocalization.SetLanguage("EN", save: false);
        var scene = new SceneObject("scene");
        scene.Add<KRTThreadManager>();
        scene.Add<KRTServerTimeManager>();
        KRTAdManager parameters = scene.Add<KRTAdManager>();
        // The same answer is given whichever .json is asked for. With three dollar signs only
        // {{{id}}} is filled in, and the closing }} stays plain text.
        Content.Register<string>([".json"], (_, _) => $$$"""
            {"Params":{"PE_EventID":"{{{id}}}","PE_StartDate":"3/10/2026","PE_EndDate":"3/12/2026",
              "PE_PriorDays":1,"PE_XPMultiplier":" 1.5 "}}
            """);
        parameters.InitializeAds(true);
        return game;
    }
}
