namespace KRT.Common;

/// <summary>The event of one week of the year.</summary>
public abstract class KRTWeeklyEventDefinition
{
    public abstract Sprite? badgeTexture { get; }
}
