namespace Felt;

/// <summary>
/// A beveled image: the shape in the color of its lower edge, and on top the same shape, shorter by <see cref="Depth"/>, in the image's
/// color. <see cref="Foot"/> adds a gradient from top to bottom.
/// </summary>
public sealed class BevelImage : Image
{
    private Color? _edge, _foot;
    private float _depth = 10;

    public Color? Edge { get => _edge; set => Set(ref _edge, value); }

    public Color? Foot { get => _foot; set => Set(ref _foot, value); }

    /// <summary>The visible height of the edge, in units.</summary>
    public float Depth { get => _depth; set => Set(ref _depth, value); }

    protected override void Build(Mesh mesh)
    {
        Rect area = Rect.Area;
        Color foot = Foot is { } tone ? Relative(tone) : Color.White;
        if (Edge is not { } edge)
        {
            AddSprite(mesh, area, foot, Color.White, Sink);
            return;
        }
        edge = Relative(edge);
        float depth = Depth * Unit, rest = Math.Min(depth, 2 * Unit);
        AddSprite(mesh, area with { Height = area.Height - Sink }, edge, edge);
        float raised = Math.Max(rest, depth - Sink);
        AddSprite(mesh, new Rect(area.X, area.Y + raised, area.Width, area.Height - Sink - raised), foot, Color.White);
    }

    // The graphic's color multiplies the whole mesh, so other colors are given as fractions of it. They are all darker.
    private Color Relative(Color tone) => new(Part(tone.R, Color.R), Part(tone.G, Color.G), Part(tone.B, Color.B));

    private static float Part(float tone, float whole) => whole <= 0 ? 1 : tone / whole;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }
}
