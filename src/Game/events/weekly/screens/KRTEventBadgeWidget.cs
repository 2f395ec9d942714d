/*
 * Draws a badge picture tinted by its status, with an optional year, timer, gleam and fade. The
 * widget serves several screens, so the optional parts may be null, and their setters then do
 * nothing; only the badge image is required.
 */
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>Shows a weekly event's badge: in its own colors when complete, tinted like a metal before that.</summary>
public class KRTEventBadgeWidget : Component
{
    public Image badgeImage = null!;
    public CanvasGroup? badgeCanvasGroup;
    public Label? yearLabel;
    public Label? timerLabel;
    public SceneObject? timerContainer;

    /// <summary>The gleam effect behind a new badge.</summary>
    public SceneObject? gleam;

    public Color startedColor = Color.White;
    public Color midwayColor = Color.White;

    public void SetEvent(Sprite? badge, KRTWeeklyEventBadgeStatus status, string year)
    {
        if (yearLabel is { } label)
            label.Text = year;
        badgeImage.Sprite = badge;
        SetColorVersionForStatus(status);
    }

    /// <summary>
    /// Changes only the picture, so the tint and year stay as they were. A null definition clears
    /// the picture.
    /// </summary>
    public void SetEvent(KRTWeeklyEventDefinition? definition) => badgeImage.Sprite = definition?.badgeTexture;

    /// <summary>
    /// NONE and COMPLETE both give white, which leaves the picture in its own colors. A caller
    /// without progress to show, such as the new event prompt, can therefore pass NONE.
    /// </summary>
    public void SetColorVersionForStatus(KRTWeeklyEventBadgeStatus status) => badgeImage.Color = status switch
    {
        KRTWeeklyEventBadgeStatus.STARTED => startedColor,
        KRTWeeklyEventBadgeStatus.MIDWAY => midwayColor,
        _ => Color.White,
    };

    public void ToggleGleamEffect(bool gleams)
    {
        if (gleam is { } light)
            light.Active = gleams;
    }

    public void SetTimerText(string text)
    {
        if (timerLabel is { } label)
            label.Text = text;
    }

    public void DisplayTimerContainer(bool show)
    {
        if (timerContainer is { } container)
            container.Active = show;
    }

    public void SetAlpha(float alpha)
    {
        if (badgeCanvasGroup is { } group)
            group.Alpha = alpha;
    }

    public Image GetBadgeImage() => badgeImage;
}
