namespace KRT.UserDataRights;

/// <summary>The final view after all data was deleted. Its button quits the program, because there is nothing to return to.</summary>
public class KRTUserDataRightsRevokedController : KRTUserDataRightsView<KRTUserDataRightsRevokedElements>
{
    public override void ViewWillBeShown() => ForEachLayout(static e => e.closeButton.Clicked.Set(Window.Close));

    public void SetTitleText(string text) => ForEachLayout(e => e.titleText.Text = text);

    public void SetMainText(string text) => ForEachLayout(e => e.mainText.Text = text);
}
