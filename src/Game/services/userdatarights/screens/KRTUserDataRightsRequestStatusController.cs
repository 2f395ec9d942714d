namespace KRT.UserDataRights;

/// <summary>The view that shows the status of a portability request.</summary>
public class KRTUserDataRightsRequestStatusController : KRTUserDataRightsView<KRTUserDataRightsRequestStatusElements>
{
    public override void ViewWillBeShown() => ForEachLayout(e => e.SetButtonActions(Dismiss));

    public void SetStatusText(string text) => ForEachLayout(e => e.statusText.Text = text);

    public void SetClaimCode(string code) => ForEachLayout(e => e.claimCodeText.Text = code);
}
