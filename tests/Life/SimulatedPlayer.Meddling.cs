/*
 * Lets the simulated player disturb whatever is running, and gives it the means to recover. Meddle
 * runs random interruptions after random waits, and one of them, Leave, ends the visit by setting
 * _hasLeft. WaitForCards and ReturnToTable work the other way: through Persist they repeat an
 * attempt until the game is in the wanted state, and fail the test when that takes longer than
 * PatienceInSeconds. Views are answered with clicks and the Escape key, so one that cannot be
 * closed ends in such a failure.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

// How the player interrupts what is running, and finds the way back to the table.
internal sealed partial class SimulatedPlayer
{
    private const int PatienceInSeconds = 120;

    /// <summary>The buttons that answer a view. None of them skips a goal or picks a title.</summary>
    private static readonly string[] Answers =
        ["doneButton", "buttonFemale", "buttonOne", "buttonTwo", "button1", "button2", "closeButton"];

    private void Meddle(int times)
    {
        // Once the player has left, the game is closed or killed and must not be touched again.
        for (; times > 0 && !_hasLeft; times--)
        {
            double wait = Pick(0, 0.2, 0.7, 1.5, 4);
            _game.Run(wait);
            // Repeated entries raise the odds: of twelve, clicking the table and answering a view
            // take three each, and leaving takes one.
            Action interruption = Pick<Action>(
                ClickTable, ClickTable, ClickTable, AnswerView, AnswerView, AnswerView, PressEscape, DealAtOnce, Resize, MinimiseBriefly,
                FollowReminder, Leave);
            // Noted before the call, so that the diary names the interruption that fails.
            Note($"{wait} s, {interruption.Method.Name}");
            interruption();
        }
    }

    private void ClickTable() => _game.ClickAt(new Vector2(2, Window.Height / 3f));

    private void AnswerView() => ClickButtonOfView(Answers);

    private void PressEscape()
    {
        _game.Press(Key.Escape);
        // With no view open, the key minimises the window.
        if (!Window.IsFocused)
            _game.Restore();
    }

    private void DealAtOnce()
    {
        // A countdown is the only view that a deal may cut short here.
        if (UI.GetTopmostUI() is null or KRTCountdownView)
            Logic.DealNewRandomGame();
    }

    private void Resize()
    {
        var (width, height) = Pick((800, 600), (500, 800), (1100, 500));
        _game.Resize(width, height);
    }

    private void MinimiseBriefly() => Minimise(TimeSpan.FromSeconds(20));

    private void Minimise(TimeSpan time)
    {
        // The clock moves while the window is down, so the game finds the time gone when it comes
        // back. With a time of zero, only the minimising itself matters.
        _game.Minimise();
        _game.Machine.Clock.Skew += time;
        _game.Restore();
    }

    private void ClickButtonOfView(params string[] names)
    {
        // Finding no view or no fitting button is no error, for callers either try again or can do
        // without the click.
        if (UI.GetTopmostUI() is not { } view)
            return;
        List<Control> buttons = [.. view.Object.AllBelow<Control>().Where(button => button.IsUsable && names.Contains(button.Object.Name))];
        if (buttons.Count == 0)
            return;
        Control chosen = Pick(buttons);
        Note($"{view.Object.Name}/{chosen.Object.Name}");
        _game.ClickAt(PlaceOf(chosen.Transform));
    }

    /// <summary>Closes what is open until cards can be played, and deals when no game is coming.</summary>
    private void WaitForCards()
    {
        // The game is left alone while it deals or celebrates. DealOrdinaryGame returns to the
        // table by a Persist of its own, with its own time limit.
        Persist("The cards cannot be played.", Logic.CanCardsBeTouchedRightNow, () =>
        {
            if (UI.IsViewDisplayed() || Logic.IsGameBeingReplayed)
                GoBack();
            else if (!Logic.IsGameInProgress && !Logic.IsPlayingMultiplayerMatch && !Logic.IsDoingWinningSequence())
                DealOrdinaryGame();
        });
    }

    /// <summary>Sees celebrations out, gives up multiplayer matches, stops solutions and closes all views.</summary>
    private void ReturnToTable() => Persist("There is no way back to the table.", IsTableFree, () =>
    {
        // A race is given up only when its cards can be touched. In the last case nothing is open,
        // and two times out of three the player just waits.
        if (!UI.IsViewDisplayed() && Logic.IsPlayingMultiplayerMatch && Logic.CanCardsBeTouchedRightNow())
        {
            Note("give up the race");
            UI.ShowPlayMenu();
            _game.Run(0.6);
            ClickButtonOfView("button2");
        }
        else if (UI.IsViewDisplayed() || Logic.IsGameBeingReplayed)
        {
            GoBack();
        }
        else if (OneIn(3))
        {
            ClickTable();
        }
    });

    private void GoBack()
    {
        if (OneIn(3))
            AnswerView();
        else
            PressEscape();
    }

    private void Persist(string complaint, Func<bool> isDone, Action attempt)
    {
        // The state is tested before the first attempt, so nothing is done when it already holds.
        // The run after each attempt gives the game time to react.
        for (double end = _game.Machine.Clock.Seconds + PatienceInSeconds; !isDone(); _game.Run(0.6))
        {
            Assert.True(_game.Machine.Clock.Seconds < end, complaint);
            attempt();
        }
    }

    /// <summary>
    /// Having no view open is not enough: the toolbar must be active, the progression bar hidden,
    /// and no deal, special game or winning sequence under way.
    /// </summary>
    private static bool IsTableFree() =>
        !UI.IsViewDisplayed() && UI.IsToolbarButtonsActive() && UI.progressionBarController is not { visible: true } &&
        Logic is { IsSpecialGameDealt: false, gameState: not KRTGameLogic.State.Dealing } && !Logic.IsDoingWinningSequence();

    private static Vector2 PlaceOf(Transform target)
    {
        // A rectangle's position need not be its middle, so the centre of its area is taken to
        // world space instead.
        Vector3 middle = target is RectTransform rect ? rect.ToWorld(new Vector3(rect.Area.Center, 0)) : target.Position;
        return Window.ToScreen(new Vector2(middle.X, middle.Y));
    }
}
