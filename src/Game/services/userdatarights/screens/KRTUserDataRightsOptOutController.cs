using KRT.Ads;

namespace KRT.UserDataRights;

/// <summary>The CCPA view in which the user opts out of the sale of their data.</summary>
public class KRTUserDataRightsOptOutController : KRTUserDataRightsView<KRTUserDataRightsOptOutElements>
{
    private bool initiallyOptedOut, currentlyOptedOut;

    public override void ViewWillBeShown()
    {
        initiallyOptedOut = currentlyOptedOut = KRTUserDataRightsFlags.CCPA_HasUserOptedOut();
        ForEachLayout(e => e.Init(OnOptOutStatusChanged, Dismiss, currentlyOptedOut));
    }

    public void OnOptOutStatusChanged()
    {
        currentlyOptedOut = !currentlyOptedOut;
        ForEachLayout(e => e.HandleOptOutStatus(currentlyOptedOut));
    }

    /// <summary>Saves and reports the choice only if it changed.</summary>
    public override void Dismiss()
    {
        if (currentlyOptedOut != initiallyOptedOut)
        {
            if (currentlyOptedOut)
                KRTUserDataRightsFlags.CCPA_UserOptOut();
            else
                KRTUserDataRightsFlags.CCPA_UserOptIn();
            KRTAdManager.instance.SetCCPAOptOutStatus(currentlyOptedOut);
            KRTUserDataRightsManager.instance?.OnCaliforniaRightsSettingChanged();
        }
        base.Dismiss();
    }
}
