using KRT.UI;

namespace KRT.Common;

/// <summary>Says where everything on the table stands, for one way the window can lie. One unit is one pixel.</summary>
public abstract class KRTPlayfieldPositioner(KRTPlayfield playfield)
{
    private const float SMALL_SCREEN = 650, DEFAULT_HEADER_HEIGHT = 132;

    protected KRTPlayfield playfield { get; } = playfield;

    /// <summary>What the camera shows.</summary>
    public Rect cameraRect { get; set; }

    /// <summary>One card, centred on the origin.</summary>
    public Rect cardRect { get; protected set; }

    public float cardScale { get; protected set; } = 1;

    /// <summary>Whole pixels, so that pictures stay sharp.</summary>
    public static float GetPixelAlignedCoord(float value) =>
        Math.Min(Window.Width, Window.Height) < SMALL_SCREEN ? MathF.Floor(value) : MathF.Ceiling(value);

    public static Vector3 GetPixelAlignedVector(float x, float y, float z) => new(GetPixelAlignedCoord(x), GetPixelAlignedCoord(y), z);

    public static Rect CalcCameraRect() => new(-Window.Width / 2f, -Window.Height / 2f, Window.Width, Window.Height);

    public bool IsPortrait() => cameraRect.Width < cameraRect.Height;

    public abstract void LayoutCardStacks();

    /// <summary>The width of a card in a window of this size.</summary>
    public abstract float CalculateCardWidth(Rect camera);

    public virtual Vector3 GetDealStartingPosition() => new(cameraRect.Center.X, cameraRect.Y - 0.75f * cardRect.Height, 0);

    public virtual float GetToolbarToggleWorldYPosition() => GetPlayfieldRect().Center.Y;

    public virtual float GetPlayfieldTopOffset() => DEFAULT_HEADER_HEIGHT * CanvasScale;

    public virtual float GetPlayfieldBottomOffset() => (KRTUIManager.instance?.GetBottomBarHeight() ?? 0) * CanvasScale;

    /// <summary>The table between header and toolbar.</summary>
    public virtual Rect GetPlayfieldRect()
    {
        float bottom = GetPlayfieldBottomOffset();
        return cameraRect with { Y = cameraRect.Y + bottom, Height = cameraRect.Height - bottom - GetPlayfieldTopOffset() };
    }

    /// <summary>World units per canvas unit.</summary>
    protected float CanvasScale => Math.Min(cameraRect.Width, cameraRect.Height) / Canvas.ShortSide;
}
