/*
 * Displays one calendar day and reports its date when it is switched on. SetData must run before
 * the date is used, and it is called again whenever the reused icon gets another day or status.
 * The advance-day color is laid over the base colors in UpdateColorTargets, so every change that
 * affects it calls that method.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>One day in the calendar: shows its number, or its crown once completed.</summary>
public class KRTDailyChallengeDayIcon : KRTToggle
{
    private bool isAdvanceDay;

    public KRTHotSwapImage crownImage = null!;
    public Image currentDayIndicator = null!;

    /// <summary>The color of future days that can already be played.</summary>
    public Color advanceDayColor = new(0.972549f, 0.6862745f, 0);

    /// <summary>Triggered when the day is selected.</summary>
    public KRTEvent<DateTime> onToggledOn { get; set; } = new();

    public DateTime date { get; private set; }

    public int DayOfMonth => date.Day;

    public bool IsCurrentDay
    {
        get => currentDayIndicator.Object.Active;
        set => currentDayIndicator.Object.Active = value;
    }

    public bool IsAdvanceDay
    {
        get => isAdvanceDay;
        set
        {
            isAdvanceDay = value;
            UpdateColorTargets();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Switching off is ignored, so moving the selection from one day to another reports just
        // the new day.
        Changed.Add(isOn =>
        {
            if (isOn)
                onToggledOn.Trigger(date);
        });
    }

    public void SetData(DateTime date, KRTDailyChallengeStatus status)
    {
        this.date = date;
        bool hasCrown = status.IsCompleted();
        // The number and the crown exclude each other, though the number's text is set in both
        // cases.
        label.Object.Active = !hasCrown;
        label.Text = date.Day.ToString(CultureInfo.InvariantCulture);
        crownImage.Object.Active = hasCrown;
        if (hasCrown)
            crownImage.SwapTo(status.GetCrownImage());
        UpdateColorTargets();
    }

    public Vector2 GetImageDimensions() => crownImage.Rect.Area.Size;

    public override void UpdateColorTargets()
    {
        // The base sets the colors first; the other way round it could overwrite the advance
        // color. A selected day keeps the base color.
        base.UpdateColorTargets();
        if (isAdvanceDay && !On && colorTargets is [var face, ..])
            face.graphic.Color = advanceDayColor;
    }
}
