using KRT.Extensions;

namespace KRT.Common;

/// <summary>A positioner computes the position of everything on the playfield for one orientation. One unit is one pixel.</summary>
public abstract class KRTPlayfieldPositioner(KRTPlayfield playfield)
{
    public const float CARD_WIDTH_HEIGHT_RATIO = 2f / 3, CARD_SHADOW_HEIGHT_PHONE = 1.109375f, CARD_SHADOW_HEIGHT_TABLET = 1.1022279f,
        CARD_SHADOW_WIDTH_HEIGHT_RATIO = 0.6806033f, MORE_SQUARE_CUTOFF = 1.6f, LANDSCAPE_QUICK_WINNING_ANIM_Y_OFFSET = 200;

    private const float SMALL_SCREEN = 650;

    protected KRTPlayfield playfield { get; } = playfield;

    /// <summary>The area that the camera shows, centered on the origin; empty until the playfield sets it.</summary>
    public Rect cameraRect { get; set; }

    /// <summary>The rectangle of one card, centered on the origin.</summary>
    public Rect cardRect { get; protected set; }

    /// <summary>The scale of every card object; an unscaled card is one unit high.</summary>
    public float cardScale { get; protected set; } = 1;

    public static float GetPixelAlignedCoord(float value) =>
        Math.Min(Window.Width, Window.Height) < SMALL_SCREEN ? MathF.Floor(value) : MathF.Ceiling(value);

    /// <summary>
    /// Aligns a card's position so that its edges fall on pixel edges and it stays sharp, whether card and window sizes are odd or even.
    /// </summary>
    public Vector3 GetPixelAlignedVector(float x, float y, float z) => new(
        GetPixelAlignedCoord(x) + (Window.Width + cardRect.Width) % 2 / 2,
        GetPixelAlignedCoord(y) + (Window.Height + cardRect.Height) % 2 / 2,
        z);

    public Vector3 GetPixelAlignedVector(Vector3 place) => GetPixelAlignedVector(place.X, place.Y, place.Z);

    public static Rect CalcCameraRect() => new(-Window.Width / 2f, -Window.Height / 2f, Window.Width, Window.Height);

    /// <summary>Makes a camera show the whole window, at one unit per pixel.</summary>
    public static void UpdateCameraOrthographicSize(Camera camera) => SetCameraOrthographicSize(camera, 0);

    /// <param name="size">Half the visible height; 0 follows the window.</param>
    public static void SetCameraOrthographicSize(Camera camera, float size) => camera.Height = size * 2;

    public static Vector2 ConvertPlayfieldPointToScreenSpace(Vector2 point) => point with { Y = -point.Y };

    public bool IsPortrait() => cameraRect.Width < cameraRect.Height;

    public bool IsScreenMoreSquare() => cameraRect.AspectRatio() < MORE_SQUARE_CUTOFF;

    /// <summary>World units per canvas unit.</summary>
    public float GetCameraScaleFactor() => cameraRect.SmallerDimension() / Canvas.ShortSide;

    public float ConvertCanvasSpaceScalarToPlayfieldSpace(float value) => value * GetCameraScaleFactor();

    public float ConvertPlayfieldSpaceScalarToCanvasSpace(float value) => value / GetCameraScaleFactor();

    /// <summary>The position and the pivot of the header's floating buttons.</summary>
    public virtual Vector2 GetFloatingButtonOffset() => default;

    public virtual PivotPreset GetFloatingButtonPivot() => PivotPreset.TopCenter;

    public virtual void InitializeLayout() { }

    /// <summary>Positions every stack and sizes the cards.</summary>
    public abstract void LayoutCardStacks();

    public virtual Vector3 GetDealStartingPosition() => new(cameraRect.Center.X, cameraRect.Y - 0.75f * cardRect.Height, 0);

    /// <summary>Taps on the empty playfield below this height toggle the toolbar.</summary>
    public virtual float GetToolbarToggleWorldYPosition() => GetPlayfieldRect().Center.Y;

    public virtual float GetPlayfieldTopOffset() => ConvertCanvasSpaceScalarToPlayfieldSpace(playfield.presenter.margins.Top);

    public virtual float GetPlayfieldLeftOffset() => ConvertCanvasSpaceScalarToPlayfieldSpace(playfield.presenter.margins.Left);

    public virtual float GetPlayfieldRightOffset() => ConvertCanvasSpaceScalarToPlayfieldSpace(playfield.presenter.margins.Right);

    public virtual float GetPlayfieldBottomOffset() => ConvertCanvasSpaceScalarToPlayfieldSpace(playfield.presenter.margins.Bottom);

    /// <summary>The area between header and toolbar.</summary>
    public virtual Rect GetPlayfieldRect() => Rect.Between(
        cameraRect.Min + new Vector2(GetPlayfieldLeftOffset(), GetPlayfieldBottomOffset()),
        cameraRect.Max - new Vector2(GetPlayfieldRightOffset(), GetPlayfieldTopOffset()));

    /// <summary>The size of a card in a window of this size, in whole pixels.</summary>
    public virtual Vector2 GetCardPixelSizeForOrientation(Rect camera) => CalculateCardRectAndScalerForPlayfield(camera).Rect.Size;

    /// <summary>The rectangle and the scale that a card would have in a window of this size. Stores neither.</summary>
    public (Rect Rect, float Scale) CalculateCardRectAndScalerForPlayfield(Rect camera)
    {
        float ratio = playfield.GetCardWidthHeightRatio();
        float height = GetPixelAlignedCoord(CalculateCardWidth(camera) / ratio);
        return (KRTUtil.CreateRectWithSizeAndCenter(MathF.Round(height * ratio), height, 0, 0), height);
    }

    public abstract float CalculateCardWidth(Rect camera);

    /// <summary>Quick winning animations leave room for the victory banner above them.</summary>
    public virtual Rect ModifyPlayfieldRectForQuickWinningAnimation(Rect area) =>
        IsPortrait() ? area : area with { Y = area.Y - LANDSCAPE_QUICK_WINNING_ANIM_Y_OFFSET * GetCameraScaleFactor() };
}
