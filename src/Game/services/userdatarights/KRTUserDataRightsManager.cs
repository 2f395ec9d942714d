using System.Text.Json;
using KRT.Common;
using KRT.Core;
using KRT.Localization;
using KRT.Networking;
using KRT.UI;

namespace KRT.UserDataRights;

/// <summary>
/// The manager of user data rights (GDPR and CCPA), which sends the user's requests to the data service. It is dormant, because no service
/// holds this game's data: the scene has no such manager, and every caller checks for null.
/// </summary>
public partial class KRTUserDataRightsManager : KRTSingletonManagerBehaviour<KRTUserDataRightsManager>
{
    public const string GDPR_CONFIRM_EVENT_COLUMN = "gdpr_declinefirst";

    private const string CLAIM_CODE_KEY = "PortabilityRequestClaimCode", REQUEST_TIME_KEY = "PortabilityRequestDateTime";
    private const int REQUEST_VALID_DAYS = 365;

    private readonly List<UserDataIdentifier> userDataIdentifiers = [];
    private bool canCollectUserIdentifiers;
    private UserDataServiceAction? userDataServiceAction;

    /// <summary>The service's URLs per platform. The status URLs take the claim code as {0}.</summary>
    public KRTPlatformStrings GDPRBaseURL = new(), versionURL = new(), consentURL = new(), portabilityURL = new(),
        portabilityStatusURL = new(), publicPortabilityStatusURL = new(), revokeURL = new();

    public string portabilityRequestClaimCode { get; private set; } = "";

    public DateTime portabilityRequestDateTime { get; private set; }

    private static KRTUIManager UI => KRTUIManager.instance;

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        portabilityRequestClaimCode = argReader.GetString(CLAIM_CODE_KEY, "");
        portabilityRequestDateTime = argReader.GetDateTime(REQUEST_TIME_KEY, DateTime.MinValue);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(CLAIM_CODE_KEY, portabilityRequestClaimCode);
        argWriter.SetDateTime(REQUEST_TIME_KEY, portabilityRequestDateTime);
    }

    /// <summary>User identifiers may be collected only after a successful sign-in.</summary>
    public void UserAuthenticatedFromSocialManager(bool succeeded)
    {
        if (!succeeded)
            return;
        canCollectUserIdentifiers = true;
        if (KRTUserDataRightsFlags.HasUserConsented() && !KRTUserDataRightsFlags.CCPA_HasUserConsentBeenAcknowledged())
            MakeGDPRServiceAPICallWithAppToken(() => GiveGDPRConsent(null), showProgress: false);
    }

    public bool HasValidPortabilityRequest() => portabilityRequestClaimCode.Length > 0 &&
        (KRTDateTime.Now - portabilityRequestDateTime).TotalDays <= REQUEST_VALID_DAYS;

    public virtual IReadOnlyList<UserDataIdentifier> GetAllUserDataIdentifiers()
    {
        userDataIdentifiers.Clear();
        if (!canCollectUserIdentifiers || KRTAnalyticsManager.instance is not { } analytics)
            return userDataIdentifiers;
        Add(analytics.advertisingID, "GAID");
        Add(KRTUtil.GetAndroidID(), "GID");
        KRTGameManagerBase game = KRTGameManagerBase.instance;
        if (game.PlayerHasValidAlias())
            Add(game.GetPlayerAlias(), "GNN");
        return userDataIdentifiers;

        void Add(string value, string type)
        {
            if (value.Length > 0)
                userDataIdentifiers.Add(new UserDataIdentifier(value, type));
        }
    }

    public void ShowProcessError() => UI.ShowMessageBox(UI.CreateMessageBox()
        .SetTitle(KRTLocalization.Get(LocKey.KRT.GDPR_ERROR_HEADER))
        .SetMainText(KRTLocalization.Get(LocKey.KRT.GDPR_ERROR_BODY))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue)
        .SetButton2Active(false));

    /// <summary>Stores the action as the current service action and runs it.</summary>
    private void MakeGDPRServiceAPICallWithAppToken(Action action, bool showProgress = true)
    {
        uint indicator = showProgress ? UI.StartLoading(null, 0, argCancelable: false) : 0;
        userDataServiceAction = new UserDataServiceAction(
            action, showProcessError: showProgress, showLoadingIndicator: showProgress, indicator);
        action();
    }

    /// <summary>
    /// Sends the current service action's request and stops its loading indicator after the response. The callback gets null if there are
    /// no user identifiers.
    /// </summary>
    private void MakeGDPRServerAPICall(KRTRESTMethod method, string request, Action<KRTRESTResponse?> onResponse)
    {
        // Captured now, because the response callback may start the next service action.
        UserDataServiceAction? step = userDataServiceAction;
        if (GetAllUserDataIdentifiers() is not { Count: > 0 } identifiers)
        {
            Finish(null);
            return;
        }
        KRTNetworkingManager.ExecuteAsyncBrackenloftRESTRequest(method, GDPRBaseURL.platformValue, request, Finish,
        [
            new("application/json", JsonSerializer.Serialize(new UserDataIdentifiers(identifiers)), KRTParameterType.UploadData),
            new("c", KRTUtil.GetCountryCode(useLocaleOnly: true), KRTParameterType.QueryString),
            new("r", "GDPR", KRTParameterType.QueryString),
        ]);

        void Finish(KRTRESTResponse? response)
        {
            onResponse(response);
            if (step is { showLoadingIndicator: true })
                UI.StopLoading(step.loadingIndicatorID);
        }
    }

    /// <summary>Checks that the service is reachable, then runs the callback.</summary>
    private void StartGDPRServiceFlow(Action next)
    {
        uint indicator = UI.StartLoading(null, 0, argCancelable: false);
        if (!KRTUtil.IsInternetAvailable())
        {
            ShowProcessError();
            UI.StopLoading(indicator);
            return;
        }
        KRTNetworkingManager.ExecuteAsyncRESTRequest(KRTRESTMethod.GET, GDPRBaseURL.platformValue, versionURL.platformValue, response =>
        {
            if (IsOK(response))
                next();
            else
                ShowProcessError();
            UI.StopLoading(indicator);
        }, (KRTRESTParameter[]?)null);
    }

    /// <summary>Sends the user's consent, which the service requires before any other request.</summary>
    private void GiveGDPRConsent(Action? next) => MakeGDPRServerAPICall(KRTRESTMethod.POST, consentURL.platformValue, response =>
    {
        if (IsOK(response))
        {
            if (!KRTUserDataRightsFlags.HasUserConsentBeenAcknowledged())
                ReportConsent();
            KRTUserDataRightsFlags.UserConsentAcknowledged();
            next?.Invoke();
        }
        else if (userDataServiceAction is { showProcessError: true })
        {
            ShowProcessError();
        }
    });

    private static void ReportConsent()
    {
        if (KRTUserDataRightsFlags.currentUserDataRightsDesignation == KRTUserDataRightsFlags.UserDataRightsDesignation.CCPA)
        {
            KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, KRTAnalyticsKeys.CCPAConfirm);
            return;
        }
        KRTAnalyticsManager.instance?.LogEvent(
            AnalyticsServices.FlurryAndTD, "gdpr_confirm", GDPR_CONFIRM_EVENT_COLUMN,
            KRTUserDataRightsConsentHandler.didShowInitialRevokePopup ? "yes" : "no");
    }

    private static bool IsOK(KRTRESTResponse? response) => response is { statusCode: KRTHttpStatusCode.OK };
}
