namespace KRT.Common;

/// <summary>The background of the table. Its texture fills the window and is cropped, never stretched.</summary>
public sealed class KRTBackground : Component
{
    private static readonly Static<Texture> s_reservedTexture = new();

    private readonly Repainting<Bitmap> _repainting = new();
    private MeshRenderer? meshRenderer;
    private KRTBackgroundDefinition? _shownDesign;
    private Vector2 _size;

    // The side length, in pixels, of the drawing that is shown or being painted; 0 for a photo.
    private int _paintedSide;

    // The asset that was last loaded, which for a photo depends on the window's orientation.
    private string? _loadedAsset;

    /// <summary>The current design; null if its image could not be loaded.</summary>
    public KRTBackgroundDefinition? bgDefinition { get; private set; }

    /// <summary>Whether the old texture is still shown while the new one is painted.</summary>
    public bool isRepainting => _repainting.IsUnderWay;

    protected override void OnCreate() =>
        meshRenderer = Object.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (new Mesh(), new Material()));

    protected override void OnDestroy() => _repainting.Cancel();

    /// <summary>
    /// Starts painting, ahead of time, the design that a window of this size is expected to show first. Its texture is created now too:
    /// that takes longer than filling it.
    /// </summary>
    public static void PaintAhead(KRTBackgroundDefinition design, float width, float height)
    {
        if (design.GetDefaultAssetName() is not { } name || design.ReadPicture(name) is not ([(byte)'<', ..] and var file))
            return;
        int side = (int)Math.Max(width, height);
        new Drawing(file).PaintAhead(side);
        s_reservedTexture.Value = new Texture(side, side);
    }

    /// <summary>Shows a design in a window of this size. With null, the old texture stays and loses its tint.</summary>
    public void ChangeBackground(KRTBackgroundDefinition? design, float width, float height)
    {
        bgDefinition = design;
        if (design is null)
        {
            SetBackgroundTexture(meshRenderer?.Material?.Texture, Color.White);
            return;
        }
        if (!LoadPicture(design, width, height))
            bgDefinition = null;
        SetBackgroundDimensions(width, height);
    }

    public void SetBackgroundTexture(Texture? texture, Color tint)
    {
        if (texture is null || meshRenderer?.Material is not { } material)
            return;
        material.Texture = texture;
        material.Color = tint;
    }

    /// <summary>Fits the background to the window.</summary>
    public void SetBackgroundDimensions(float width, float height)
    {
        _size = new Vector2(width, height);
        if (bgDefinition is not { } design)
            return;
        // A drawing is repainted when the window grows beyond its painted size.
        if (_paintedSide > 0 && (int)Math.Max(width, height) > _paintedSide)
            LoadPicture(design, width, height);
        else
            ReloadBackground();
        FitPicture();
    }

    private void FitPicture()
    {
        if (_shownDesign is not { } design || meshRenderer is not { Mesh: { } mesh, Material.Texture: { } shown })
            return;
        (float width, float height) = (_size.X, _size.Y);
        if (design.RotateBackgroundIfNeeded(width, height, Object))
            (width, height) = (height, width);
        KRTUtil.CreateSimpleQuadMesh(mesh, width, height, design.GetUVRectForTable(new Vector2(shown.Width, shown.Height), width, height));
    }

    /// <summary>Reloads a photo background after a change of orientation: it has one file for landscape and one for portrait.</summary>
    public void ReloadBackground()
    {
        if (bgDefinition is { } design && design.ShouldReloadBackground(_loadedAsset))
            LoadPicture(design, Window.Width, Window.Height);
    }

    private bool LoadPicture(KRTBackgroundDefinition design, float width, float height)
    {
        _loadedAsset = design.GetDefaultAssetName();
        if (_loadedAsset is null || design.ReadPicture(_loadedAsset) is not { } file)
            return false;
        int side = file is [(byte)'<', ..] ? (int)Math.Max(width, height) : 0;
        _size = new Vector2(width, height);
        _paintedSide = side;
        _repainting.Cancel();
        // Painting a drawing takes many frames, so the old texture stays meanwhile.
        if (side > 0 && _shownDesign is not null)
        {
            var drawing = new Drawing(file);
            _repainting.Start(() => drawing.Paint(side), painted => ShowPicture(design, painted));
            return true;
        }
        // A side of 0 decodes a photo at its own resolution.
        Bitmap? picture = Bitmap.Decode(file, side, whole: true);
        if (picture is null)
            return false;
        ShowPicture(design, picture);
        return true;
    }

    private void ShowPicture(KRTBackgroundDefinition design, Bitmap picture)
    {
        Texture? old = meshRenderer!.Material!.Texture ?? s_reservedTexture.Value;
        s_reservedTexture.Value = null;
        SetBackgroundTexture(Texture.Replace(old, picture), design.backgroundTint);
        picture.Dispose();
        _shownDesign = design;
        FitPicture();
    }
}
