using KRT.Assets;

namespace KRT.WeeklyEvents;

/// <summary>How the map of a week looks. Several weeks share one.</summary>
public sealed class KRTEventMapTheme
{
    public string name = "";

    /// <summary>The size at which the way was drawn.</summary>
    public int mapOriginalSize = 1024;

    public Color mapBackgroundColor = Color.White;

    /// <summary>Lies over the ground; its first path is the way.</summary>
    public KRTStringBackedTextureAsset mapDecorationTexturePath = new();

    public Color mapPathColor = Color.White;
    public Color mapPathFilledColor = Color.White;

    // Beside the words of the task.
    public KRTStringBackedTextureAsset? playAreaLeftDecoration;
    public KRTStringBackedTextureAsset? playAreaRightDecoration;

    private Sprite? _mapDecoration;

    public Sprite? mapDecorationTexture => _mapDecoration ??= mapDecorationTexturePath.LoadFromResources<Sprite>();

    /// <summary>The drawing with the way.</summary>
    public string mapPathSvgData => Content.Load<string>(mapDecorationTexturePath.assetPath + ".svg") ?? "";
}
