namespace KRT.UserDataRights;

/// <summary>The last word, when everything is deleted. Its button ends the program: there is nothing left to go back to.</summary>
public class KRTUserDataRightsRevokedController : KRTUserDataRightsView<KRTUserDataRightsRevokedElements>
{
    public override void ViewWillBeShown() => ForEachLayout(static e => e.closeButton.Clicked.Set(Window.Close));

    public void SetTitleText(string text) => ForEachLayout(e => e.titleText.Text = text);

    public void SetMainText(string text) => ForEachLayout(e => e.mainText.Text = text);
}
