using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>One layout of the view shown after all data was deleted.</summary>
public class KRTUserDataRightsRevokedElements : KRTMultiLayoutElementBase
{
    public Label titleText = null!, mainText = null!;
    public KRTTextButton closeButton = null!;
}
