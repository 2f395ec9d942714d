using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Felt;

/// <summary>A typeface from one font file: Skia paints its glyphs, HarfBuzz chooses and places them.</summary>
internal sealed class Typeface
{
    private readonly HarfBuzzSharp.Font _shaper;
    private readonly SKFont _glyphs;

    public Typeface(SKTypeface source, int number)
    {
        Source = source;
        Number = number;
        var face = new Face((_, tag) => Table(source, tag)) { UnitsPerEm = source.UnitsPerEm, Index = 0 };
        Units = source.UnitsPerEm;
        _shaper = new HarfBuzzSharp.Font(face);
        _shaper.SetScale(Units, Units);
        _shaper.SetFunctionsOpenType();
        _glyphs = new SKFont(source, 1000);
        SKFontMetrics metrics = _glyphs.Metrics;
        Ascent = -metrics.Ascent / 1000;
        Descent = metrics.Descent / 1000;
        CapHeight = metrics.CapHeight > 0 ? metrics.CapHeight / 1000 : 0.7f;
    }

    public SKTypeface Source { get; }

    /// <summary>Identifies the typeface in glyph keys.</summary>
    public int Number { get; }

    /// <summary>Font units per em, in which advances and offsets are measured.</summary>
    public int Units { get; }

    // These three are fractions of an em.
    public float Ascent { get; }

    public float Descent { get; }

    public float CapHeight { get; }

    public bool Has(int character) => _glyphs.ContainsGlyph(character);

    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => _shaper.Shape(buffer, features);

    private static unsafe Blob? Table(SKTypeface source, Tag tag)
    {
        int size = source.GetTableSize(tag);
        if (size <= 0)
            return null;
        nint data = (nint)NativeMemory.Alloc((nuint)size);
        if (!source.TryGetTableData(tag, 0, size, data))
        {
            NativeMemory.Free((void*)data);
            return null;
        }
        return new Blob(data, size, MemoryMode.ReadOnly, () => NativeMemory.Free((void*)data));
    }
}
