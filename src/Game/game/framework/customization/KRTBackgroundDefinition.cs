using KRT.UI;

namespace KRT.Common;

/// <summary>A background of the table: a square texture, part of which fills the window.</summary>
public class KRTBackgroundDefinition : KRTResourceDefinition
{
    public enum BgScaleMode { Crop, ScaleToFit }

    public enum BgRotationMode { DontRotate, RotateInLandscape }

    public enum BgPortraitCropMode { Center, Left, Right }

    public enum BgLandscapeCropMode { Bottom, Center, Top }

    public const int PREVIEW_THUMBNAIL_WIDTH = 256, PREVIEW_THUMBNAIL_HEIGHT = 256;

    /// <summary>The thumbnail in the customization screens.</summary>
    public string miniAsset { get; set; } = "";

    public BgScaleMode scaleMode { get; set; }

    public BgRotationMode rotationMode { get; set; }

    public BgPortraitCropMode horizontalJustification { get; set; }

    public BgLandscapeCropMode verticalJustification { get; set; }

    // An offset moves the visible part by a fraction of the cropped space; a scale above 1 shrinks the visible part.

    public float xCropPercentOffsetLandscape { get; set; }

    public float yCropPercentOffsetLandscape { get; set; }

    public float xScaleLandscape { get; set; } = 1;

    public float yScaleLandscape { get; set; } = 1;

    public float xCropPercentOffsetPortrait { get; set; }

    public float yCropPercentOffsetPortrait { get; set; }

    public float xScalePortrait { get; set; } = 1;

    public float yScalePortrait { get; set; } = 1;

    public Color backgroundTint { get; set; } = Color.White;

    public override IReadOnlyList<string> GetCustomizationUIAssetNames(KRTLayout.LayoutOrientations orientation) => [miniAsset];

    public float GetPortraitCropOffset() => horizontalJustification switch
    {
        BgPortraitCropMode.Left => 0,
        BgPortraitCropMode.Right => 1,
        _ => 0.5f,
    };

    public float GetLandscapeCropOffset() => verticalJustification switch
    {
        BgLandscapeCropMode.Center => 0.5f,
        BgLandscapeCropMode.Top => 1,
        _ => 0,
    };

    /// <summary>Whether the texture loaded from this asset does not match the window's current orientation.</summary>
    public virtual bool ShouldReloadBackground(string? loadedAsset) => false;

    /// <summary>The part of the texture that fills a target of this size.</summary>
    public virtual Rect GetUVRectForBackground(float width, float height) => GetUVRectForBackground(scaleMode, width, height);

    public Rect GetUVRectForBackground(BgScaleMode mode, float width, float height) =>
        GetUVRectForBackgroundAspectRatio(mode, width / height);

    /// <summary>The part of the texture that fills the table, given the size of the loaded texture.</summary>
    public virtual Rect GetUVRectForTable(Vector2 pictureSize, float width, float height) => GetUVRectForBackground(width, height);

    public virtual Rect GetUVRectForThumbnails(float width, float height) => GetUVRectForBackgroundAspectRatio(scaleMode, width / height);

    public virtual Rect GetUVRectForThumbnailsAspectRatio(float aspectRatio) => GetUVRectForBackgroundAspectRatio(scaleMode, aspectRatio);

    public Rect GetUVRectForBackgroundAspectRatio(BgScaleMode mode, float aspectRatio)
    {
        if (mode == BgScaleMode.ScaleToFit)
            return KRTUtil.DEFAULT_UV_RECT;
        bool isWide = aspectRatio > 1;
        float width = isWide ? 1 / xScaleLandscape : aspectRatio / xScalePortrait;
        float height = isWide ? 1 / yScaleLandscape / aspectRatio : 1 / yScalePortrait;
        float x = isWide ? xCropPercentOffsetLandscape : xCropPercentOffsetPortrait;
        float y = isWide ? yCropPercentOffsetLandscape : yCropPercentOffsetPortrait;
        return new Rect((x + GetPortraitCropOffset()) * (1 - width), (y + GetLandscapeCropOffset()) * (1 - height), width, height);
    }

    /// <summary>Sets the background object's rotation for a target of this size. Returns whether it is rotated by 90 degrees.</summary>
    public bool RotateBackgroundIfNeeded(float width, float height, SceneObject? background)
    {
        bool isTurned = rotationMode == BgRotationMode.RotateInLandscape && width > height;
        if (background is not null)
            background.Transform.Angles = new Vector3(0, 0, isTurned ? -90 : 0);
        return isTurned;
    }
}
