using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of the opt-out.</summary>
public class KRTUserDataRightsOptOutElements : KRTMultiLayoutElementBase
{
    public Button optOutButton = null!;
    public Image optOutFill = null!;
    public KRTTextButton doneButton = null!;

    public void Init(Action change, Action done, bool isOptedOut)
    {
        optOutButton.Clicked.Set(change);
        doneButton.Clicked.Set(done);
        HandleOptOutStatus(isOptedOut);
    }

    public void HandleOptOutStatus(bool isOptedOut) => optOutFill.Object.Active = isOptedOut;
}
