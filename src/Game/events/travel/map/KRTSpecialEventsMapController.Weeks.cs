using KRT.WeeklyEvents;

namespace KRT.SpecialEvents;

// Weekly events use the same map.
public partial class KRTSpecialEventsMapController
{
    /// <param name="positions">The positions of the checkpoints on the path, from 0 to 1.</param>
    public void Init(KRTWeeklyEventDefinition definition, IReadOnlyList<float> positions, int checkpointsLeft)
    {
        KRTEventMapTheme theme = definition.mapTheme;
        SetUp(
            theme.mapBackgroundColor, theme.mapDecorationTexture, definition.badgeTexture, theme.mapOriginalSize, theme.mapPathSvgData,
            positions, theme.mapPathColor, theme.mapPathFilledColor, checkpointsLeft);
        UpdateMap(checkpointsLeft, positions);
    }
}
