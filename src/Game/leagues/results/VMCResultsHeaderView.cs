/*
 * Switches between a default header and a leagues header, and reports arrow presses to whoever
 * called Populate. Populate must come before SetHeaderLabel, because the active state it sets on
 * the leagues content decides which label receives the text.
 */
using KRT.UI;
using VMC.Leagues;

namespace VMC;

/// <summary>The header of a game's results, which may have several pages.</summary>
public class VMCResultsHeaderView : Component
{
    private Action<bool>? _onSwitchPage;

    public SceneObject defaultHeaderContent = null!;
    public Label defaultHeaderLabel = null!;
    public VMCLeaguesResultsHeaderContentView leaguesHeaderContent = null!;
    public KRTTextButton? leftArrowButton;
    public KRTTextButton? rightArrowButton;

    public bool HasArrowButtons => leftArrowButton is not null && rightArrowButton is not null;

    /// <param name="argOnSwitchPage">Receives true for the left arrow and false for the right one.</param>
    public void Populate(Action<bool>? argOnSwitchPage)
    {
        _onSwitchPage = argOnSwitchPage;
        // The enabled check comes first, so the manager's instance is not touched when leagues are
        // off.
        bool isLeagues = VMCLeaguesManager.IsLeaguesEnabled() && VMCLeaguesManager.instance.IsCurrentDealLeaguesGame();
        defaultHeaderContent.Active = !isLeagues;
        leaguesHeaderContent.Object.Active = isLeagues;
        if (isLeagues)
            leaguesHeaderContent.Populate();
        // Starts in the state that follows a right press: the left arrow is visible and the right
        // one hidden.
        SetArrowButtonInteraction(argLeftPressed: false);
    }

    public void SetHeaderLabel(string argText)
    {
        // In a leagues game the main label holds the tier title, so this text goes to the line
        // below it.
        if (leaguesHeaderContent.Object.Active)
            leaguesHeaderContent.SetHeaderLabel(argText);
        else
            defaultHeaderLabel.Text = argText;
    }

    /// <summary>Shows only the arrow opposite to the one that was pressed.</summary>
    public void SetArrowButtonInteraction(bool argLeftPressed)
    {
        // The arrows work only as a pair; with one missing, the other is neither switched nor
        // wired up.
        if (!HasArrowButtons)
            return;
        leftArrowButton!.Object.Active = !argLeftPressed;
        rightArrowButton!.Object.Active = argLeftPressed;
    }

    /// <summary>
    /// Only forwards the press. The arrows change when SetArrowButtonInteraction is called
    /// separately.
    /// </summary>
    public void ControllerSwitchPage(bool argLeftPressed) => _onSwitchPage?.Invoke(argLeftPressed);

    protected override void OnCreate()
    {
        if (!HasArrowButtons)
            return;
        leftArrowButton!.Clicked.Add(() => ControllerSwitchPage(true));
        rightArrowButton!.Clicked.Add(() => ControllerSwitchPage(false));
    }
}
