/*
 * Fills and runs the prompt for a new weekly event. ViewWillBeShown gives each layout its texts,
 * badge and click events, and the per-frame update then keeps the countdown current. A click
 * passes from the button through its layout's event to this controller, which triggers the play
 * callback or dismisses the view, and then reports to analytics. The object destroys itself once
 * it has been dismissed.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>The prompt that announces a new weekly event and offers to play it.</summary>
public class KRTWeeklyEventsNewEventPromptController : KRTMultiLayoutUI<KRTWeeklyEventsNewEventPromptElements>, KRTIDimmableView
{
    /// <summary>
    /// The whole second last written to the labels. It starts at -1, which differs from a time left
    /// of zero or more, so the first refresh writes the text.
    /// </summary>
    private int prevTimeLeftSeconds = -1;

    public KRTBackgroundDimmer _dimmer = null!;

    public KRTEvent onPlayButtonPressedCallback { get; private set; } = new();

    public KRTBackgroundDimmer? dimmer => _dimmer;

    private static KRTWeeklyEventsManager events => KRTWeeklyEventsManager.instance;

    /// <summary>
    /// Starts from a new event, so a later call replaces the earlier action instead of adding to
    /// it.
    /// </summary>
    public void SetOnPlayButtonPressed(Action argAction) => onPlayButtonPressedCallback = new KRTEvent() + argAction;

    public void ViewWillBeShown()
    {
        KRTWeeklyEventDefinition? definition = events.GetCurrentEventDefinition();
        string place = definition?.GetEventLocationName() ?? "";
        string year = events.currentEventStartDate.Year.ToString(CultureInfo.InvariantCulture);
        ForEachLayout(e =>
        {
            e.SetBadgeEvent(definition?.badgeTexture, year);
            e.SetTitleText(KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_ACTIVE_EVENT_TITLE, place));
            e.SetMainText(KRTLocalization.Get(LocKey.KRT.NEW_EVENT_PROMPT_BODY, place));
            e.SetPlayButtonText(KRTLocalization.Get(LocKey.KRT.PLAY_NOW));
            e.SetCloseButtonText(KRTLocalization.Get(LocKey.KRT.TRY_LATER));
            e.SetupPlayButton();
            e.SetupCloseButton();
            // Assigned rather than added, so showing the view again does not make one click count
            // twice.
            e.onButtonPlayClicked = new KRTEvent() + OnPlayButtonPressed;
            e.onButtonCloseClicked = new KRTEvent() + OnCloseButtonPressed;
        });
        UpdateTimeLeftLabel();
    }

    public void ViewWasShown() => KRTAnalyticsManager.instance.FirePopupShownEvent(KRTAnalyticsKeys.WEEKLY_EVENT_FIRST_PROMPT);

    public void ViewWillBeDismissed() { }

    public void ViewWasDismissed() => Object.Destroy();

    public bool HandleBackButtonPressed() => false;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        UpdateTimeLeftLabel();
    }

    /// <summary>
    /// Unlike the close handler, this does not dismiss the prompt itself; it only triggers the
    /// callback and reports the click.
    /// </summary>
    public void OnPlayButtonPressed()
    {
        onPlayButtonPressedCallback.Trigger();
        KRTAnalyticsManager.instance.FirePopupClickedEvent(
            KRTAnalyticsKeys.WEEKLY_EVENT_FIRST_PROMPT, KRTAnalyticsKeys.WEEKLY_EVENT_FIRST_PROMPT_PLAY);
    }

    public void OnCloseButtonPressed()
    {
        KRTUIManager.instance.DismissView(this);
        KRTAnalyticsManager.instance.FirePopupClickedEvent(
            KRTAnalyticsKeys.WEEKLY_EVENT_FIRST_PROMPT, KRTAnalyticsKeys.WEEKLY_EVENT_FIRST_PROMPT_TRY_LATER);
    }

    private void UpdateTimeLeftLabel()
    {
        int seconds = (int)events.approxSecondsToRefreshTime;
        // The cast drops the fraction, so 59.9 and 59.1 both give 59 and the text is built about
        // once a second, not once a frame.
        if (seconds == prevTimeLeftSeconds)
            return;
        prevTimeLeftSeconds = seconds;
        string text = events.GetTimeLeftString(true);
        ForEachLayout(e => e.SetTimeLeftString(text));
    }
}
