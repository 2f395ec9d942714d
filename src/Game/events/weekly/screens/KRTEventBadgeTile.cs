/*
 * Fills a badge tile from an archived week: the week's definition, found by its id, gives the name
 * and picture, while the status, year and date come from the archive.
 */
using System.Globalization;
using KRT.Common;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>A tile on the badge page: a badge with its location and date.</summary>
public class KRTEventBadgeTile : Component
{
    public KRTEventBadgeWidget badgeWidget = null!;
    public Label eventNameText = null!;
    public Label dateText = null!;

    public void SetEvent(KRTWeeklyEventsWeekArchive week)
    {
        KRTWeeklyEventDefinition? definition = KRTWeeklyEventsManager.instance.GetWeeklyEventDefinitionById(week.definitionId);
        // Without a definition the name is empty and the picture null, but the year and date still
        // appear.
        eventNameText.Text = definition?.GetEventLocationName() ?? "";
        badgeWidget.SetEvent(definition?.badgeTexture, week.badgeEarnedStatus, week.startDate.Year.ToString(CultureInfo.InvariantCulture));
        dateText.Text = KRTUtil.GetCultureAppropriateDateTimeString(week.startDate);
    }

    public void ToggleGleamEffect(bool gleams) => badgeWidget.ToggleGleamEffect(gleams);
}
