using KRT.WeeklyEvents;

namespace KRT.SpecialEvents;

// The same map serves the weekly events.
public partial class KRTSpecialEventsMapController
{
    /// <param name="positions">The checkpoints on the way, from 0 to 1.</param>
    public void Init(KRTWeeklyEventDefinition definition, IReadOnlyList<float> positions, int checkpointsLeft)
    {
        KRTEventMapTheme theme = definition.mapTheme;
        SetUp(
            theme.mapBackgroundColor, theme.mapDecorationTexture, definition.badgeTexture, theme.mapOriginalSize, theme.mapPathSvgData, positions,
            theme.mapPathColor, theme.mapPathFilledColor, checkpointsLeft);
        UpdateMap(checkpointsLeft, positions);
    }
}
