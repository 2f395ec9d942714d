/*
 * Carries the user's data requests from the first popup to the service's answer. The portability
 * and deletion flows first check through StartGDPRServiceFlow that the service responds, and only
 * then show a screen. A confirmed request takes two service actions: the consent is sent first,
 * and its success callback starts the request proper. The claim code and time of a portability
 * request are kept, so that a later start asks for its status instead. Deleting and revoking share
 * one path and one service URL, and differ only in their texts.
 */
using System.Globalization;
using System.Text.Json;
using KRT.Common;
using KRT.Localization;
using KRT.Networking;
using KRT.UI;

namespace KRT.UserDataRights;

// The flows that a user can start: a copy of their data (portability), deleting it, revoking consent, and opting out.
public partial class KRTUserDataRightsManager
{
    /// <summary>Requests a copy of the user's data. If a valid request exists, its status is shown instead.</summary>
    public void StartPortabilityRequestFlow() => StartGDPRServiceFlow(() =>
    {
        // Valid means that a claim code is stored and the request is at most 365 days old. After
        // 365 days to the minute the status is still shown; after 366 days a new request is
        // offered.
        if (HasValidPortabilityRequest())
        {
            MakeGDPRServiceAPICallWithAppToken(AskPortabilityStatus);
            return;
        }
        KRTUserDataRightsConfirmationController screen = UI.CreateUserDataRightsConfirmationPopup();
        screen.SetTitleText(KRTLocalization.Get(LocKey.KRT.GDPR_SETTINGS_PORTABILITY));
        screen.SetMainText(KRTLocalization.Get(LocKey.KRT.GDPR_CONFIRMATION_PORTABILITY_BODY));
        screen.SetConfirmationCode(KRTLocalization.Get(LocKey.KRT.GDPR_CCPA_CONFIRMATION_PORTABILITY_CODE));
        screen.SetCopyConfirmButton(() =>
        {
            // The inner call gives the second request its own service action and loading
            // indicator. MakeGDPRServerAPICall captures the current action when it sends, so
            // without the inner call both responses would stop the first indicator and none would
            // cover the second request.
            MakeGDPRServiceAPICallWithAppToken(() => GiveGDPRConsent(() => MakeGDPRServiceAPICallWithAppToken(RequestPortability)));
            KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "gdpr_portability_submit");
        });
        UI.ShowView(screen);
    });

    /// <summary>
    /// The five arguments share one type, so the compiler does not notice a swap. The third one
    /// serves three times: as the title of the confirmation screen, as the label of its delete
    /// button, and as the title of the final screen.
    /// </summary>
    public void StartDeleteMyDataFlow() => StartDeletionFlow(new DeletionFlowTexts(
        LocKey.KRT.GDPR_RTBF_HEADER, LocKey.KRT.GDPR_RTBF_BODY, LocKey.KRT.GDPR_SETTINGS_RTBF,
        LocKey.KRT.GDPR_CONFIRMATION_RTBF_CODE, LocKey.KRT.GDPR_RTBF_FINAL_BODY));

    /// <summary>
    /// Revoking also ends in RequestDeletion, so it deletes the local game data just as the delete
    /// flow does.
    /// </summary>
    public void StartRevocationFlow() => StartDeletionFlow(new DeletionFlowTexts(
        LocKey.KRT.GDPR_SETTINGS_REVOKE_CONSENT_TITLE, LocKey.KRT.GDPR_REVOKE_WARNING_BODY, LocKey.KRT.GDPR_SETTINGS_REVOKE_CONSENT_TITLE,
        LocKey.KRT.GDPR_SETTINGS_REVOKE_CONSENT, LocKey.KRT.GDPR_REVOKED_FINAL_BODY));

    public void ShowCaliforniaRightsPopup() => UI.ShowView(UI.CreateUserDataRightsCaliforniaRightsPopup());

    /// <summary>Sends the changed choice to the service, without a loading indicator.</summary>
    public void OnCaliforniaRightsSettingChanged()
    {
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.Flurry, KRTAnalyticsKeys.CCPAStatusChange, "data_rights", "CCPAYesData");
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.TreasureData, KRTAnalyticsKeys.CCPAStatusChange);
        // The reset must come before the call. GiveGDPRConsent reports the consent only while it
        // is unacknowledged, and if sending fails, the cleared flag lets a later successful
        // sign-in send it again, provided that the terms are accepted.
        KRTUserDataRightsFlags.CCPA_ResetServerConsentAcknowledgement();
        // Without progress the error message is off too, so a failure stays silent. The box below
        // does not depend on the outcome.
        MakeGDPRServiceAPICallWithAppToken(() => GiveGDPRConsent(null), showProgress: false);
        UI.ShowMessageBox(UI.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.CCPA_CALIFORNIA_RIGHTS_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.CCPA_CALIFORNIA_NEXT_LAUNCH_BODY))
            .SetButton1(KRTLocalization.GetEnglishString(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2Active(false));
    }

    public void GoToPortabilityResultsWebSite()
    {
        // Only the code is checked, not its age, so the page also opens for a request older than
        // 365 days.
        if (portabilityRequestClaimCode.Length > 0)
            KRTUtil.OpenURL(WithClaimCode(publicPortabilityStatusURL));
    }

    /// <summary>
    /// The match is case-sensitive, and null or an unknown status counts as received: "Opened"
    /// gives in progress, but "opened" gives received.
    /// </summary>
    internal static LocKey.KRT GetStatusText(string? requestStatus) => requestStatus switch
    {
        "Completed" => LocKey.KRT.GDPR_PORTABILITY_STATUS_READY,
        "In Progress" or "Opened" => LocKey.KRT.GDPR_PORTABILITY_STATUS_IN_PROGRESS,
        _ => LocKey.KRT.GDPR_PORTABILITY_STATUS_RECEIVED,
    };

    /// <summary>The claim code comes from the service, so it is escaped to keep it from altering the URL.</summary>
    private string WithClaimCode(KRTPlatformStrings address) => string.Format(
        CultureInfo.InvariantCulture, address.platformValue, Uri.EscapeDataString(portabilityRequestClaimCode));

    private void RequestPortability() => MakeGDPRServerAPICall(KRTRESTMethod.POST, portabilityURL.platformValue, response =>
    {
        if (ReadStatus(response) is { } status)
        {
            // Stored before ShowStatus, which displays this field. A missing code becomes empty,
            // so HasValidPortabilityRequest stays false and the next start offers a new request.
            portabilityRequestClaimCode = status.claimCode ?? "";
            ShowStatus(status);
            portabilityRequestDateTime = KRTDateTime.Now;
        }
        else
        {
            ShowProcessError();
        }
    });

    /// <summary>
    /// Changes neither the stored code nor the request time, so asking for the status does not
    /// extend the 365 days.
    /// </summary>
    private void AskPortabilityStatus() => MakeGDPRServerAPICall(KRTRESTMethod.GET, WithClaimCode(portabilityStatusURL), response =>
    {
        if (ReadStatus(response) is { } status)
            ShowStatus(status);
        else
            ShowProcessError();
    });

    private void ShowStatus(PortabilityRequestStatusResponse status)
    {
        KRTUserDataRightsRequestStatusController screen = UI.CreateUserDataRightsRequestStatusPopup();
        screen.SetStatusText(KRTLocalization.Get(GetStatusText(status.requestStatus)));
        screen.SetClaimCode(portabilityRequestClaimCode);
        UI.ShowView(screen);
    }

    /// <summary>
    /// Null stands for each handled failure: no response because there were no user identifiers, a
    /// status other than OK, malformed JSON, or a body that is the JSON literal null. The callers
    /// then show one common error.
    /// </summary>
    private static PortabilityRequestStatusResponse? ReadStatus(KRTRESTResponse? response)
    {
        if (!IsOK(response))
            return null;
        try
        {
            return JsonSerializer.Deserialize<PortabilityRequestStatusResponse>(response!.content);
        }
        catch (JsonException e)
        {
            KRTLogger.LogException(e);
            return null;
        }
    }

    /// <summary>
    /// Going back has no action, and up to this point only the reachability check has been sent.
    /// </summary>
    private void StartDeletionFlow(DeletionFlowTexts words) => StartGDPRServiceFlow(() => UI.ShowMessageBox(UI.CreateMessageBox()
        .SetTitle(KRTLocalization.Get(words.BoxTitle))
        .SetMainText(KRTLocalization.Get(words.BoxText))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.GDPR_RTBF_GO_BACK), null, KRTMessageBoxController.ButtonColor.Grey)
        .SetButton2(
            KRTLocalization.Get(LocKey.KRT.GDPR_RTBF_CONTINUE), () => ConfirmDeletion(words), KRTMessageBoxController.ButtonColor.Blue)));

    private void ConfirmDeletion(DeletionFlowTexts words)
    {
        KRTUserDataRightsConfirmationController screen = UI.CreateUserDataRightsConfirmationPopup();
        screen.SetTitleText(KRTLocalization.Get(words.Title));
        screen.SetMainText(KRTLocalization.Get(LocKey.KRT.GDPR_CONFIRMATION_RTBF_BODY));
        screen.SetConfirmationCode(KRTLocalization.Get(words.TextToType));
        screen.SetDeleteConfirmButton(
            KRTLocalization.Get(words.Title),
            () => MakeGDPRServiceAPICallWithAppToken(
                () => GiveGDPRConsent(() => MakeGDPRServiceAPICallWithAppToken(() => RequestDeletion(words)))));
        UI.ShowView(screen);
    }

    private void RequestDeletion(DeletionFlowTexts words) => MakeGDPRServerAPICall(KRTRESTMethod.POST, revokeURL.platformValue, response =>
    {
        if (IsOK(response))
        {
            KRTUserDataRightsRevokedController screen = UI.CreateUserDataRightsRevokedPopup();
            screen.SetTitleText(KRTLocalization.Get(words.Title));
            screen.SetMainText(KRTLocalization.Get(words.FinalText));
            UI.ShowView(screen);
            // Reached only after an OK response, so a failed request leaves the local data in
            // place. It deletes the game data without saving and clears the acknowledgement that
            // the preceding consent step has just set.
            KRTUserDataRightsFlags.CCPA_UserConsentRevoked();
        }
        else
        {
            ShowProcessError();
        }
    });

    /// <summary>The delete and revoke flows differ only in these texts.</summary>
    private sealed record DeletionFlowTexts(
        LocKey.KRT BoxTitle, LocKey.KRT BoxText, LocKey.KRT Title, LocKey.KRT TextToType, LocKey.KRT FinalText);
}
