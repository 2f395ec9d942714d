using KRT.Assets;
using KRT.Localization;

namespace KRT.WeeklyEvents;

/// <summary>The location, map theme and badge of the weekly event for one week of the year.</summary>
public sealed class KRTWeeklyEventDefinition
{
    public LocString locationName = new(0);
    public KRTEventMapTheme mapTheme = new();
    public KRTStringBackedTextureAsset badgeTexturePath = new();

    private Sprite? _badge;

    public Sprite? badgeTexture => _badge ??= badgeTexturePath.LoadFromResources<Sprite>();

    public string GetEventLocationName() => locationName.Get();

    /// <summary>For analytics.</summary>
    public string GetEnglishEventLocationName() => locationName.GetEnglish();
}
