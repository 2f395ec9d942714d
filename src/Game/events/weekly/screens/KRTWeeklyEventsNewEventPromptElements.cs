using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>One layout of the news that a week has begun.</summary>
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

    protected override void OnCreate()
    {
        closeButton.Clicked.Add(() => onButtonCloseClicked.Trigger());
        playButton.Clicked.Add(() => onButtonPlayClicked.Trigger());
    }

    public void SetBadgeEvent(Sprite? picture, string year) => badge.SetEvent(picture, KRTWeeklyEventBadgeStatus.NONE, year);
}
