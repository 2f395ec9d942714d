using KRT.Common;
using KRT.Loading;
using KRT.SpecialEvents;
using KRT.UI;
using KRT.WeeklyEvents;

namespace Wendrel.Tests;

/// <summary>Brings a <see cref="GameTest"/> into the situations that many tests begin with.</summary>
internal static class GameFixture
{
    public static KRTWeeklyEventsData WeeklyEvents { get; } = WendrelWeeklyEvents.Load();

    /// <summary>A fresh installation on a fixed Monday, with its first deal on the table and no view open.</summary>
    public static GameTest StartAtTable(string options) => WaitForTable(GameTest.Start(options + " --now 2026-03-02T10:00"));

    /// <summary>Runs a game that has just started until its cards are dealt, and dismisses all views.</summary>
    public static GameTest WaitForTable(GameTest game)
    {
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame, 30);
        game.RunUntil(static () => GameLogic.gameInstance is { gameState: KRTGameLogic.State.Normal }, 10);
        // The first game of all begins with the help.
        game.Run(3);
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.Run(0.2);
        return game;
    }

    /// <summary>Deals a fixed game without quick play and lays stacks like <see cref="TableFixture"/>; "|" separates stacks.</summary>
    public static GameLogic StartTable(GameTest game, params string[] piles)
    {
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame);
        GameLogic logic = GameLogic.gameInstance!;
        GameManager.AsGM!.gameSettings.quickPlayEnabled = false;
        logic.DealGame(WendrelDeal.CreateRandomDeal(1), isReplay: false);
        logic.FinishDealAnimationImmediately();
        // The first game of all begins with the help.
        game.Run(2);
        KRTUIManager.instance.DismissAllViewsImmediately();
        if (piles.Length > 0)
        {
            TableFixture.Lay(logic, piles.SelectMany(static line => line.Split('|')).ToArray());
            logic.playfield.PositionAllCards();
        }
        game.Run(0.1);
        return logic;
    }

    /// <summary>A fresh installation in a multiplayer match whose countdown has ended.</summary>
    public static GameTest StartRace()
    {
        GameTest game = GameTest.Start("--screen 1600x1000@96");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true } && !KRTLoadingScreenController.isCoveringGame);
        game.Run(4);
        KRTUIManager.instance.DismissAllViewsImmediately();
        WendrelUIManager.gameInstance!.OnPlayMenuMultiplayerPressed();
        game.Run(1);
        game.Click("doneButton");
        game.RunUntil(static () => GameLogic.gameInstance.multiplayerReplayer is
        { currentMatchState: KRTMultiplayerGhostMatchReplayer.MultiplayerMatchState.PlayingMatch }, 15);
        return game;
    }

    /// <summary>The first special event is on, and only so many stops are left.</summary>
    public static GameTest StartOnJourney(string options, int stopsLeft)
    {
        GameTest game = StartAtTable(options);
        // Otherwise the gender picker opens at level 2.
        KRTProgressionManager.instance.SetTitleGenderSelected(KRTGender.Female);
        KRTSpecialEventData journey = KRTSpecialEventsManager.instance.eventList[0];
        journey.SetEventSchedule(KRTDateTime.Today, 3);
        journey.NewEventPopupShown();
        journey.hasShownFirstMessage = true;
        journey.UpdateEventProgress(journey.GetEventProgressLeft() - stopsLeft);
        KRTSpecialEventsManager.instance.CheckForActiveEvent();
        game.Run(0.5);
        return game;
    }

    /// <summary>Adds the dormant manager of the weekly events to the running game.</summary>
    public static void BeginWeeklyEvents(KRTDictionaryStorage save)
    {
        KRTWeeklyEventsManager events = new SceneObject("WeeklyEvents")
            .Add<KRTWeeklyEventsManager>(static m => m.weeklyEventsData = WeeklyEvents);
        events.LoadMyData(save);
        events.DoFirstUpdate();
    }

    /// <summary>Wins the current deal with one move and waits for the results.</summary>
    public static void Win(GameTest game)
    {
        GameLogic logic = GameLogic.gameInstance!;
        TableFixture.LayAlmostWon(logic);
        logic.HandleMoveMade(TableFixture.Move(0, TableFixture.Foundation + 3));
        WaitForResults(game);
    }

    /// <summary>Runs the winning sequences until the results show, clicking through a level-up and the gender picker.</summary>
    public static void WaitForResults(GameTest game)
    {
        while (true)
        {
            KRTUIManager ui = KRTUIManager.instance;
            game.RunUntil(
                () => ui.IsResultsUIShowing() || ui.IsShowingUI<KRTLevelUpController>() || ui.IsShowingUI<KRTGenderPickerController>(), 60);
            game.Run(1);
            if (ui.IsResultsUIShowing())
                return;
            game.Click(ui.IsShowingUI<KRTLevelUpController>() ? "doneButton" : "buttonFemale");
        }
    }
}
