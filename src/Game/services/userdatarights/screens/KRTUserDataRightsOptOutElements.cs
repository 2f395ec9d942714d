/*
 * Shows the opt-out choice and passes clicks to the controller, which owns the state. A click does
 * not change the fill here: the controller flips its value and calls HandleOptOutStatus on every
 * layout, which keeps them alike. Done leads to the controller's Dismiss, where the choice is
 * saved.
 */
using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of the opt-out view.</summary>
public class KRTUserDataRightsOptOutElements : KRTMultiLayoutElementBase
{
    private Action? _onChange, _onDone;

    public Button optOutButton = null!;
    public Image optOutFill = null!;
    public KRTTextButton doneButton = null!;

    public void Init(Action change, Action done, bool isOptedOut)
    {
        (_onChange, _onDone) = (change, done);
        optOutButton.Clicked.Set(OnOptOutClicked);
        doneButton.Clicked.Set(OnDoneButtonClicked);
        HandleOptOutStatus(isOptedOut);
    }

    public void HandleOptOutStatus(bool isOptedOut) => optOutFill.Object.Active = isOptedOut;

    public void OnOptOutClicked() => _onChange?.Invoke();

    public void OnDoneButtonClicked() => _onDone?.Invoke();
}
