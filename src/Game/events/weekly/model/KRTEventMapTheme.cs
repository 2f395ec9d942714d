using KRT.Assets;

namespace KRT.WeeklyEvents;

/// <summary>The theme of a weekly event's map. Several weeks share one.</summary>
public sealed class KRTEventMapTheme
{
    public string name = "";

    /// <summary>The size at which the path was drawn.</summary>
    public int mapOriginalSize = 1024;

    public Color mapBackgroundColor = Color.White;

    /// <summary>The SVG drawn over the background color; its first path is the map path.</summary>
    public KRTStringBackedTextureAsset mapDecorationTexturePath = new();

    public Color mapPathColor = Color.White;
    public Color mapPathFilledColor = Color.White;

    // Shown beside the objective's text in the header.
    public KRTStringBackedTextureAsset? playAreaLeftDecoration;
    public KRTStringBackedTextureAsset? playAreaRightDecoration;

    private Sprite? _mapDecoration;

    public Sprite? mapDecorationTexture => _mapDecoration ??= mapDecorationTexturePath.LoadFromResources<Sprite>();

    /// <summary>The SVG text that contains the map path.</summary>
    public string mapPathSvgData => Content.Load<string>(mapDecorationTexturePath.assetPath + ".svg") ?? "";
}
