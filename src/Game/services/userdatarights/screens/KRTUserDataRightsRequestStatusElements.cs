using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of a request's status.</summary>
public class KRTUserDataRightsRequestStatusElements : KRTMultiLayoutElementBase
{
    public Label statusText = null!, claimCodeText = null!;
    public KRTTextButton urlButton = null!, doneButton = null!;

    public void SetButtonActions(Action openPage, Action done)
    {
        urlButton.Clicked.Set(openPage);
        doneButton.Clicked.Set(done);
    }
}
