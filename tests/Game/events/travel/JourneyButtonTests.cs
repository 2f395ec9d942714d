/*
 * Checks when a special event may speak up: its button holds back its message while a view is
 * open, and a start of the game shows one window instead of two. The second test needs two runs,
 * in which the first leaves a won game and some counted deals for the second to go on from.
 */
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The special event's button shows its message by itself, once, and only while no view is open.</summary>
public class JourneyButtonTests
{
    [Fact]
    public void The_button_tells_of_a_new_journey_once_the_table_is_free()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 900x1400@96");
        KRTUIManager ui = KRTUIManager.instance;
        // The menu is opened before the event begins, so the message falls due while a view is in
        // the way.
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
    }

    [Fact]
    public void A_start_brings_one_box_and_the_next_deal_the_other()
    {
        using GameTest first = GameFixture.WaitForTable(GameTest.Start("--now 2025-12-26T10:00"));
        GameFixture.Win(first);
        // Counts deals for the tap prompt without playing them.
        for (int i = 0; i < 4; i++)
            GameManager.AsGM!.tapMovePrompt!.TrackGameDealt();
        first.Close();

        // The table is dealt anew, on the first day of a special event.
        using GameTest game = GameTest.Start("--now 2026-01-09T10:00", first);
        game.RunUntil(
            static () => GameManager.AsGM is { isInitialized: true } && !KRT.Loading.KRTLoadingScreenController.isCoveringGame, 30);
        game.Run(1);
        KRTUIManager ui = KRTUIManager.instance;
        // Single also proves that no message box has come up beside the event's window; that one
        // has to wait for the next deal.
        Assert.IsType<KRTSpecialEventsController>(Assert.Single(ui.displayedViews));
        ui.EnqueueToast(KRTToastManager.ToastType.DealInfo, new KRTToastConfig("First", ToastImages.None, 2));
        ui.DismissAllViewsImmediately();
        game.Run(1);
        Assert.True(GameTest.Sees("buttonMessageContainer"));

        GameLogic.gameInstance.DealGame(WendrelDeal.CreateRandomDeal(5), isReplay: false);
        game.Run(1);
        Assert.IsType<KRTMessageBoxController>(Assert.Single(ui.displayedViews));
    }
}
