/*
 * Holds the controls of one prompt layout, writes the controller's texts into them and passes
 * button clicks back through two events. SetupPlayButton and SetupCloseButton must run before
 * clicks can reach those events.
 */
using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>One layout of the new weekly event prompt.</summary>
public class KRTWeeklyEventsNewEventPromptElements : KRTMultiLayoutElementBase
{
    public KRTEventBadgeWidget badge = null!;
    public Label titleText = null!;
    public Label textCountdownTimer = null!;
    public Label mainText = null!;
    public KRTTextButton closeButton = null!;
    public KRTTextButton playButton = null!;

    public KRTEvent onButtonCloseClicked { get; set; } = new();

    public KRTEvent onButtonPlayClicked { get; set; } = new();

    /// <summary>
    /// NONE gives a white tint here, so the new badge appears in its own colors; it does not
    /// describe the player's progress.
    /// </summary>
    public void SetBadgeEvent(Sprite? picture, string year) => badge.SetEvent(picture, KRTWeeklyEventBadgeStatus.NONE, year);

    public void SetTitleText(string text) => titleText.Text = text;

    public void SetMainText(string text) => mainText.Text = text;

    public void SetTimeLeftString(string text) => textCountdownTimer.Text = text;

    public void SetCloseButtonText(string text) => closeButton.label.Text = text;

    public void SetPlayButtonText(string text) => playButton.label.Text = text;

    public void SetupCloseButton() => closeButton.Clicked.Set(HandleCloseButtonClicked);

    public void SetupPlayButton() => playButton.Clicked.Set(HandlePlayButtonClicked);

    /// <summary>
    /// The event is looked up at the moment of the click, so the controller can replace it after
    /// the button has been set up.
    /// </summary>
    private void HandleCloseButtonClicked() => onButtonCloseClicked.Trigger();

    private void HandlePlayButtonClicked() => onButtonPlayClicked.Trigger();
}
