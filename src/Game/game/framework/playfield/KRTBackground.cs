namespace KRT.Common;

/// <summary>The cloth under everything: its picture fills the window and is cropped, never stretched.</summary>
public sealed class KRTBackground : Component
{
    private KRTBackgroundDefinition? _design;
    private MeshRenderer? _renderer;

    public void ChangeBackground(KRTBackgroundDefinition design, float width, float height)
    {
        if (design != _design && Content.Load<byte[]>($"{design.assetBundleName}/{design.resourceName}.svg") is { } svg)
        {
            _design = design;
            _renderer ??= Object.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (new Mesh(), new Material()));
            using Bitmap picture = new Drawing(svg).Paint((int)Math.Max(width, height));
            _renderer.Material!.Texture?.Dispose();
            _renderer.Material.Texture = new Texture(picture);
        }
        SetBackgroundDimensions(width, height);
    }

    public void SetBackgroundDimensions(float width, float height)
    {
        if (_renderer is not { Mesh: { } mesh, Material.Texture: { } picture })
            return;
        float scale = Math.Max(width / picture.Width, height / picture.Height);
        Vector2 shown = new(width / scale / picture.Width, height / scale / picture.Height);
        mesh.Clear();
        mesh.Add(new Rect(-width / 2, -height / 2, width, height), new Rect((1 - shown.X) / 2, (1 - shown.Y) / 2, shown.X, shown.Y));
    }
}
