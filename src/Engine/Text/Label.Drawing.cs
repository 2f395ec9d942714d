/*
 * Draws a label from a cached mesh. Draw rebuilds it only when the text, resolution, size, baked
 * color or atlas version has changed, and otherwise just places it anew. A build runs from
 * BuildGlyphs through Fill, which lays shadow, outline and face over each other, to AddLine, which
 * walks the pieces of a line and adds glyphs, underlines and sprites. Glyphs and underlines share
 * one mesh on the atlas texture; sprites are listed apart and drawn after it. _ownColors decides
 * whether colors are stored in the vertices or come from the tint.
 */
using System.Numerics;

namespace Felt;

// A label's mesh is in pixels from the lower left of its rectangle, so that glyphs are sharp once it is snapped to whole pixels.
public partial class Label
{
    private readonly Mesh _glyphs = new();
    private readonly List<(Sprite Sprite, Rect Area, Color? Color)> _sprites = [];
    private Vector2 _resolution, _builtSize;
    private Color _builtColor;
    /// <summary>
    /// The atlas version that the uvs in _glyphs belong to; with any other they would point at the
    /// wrong glyphs.
    /// </summary>
    private int _atlasVersion;
    private bool _ownColors;

    internal override void Draw(Batch batch, Canvas canvas, in GraphicPlace place)
    {
        Rect area = Rect.Area;
        Matrix4x4 world = Rect.World;
        world.M41 += place.Shift.X;
        world.M42 += place.Shift.Y;
        // Leaves before TakeStale, so a change made while the label is out of view is still
        // noticed when it is next drawn.
        if (_length == 0 || !Pixels.IsVisible(area, world, place.Clip))
            return;
        UpdateRestingScale(world, canvas);
        GlyphAtlas atlas = GlyphAtlas.Shared;
        bool isStale = TakeStale();
        // A new color needs a rebuild only if it is stored in the vertices; otherwise the tint
        // below brings it.
        if (isStale || _resolution != Resolution || _builtSize != area.Size || _atlasVersion != atlas.Version
            || (_ownColors && _builtColor != Color))
        {
            (_resolution, _builtSize, _builtColor) = (Resolution, area.Size, Color);
            BuildGlyphs(atlas);
        }
        // Leads from mesh pixels back to the rectangle's units and then into the world: at a
        // resolution of 2, pixel 200 lies 100 units from the left edge.
        Matrix4x4 pixels = Matrix4x4.CreateScale(1 / _resolution.X, 1 / _resolution.Y, 1);
        pixels.Translation = new Vector3(area.X, area.Y, 0);
        pixels *= world;
        if (!IsScaling && Pixels.IsUpright(pixels))
        {
            // A scale of exactly 1 and a whole origin put each mesh pixel on one screen pixel.
            Vector2 origin = Pixels.Round(new Vector2(pixels.M41, pixels.M42));
            (pixels.M11, pixels.M22, pixels.M41, pixels.M42) = (1, 1, origin.X, origin.Y);
        }
        // Vertices with their own colors get a white tint that carries only the label's alpha, or
        // the color would be applied twice.
        var (tint, glow) = Shade(place.Alpha, _ownColors ? Color.White with { A = Color.A } : Color);
        batch.Add(_glyphs, pixels, new Patch(atlas.Texture, new Rect(0, 0, 1, 1)), tint, glow, place.Clip);
        foreach (var (sprite, spot, color) in _sprites)
        {
            _quad.Clear();
            _quad.Add(spot, new Rect(0, 0, 1, 1));
            (tint, glow) = Shade(place.Alpha, color is { } own ? own with { A = own.A * Color.A } : Color);
            batch.Add(_quad, pixels, sprite.At(spot.Size), tint, glow, place.Clip);
        }
    }

    private readonly Mesh _quad = new();

    private void BuildGlyphs(GlyphAtlas atlas)
    {
        // The first read of Texture creates it and raises Version, so it has to happen before the
        // version is noted.
        _ = atlas.Texture;
        // If the atlas is replaced during the build, the glyphs placed before that are invalid, so the build is repeated once.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            _atlasVersion = atlas.Version;
            Fill(atlas);
            if (_atlasVersion == atlas.Version)
                return;
        }
        // Accepts the second build even if the atlas was replaced again; otherwise the label would
        // be rebuilt in each frame.
        _atlasVersion = atlas.Version;
    }

    private void Fill(GlyphAtlas atlas)
    {
        _glyphs.Clear();
        _sprites.Clear();
        Rect area = Rect.Area, inner = Inner;
        float size = Fit(inner.Size);
        _ownColors = _flow.IsColored || _look is not null;
        // Layers added later cover earlier ones. The shadow takes the outline's width too, so that
        // it matches the outlined shape.
        if (_look is { Shadow: { } shadow } look)
            AddLayer(atlas, inner, size, shadow, look.ShadowOffset, look.Outline is null ? 0 : look.OutlineWidth, look.ShadowBlur);
        if (_look is { Outline: { } outline, OutlineWidth: > 0 })
            AddLayer(atlas, inner, size, outline, default, _look.OutlineWidth, 0);
        // The null color marks the face: its pieces use their own colors, and only this layer adds
        // sprites.
        AddLayer(atlas, inner, size, null, default, 0, 0);

        void AddLayer(GlyphAtlas atlas, Rect inner, float size, Color? color, Vector2 offset, float stroke, float blur)
        {
            ReadOnlySpan<TextFlow.Line> lines = _flow.Lines;
            for (int i = 0; i < lines.Length; i++)
            {
                // Shares out the width left over: a line of 140 in 200 starts at 0 when aligned
                // left, 30 when centered and 60 when aligned right.
                float x = inner.X - area.X + (inner.Width - lines[i].Width * size) * _align.Fractions().X + offset.X;
                float y = BaseLine(inner, size, i) - area.Y + offset.Y;
                AddLine(atlas, lines[i], new Vector2(x, y) * _resolution, size, color, stroke, blur);
            }
        }
    }

    private void AddLine(GlyphAtlas atlas, TextFlow.Line line, Vector2 pen, float size, Color? color, float stroke, float blur)
    {
        // All glyphs of a line get the same whole-pixel baseline; X keeps its fraction for
        // AddGlyph.
        pen.Y = MathF.Round(pen.Y);
        foreach (ref readonly TextFlow.Piece piece in _flow.Pieces[line.First..line.End])
        {
            // The em is in vertical pixels, so horizontal distances are corrected by stretch where
            // the two resolutions differ.
            float em = size * piece.Style.Scale * _resolution.Y, stretch = _resolution.X / _resolution.Y;
            if (piece.Word is { } word)
            {
                foreach (ref readonly Glyph glyph in word.Glyphs.AsSpan())
                {
                    Vector2 at = pen + new Vector2(glyph.X * stretch, glyph.Y) * em;
                    AddGlyph(atlas, glyph, at, em, color ?? piece.Style.Color, isFace: color is null, stroke, blur);
                }
            }
            else if (piece.Sprite is { } sprite && color is null)
            {
                // Centers the sprite on half the height of a capital letter.
                float height = MathF.Round(TextFlow.SpriteHeight * em), middle = Typefaces.All.Own(_font.Weight).CapHeight / 2 * em;
                float width = MathF.Round(piece.Width * size * _resolution.X);
                var spot = new Rect(MathF.Round(pen.X), MathF.Round(pen.Y + middle - height / 2), width, height);
                _sprites.Add((sprite, spot, piece.Style.Color));
            }
            // The width of a piece is multiplied by size alone, without the style's scale that em
            // includes.
            float end = pen.X + piece.Width * size * _resolution.X;
            if (piece.Style.Underline)
                AddUnderline(atlas, pen, end, em, color ?? piece.Style.Color);
            pen.X = end;
        }
    }

    private void AddGlyph(GlyphAtlas atlas, in Glyph glyph, Vector2 at, float em, Color? color, bool isFace, float stroke, float blur)
    {
        // Small glyphs need subpixel positions, or their spacing would be uneven; whole pixels are enough for large ones.
        int steps = em < 26 ? 4 : em < 52 ? 2 : 1;
        // Splits the position into a whole pixel and a shift painted into the glyph: with 4 steps,
        // 10.3 becomes 10.25, so x is 10 and the key's shift is 1.
        float place = MathF.Floor(at.X * steps + 0.5f) / steps, x = MathF.Floor(place);
        // Stroke and blur are keyed in quarter pixels: a stroke of 1.5 at a resolution of 2 gives
        // 12, which is 3 pixels.
        float scale = _resolution.Y * 4;
        var key = new GlyphKey(
            glyph.Typeface.Number, glyph.Id, (int)MathF.Round(em * 64), (byte)((place - x) * 4),
            (ushort)MathF.Round(stroke * scale), (ushort)MathF.Round(blur * scale));
        AtlasGlyph picture = atlas.Get(key, glyph.Typeface);
        // The atlas returns an empty area for glyphs without a picture, such as spaces.
        if (picture.Area.Width <= 0)
            return;
        Rect area = picture.Area with { X = picture.Area.X + x, Y = picture.Area.Y + MathF.Round(at.Y) };
        if (!_ownColors)
        {
            _glyphs.Add(area, picture.Uv);
            return;
        }
        if (color is null && isFace && _look is { Fill: { } top, FillFoot: { } foot })
            AddShaded(area, picture.Uv, MathF.Round(at.Y), em * glyph.Typeface.CapHeight, top, foot);
        else
            _glyphs.Add(area, picture.Uv, color ?? Face);
    }

    /// <summary>
    /// Leaves out the label's alpha, as the tint in Draw multiplies it in: at 0.5 it would
    /// otherwise end up as 0.25.
    /// </summary>
    private Color Face => (_look?.Fill ?? Color) with { A = _look?.Fill?.A ?? 1 };

    // The gradient runs from the cap height to the baseline.
    private void AddShaded(Rect area, Rect uv, float baseLine, float height, Color top, Color foot)
    {
        // The index of the first of the four vertices added next; their colors are then
        // overwritten, the first and last being the lower ones.
        int first = _glyphs.Positions.Length;
        _glyphs.Add(area, uv, foot);
        Span<Color> colors = _glyphs.Colors[first..];
        Color low = At(area.Y), high = At(area.Top);
        (colors[0], colors[1], colors[2], colors[3]) = (low, high, high, low);

        // Measures from the baseline, not from the glyph's box, so low and tall letters share one
        // gradient: 10 above the baseline at a height of 20 is halfway.
        Color At(float y) => Color.Lerp(foot, top, (y - baseLine) / height);
    }

    private void AddUnderline(GlyphAtlas atlas, Vector2 pen, float end, float em, Color? color)
    {
        // Thickness grows with the text but stays at least a pixel: an em of 40 gives 3, an em of
        // 5 gives 1.
        float thick = MathF.Max(1, MathF.Round(em * 0.065f)), y = pen.Y - MathF.Round(em * 0.13f) - thick / 2;
        // Rounds both ends before subtracting, so the underlines of neighboring pieces meet
        // without gap or overlap.
        var area = new Rect(MathF.Round(pen.X), MathF.Round(y), MathF.Round(end) - MathF.Round(pen.X), thick);
        if (_ownColors)
            _glyphs.Add(area, atlas.White, color ?? Face);
        else
            _glyphs.Add(area, atlas.White);
    }
}
