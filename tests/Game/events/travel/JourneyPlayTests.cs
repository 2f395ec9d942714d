/*
 * Plays games during a special event and follows what a win sets off: progress, the map on the
 * results screen, the souvenir and the plan for the next event. GameFixture.StartOnJourney begins
 * a given number of stops before the goal, and GameFixture.Win finishes the current game. Popups
 * and animations take time, so the tests run the game on until the expected view is on top. The
 * other tests disturb this path with a changed clock, a new window shape, the back key or a
 * switched-off setting.
 */
using KRT.Common;
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>Won games lead from stop to stop, and the goal gives something to take home.</summary>
public class JourneyPlayTests
{
    private static KRTSpecialEventsManager Journeys => KRTSpecialEventsManager.instance;

    /// <summary>
    /// Null while no view or one of another kind is on top, so it can be polled in RunUntil until
    /// the popup appears.
    /// </summary>
    private static KRTSpecialEventsController? Popup => KRTUIManager.instance.GetTopmostUI() as KRTSpecialEventsController;

    [Theory]
    [InlineData("--screen 1600x1000@96")]
    [InlineData("--screen 900x1400@96")]
    public void Every_win_leads_one_stop_on_until_the_souvenir_is_found(string options)
    {
        using GameTest game = GameFixture.StartOnJourney(options, stopsLeft: 2);
        KRTSpecialEventData journey = Journeys.activeEvent!;
        game.Click("specialEventsPlayfieldButton");
        game.Run(1);
        Assert.Equal(journey.eventDefinition!.eventName.Get(), GameTest.Text("titleText"));
        game.Click("buttonOne");
        game.Run(1);

        GameFixture.Win(game);
        Assert.Equal(1, journey.GetEventProgressLeft());
        // The traveller is on his way: only then may the player go on.
        Assert.False(Topmost<KRTResultsController>().currentlyDisplayedElement.buttonTwo.Interactable);
        // The same button that was locked above can be clicked after this wait, once the map has
        // finished moving.
        game.Run(3);
        Assert.Equal("1 to go", GameTest.Text("mapMilesText"));
        game.Click("buttonTwo");
        // Waits until the new game is really in play, because winning needs a table that is dealt
        // and accepts moves.
        game.RunUntil(static () => GameLogic.gameInstance is { IsGameInProgress: true, gameState: KRTGameLogic.State.Normal }, 10);

        int cardBack = 101;
        // The card back is the souvenir of this event. It is checked before and after the last
        // win, so the win must be what unlocked it.
        Assert.False(GameLogic.gameInstance.playCustomizationOptions!.GetCardBackForId(cardBack)!.IsActive);
        GameFixture.Win(game);
        // The traveller waits for whoever reads something else first.
        if (KRTUIManager.instance.GetTopmostUI() is KRTMessageBoxController box)
            KRTUIManager.instance.DismissView(box);
        game.RunUntil(static () => Popup is { popUpType: KRTSpecialEventsController.SpecialEventsPopUpType.Souvenir }, 10);
        Assert.True(GameLogic.gameInstance.playCustomizationOptions.GetCardBackForId(cardBack)!.IsActive);
        game.Run(1);
        Popup!.currentlyDisplayedElement.buttonOne.Click();
        // The next special event is planned at once, and the player hears of it.
        game.RunUntil(static () => Popup is { popUpType: KRTSpecialEventsController.SpecialEventsPopUpType.NextEvent }, 5);
        game.Run(1);
        Popup!.currentlyDisplayedElement.buttonTwo.Click();
        game.RunUntil(static () => Popup is { popUpType: KRTSpecialEventsController.SpecialEventsPopUpType.NextEventInfo }, 5);
        // The second button of the popup about the next event is what turned the notifications on.
        Assert.True(Journeys.specialEventsNotificationsEnabled);
        game.Run(1);
        Popup!.currentlyDisplayedElement.buttonOne.Click();
        game.Run(1);
        // The popups lay over the results, which must be there again when the last one is closed.
        Assert.True(KRTUIManager.instance.IsResultsUIShowing());
    }

    [Theory]
    [InlineData("--screen 1600x1000@96", 0, "New journey: Lake Country")]
    [InlineData("--screen 900x1400@96", 2, "Lake Country ends today")]
    public void A_game_counts_when_it_was_dealt_or_won_while_the_journey_was_on(string options, int day, string message)
    {
        using GameTest game = GameFixture.StartAtTable(options);
        KRTSpecialEventData journey = Journeys.eventList[0];
        // Adding the distance from now to the target makes the clock show exactly the target: the
        // first day for 0, the third and last for 2.
        game.Machine.Clock.Skew += journey.eventStartDate.AddDays(day) - KRTDateTime.Now;
        game.Step();
        // This game was dealt before the event began and is won while it runs, which is enough to
        // count.
        GameFixture.Win(game);
        Assert.Equal(1, journey.eventProgress);
        // The celebration would cut its message off.
        Assert.False(journey.hasShownFirstMessage);

        GameLogic.gameInstance.DealNewRandomGame();
        game.Run(2);
        // The message sits in the playfield, so views lying over it are closed first.
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.RunUntil(static () => GameTest.Sees("buttonMessageContainer"), 5);
        Assert.Equal(message, GameTest.Text("buttonMessageContainer"));

        // Now the other way round: the game was dealt during the event and is won at the moment it
        // ends. It counts as well, so progress goes from 1 to 2.
        game.Machine.Clock.Skew += journey.eventEndDate - KRTDateTime.Now;
        game.Step();
        KRTUIManager.instance.DismissAllViewsImmediately();
        GameFixture.Win(game);
        Assert.Equal(2, journey.eventProgress);
    }

    [Fact]
    public void Another_window_shape_ends_the_way_and_still_gives_the_souvenir()
    {
        using GameTest game = GameFixture.StartOnJourney("--screen 1600x1000@96", stopsLeft: 1);
        GameFixture.Win(game);
        // Turns the window from wide to tall right after the win, while the traveller is still on
        // the way to the goal.
        game.Resize(900, 1400);
        game.RunUntil(static () => Popup is { popUpType: KRTSpecialEventsController.SpecialEventsPopUpType.Souvenir }, 5);
        game.Run(1);
        KRTUIManager.instance.DismissAllViewsImmediately();
        // Nothing is asserted after this. Running on once the views are gone only has to pass
        // without an exception.
        game.Run(3);
    }

    [Fact]
    public void The_back_key_leaves_the_results_during_the_map_animation_and_the_souvenir_is_not_lost()
    {
        using GameTest game = GameFixture.StartOnJourney("--screen 1600x1000@96", stopsLeft: 1);
        KRTSpecialEventData journey = Journeys.activeEvent!;
        GameFixture.Win(game);
        KRTResultsController results = Topmost<KRTResultsController>();
        Assert.False(results.currentlyDisplayedElement.buttonOne.Interactable);
        // The button is still locked by the animation, but the back key must work all the same.
        results.HandleBackButtonPressed();
        game.Run(3);
        Assert.False(KRTUIManager.instance.IsResultsUIShowing());
        // Either the souvenir popup has come up by itself, or it is still pending and can be shown
        // on request. In both cases the player gets it.
        Assert.True(Popup is not null || Journeys.AttemptToShowSouvenirPopup(journey));
    }

    [Fact]
    public void Who_wants_no_journeys_is_left_in_peace_but_still_travels()
    {
        using GameTest game = GameFixture.StartOnJourney("", stopsLeft: 5);
        GameManager.AsGM!.gameSettings.specialEventsEnabled = false;
        // The setting alone does not touch a table already on screen; the toolbar has to be
        // brought up to date.
        GameLogic.gameInstance.UpdateSpecialEventToolbar();
        Assert.False(GameTest.Sees("specialEventsPlayfieldButton"));
        GameFixture.Win(game);
        Assert.False(GameTest.Sees("specialEventsMapText"));
        // The win is counted without being shown: five stops left become four.
        Assert.Equal(4, Journeys.activeEvent!.GetEventProgressLeft());
    }

    /// <summary>
    /// A direct cast, so a view of another type on top fails here with an InvalidCastException and
    /// not later at some member.
    /// </summary>
    private static T Topmost<T>() where T : class => (T)KRTUIManager.instance.GetTopmostUI()!;
}
