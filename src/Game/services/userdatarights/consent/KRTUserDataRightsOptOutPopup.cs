/*
 * Lets the user read the legal text and then go back or accept the opt-out, logging each step.
 * ShowPopup resets the scroll position and the scroll report together, and OnFrame feeds the
 * position to the report while the popup runs.
 */
using System.Globalization;
using static KRT.UserDataRights.KRTCCPAAnalytics;

namespace KRT.UserDataRights;

/// <summary>The CCPA popup in which the user opts out of the sale of their data.</summary>
public class KRTUserDataRightsOptOutPopup : KRTUserDataRightsPopup
{
    private readonly KRTScrollReport _scrollReport = new();
    private Action? _goBack, _accept;

    public Button goBackButton = null!, acceptButton = null!;
    public ScrollView legalTextScrollView = null!;

    public void Init(Action? goBack, Action? accept)
    {
        (_goBack, _accept) = (goBack, accept);
        goBackButton.Clicked.Set(OnGoBackClicked);
        acceptButton.Clicked.Set(OnAcceptClicked);
    }

    public override void ShowPopup()
    {
        base.ShowPopup();
        legalTextScrollView.Position = Vector2.UnitY;
        // Begins at 1, the same Y that was just set, so that the reset itself does not count as
        // scrolling.
        _scrollReport.Begin(1);
    }

    public void OnGoBackClicked()
    {
        LogEvent(Trigger.optout_back);
        _goBack?.Invoke();
    }

    public void OnAcceptClicked()
    {
        LogEvent(Trigger.complete, "opt out");
        // Purges before the callback, because the callback records the opt-out and then lets the
        // approval action run.
        PurgeSavedData();
        _accept?.Invoke();
    }

    protected override void OnFrame(float delta)
    {
        float position = legalTextScrollView.Position.Y;
        // Logs how far the user has read as a whole percentage: a position of 0.25 gives (1 -
        // 0.25) * 100, so "75".
        if (_scrollReport.Step(delta, position))
            LogEvent(Trigger.optout_scroll, MathF.Round((1 - position) * 100).ToString(CultureInfo.InvariantCulture));
    }

    protected override void OnTermsOfServiceClicked()
    {
        LogEvent(Trigger.optout_tos);
        base.OnTermsOfServiceClicked();
    }

    protected override void OnPrivacyPolicyClicked()
    {
        LogEvent(Trigger.optout_privacy);
        base.OnPrivacyPolicyClicked();
    }
}
