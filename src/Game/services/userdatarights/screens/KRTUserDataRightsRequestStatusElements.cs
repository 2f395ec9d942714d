/*
 * Shows the status and claim code that the controller writes into the labels, and wires the two
 * buttons in SetButtonActions. Done runs the given action, while the URL button goes straight to
 * the manager and does nothing if there is none.
 */
using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of the request status view.</summary>
public class KRTUserDataRightsRequestStatusElements : KRTMultiLayoutElementBase
{
    private Action? _onDone;

    public Label statusText = null!, claimCodeText = null!;
    public KRTTextButton urlButton = null!, doneButton = null!;

    public void SetButtonActions(Action done)
    {
        _onDone = done;
        urlButton.Clicked.Set(OnURLButtonClicked);
        doneButton.Clicked.Set(OnDoneButtonClicked);
    }

    public void OnURLButtonClicked() => KRTUserDataRightsManager.instance?.GoToPortabilityResultsWebSite();

    public void OnDoneButtonClicked() => _onDone?.Invoke();
}
