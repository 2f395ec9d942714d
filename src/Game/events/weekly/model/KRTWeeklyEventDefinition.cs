using KRT.Assets;
using KRT.Localization;

namespace KRT.WeeklyEvents;

/// <summary>Where the event of one week of the year takes place.</summary>
public sealed class KRTWeeklyEventDefinition
{
    public LocString locationName = new(0);
    public KRTEventMapTheme mapTheme = new();
    public KRTStringBackedTextureAsset badgeTexturePath = new();

    private Sprite? _badge;

    public Sprite? badgeTexture => _badge ??= badgeTexturePath.LoadFromResources<Sprite>();

    public string GetEventLocationName() => locationName.Get();

    /// <summary>For reports.</summary>
    public string GetEnglishEventLocationName() => locationName.GetEnglish();
}
