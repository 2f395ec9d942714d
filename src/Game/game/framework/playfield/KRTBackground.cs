namespace KRT.Common;

/// <summary>The cloth under everything: its picture fills the window and is cropped, never stretched.</summary>
public sealed class KRTBackground : Component
{
    private MeshRenderer? meshRenderer;
    private bool _isDrawing;

    /// <summary>The design shown; none when its picture could not be had.</summary>
    public KRTBackgroundDefinition? bgDefinition { get; private set; }

    protected override void OnCreate() => meshRenderer = Object.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (new Mesh(), new Material()));

    /// <summary>Begins to paint the design that a window of this size is expected to show first.</summary>
    public static void PaintAhead(KRTBackgroundDefinition design, float width, float height)
    {
        if (design.GetDefaultAssetName() is { } name && design.ReadPicture(name) is [(byte)'<', ..] file)
            new Drawing(file).PaintAhead((int)Math.Max(width, height));
    }

    /// <summary>Shows a design in a window of this size. Without one the old picture stays, untinted.</summary>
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

    /// <summary>Fits the picture to the window.</summary>
    public void SetBackgroundDimensions(float width, float height)
    {
        if (bgDefinition is not { } design || meshRenderer is not { Mesh: { } mesh, Material.Texture: { } picture })
            return;
        // A drawing is painted once more for a window that outgrows it.
        if (_isDrawing && Math.Max(width, height) > picture.Height)
            LoadPicture(design, width, height);
        else
            ReloadBackground();
        if (design.RotateBackgroundIfNeeded(width, height, Object))
            (width, height) = (height, width);
        Texture shown = meshRenderer.Material.Texture;
        KRTUtil.CreateSimpleQuadMesh(mesh, width, height, design.GetUVRectForTable(new Vector2(shown.Width, shown.Height), width, height));
    }

    /// <summary>A photo has one picture for wide and one for tall windows.</summary>
    public void ReloadBackground()
    {
        if (bgDefinition is { } design && design.ShouldReloadBackground())
            LoadPicture(design, Window.Width, Window.Height);
    }

    private bool LoadPicture(KRTBackgroundDefinition design, float width, float height)
    {
        if (design.GetDefaultAssetName() is not { } name || design.ReadPicture(name) is not { } file)
            return false;
        // Photos keep their pixels.
        _isDrawing = file is [(byte)'<', ..];
        using Bitmap? picture = Bitmap.Decode(file, _isDrawing ? (int)Math.Max(width, height) : 0, whole: true);
        if (picture is null)
            return false;
        meshRenderer?.Material?.Texture?.Dispose();
        SetBackgroundTexture(new Texture(picture), design.backgroundTint);
        return true;
    }
}
