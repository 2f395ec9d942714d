using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The button beside the table speaks up by itself, once, and only to a free table.</summary>
public class JourneyButtonTests
{
    [Fact]
    public void The_button_tells_of_a_new_journey_once_the_table_is_free()
    {
        using GameTest game = TableButtonsTests.StartAtTable("--screen 900x1400@96");
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowPlayMenu();
        game.Run(1);
        KRTSpecialEventsManager journeys = KRTSpecialEventsManager.instance;
        journeys.eventList[0].SetEventSchedule(KRT.Common.KRTDateTime.Today, 3);
        journeys.CheckForActiveEvent();
        game.Run(1);
        Assert.False(GameTest.Sees("buttonMessageContainer"));

        ui.DismissPlayMenu();
        game.Run(2);
        Assert.True(GameTest.Sees("buttonMessageContainer"));
        game.Run(9);
        Assert.False(GameTest.Sees("buttonMessageContainer"));
        Assert.Empty(game.Errors);
    }
}
