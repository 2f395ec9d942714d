using System.Buffers;
using System.Text;
using HarfBuzzSharp;

namespace Felt;

/// <summary>A glyph and its position in a word. Lengths are fractions of the font size; Character is its index in the word.</summary>
internal readonly record struct Glyph(Typeface Typeface, ushort Id, float X, float Y, float Advance, int Character);

/// <summary>A word shaped in one font.</summary>
internal sealed record Word(Glyph[] Glyphs, float Width);

/// <summary>Shapes words into glyphs and caches them: most of a program's texts consist of the same few hundred words.</summary>
internal sealed class Shaping
{
    private const int MostWords = 8000;

    private static readonly Static<Shaping> s_shaping = new(static () => new Shaping());
    private static readonly SearchValues<char> s_numbers = SearchValues.Create("0123456789.,:%+-−/ \u00a0\u202f");
    private static readonly Feature[] s_plain = [], s_digits = [Feature.Parse("tnum=1")];

    private readonly Dictionary<Font, Dictionary<string, Word>> _words = [];
    private readonly HarfBuzzSharp.Buffer _buffer = new();
    private readonly List<Glyph> _glyphs = [];
    private int _count;

    public static Shaping Shared => s_shaping.Value!;

    /// <summary>
    /// Numbers are composed from single characters instead of being cached whole, so that a running clock does not allocate.
    /// </summary>
    public static bool IsNumber(ReadOnlySpan<char> text) => !text.ContainsAnyExcept(s_numbers);

    public Word Get(Font font, ReadOnlySpan<char> text)
    {
        if (!_words.TryGetValue(font, out Dictionary<string, Word>? words))
            _words[font] = words = new Dictionary<string, Word>(StringComparer.Ordinal);
        if (words.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out Word? known))
            return known;
        if (_count >= MostWords)
            Clear();
        _count++;
        return words[text.ToString()] = Shape(font, text);
    }

    /// <summary>Clears the cache, as is needed when the fallback typefaces change.</summary>
    public void Clear()
    {
        foreach (Dictionary<string, Word> all in _words.Values)
            all.Clear();
        _count = 0;
    }

    private Word Shape(Font font, ReadOnlySpan<char> text)
    {
        _glyphs.Clear();
        float width = 0;
        for (int from = 0; from < text.Length;)
        {
            Typeface typeface = TypefaceAt(font, text, from);
            int to = from + Length(text, from);
            while (to < text.Length && (IsMark(text, to) || TypefaceAt(font, text, to) == typeface))
                to += Length(text, to);
            width = Add(font, typeface, text[from..to], from, width);
            from = to;
        }
        return new Word([.. _glyphs], width);
    }

    private float Add(Font font, Typeface typeface, ReadOnlySpan<char> text, int from, float x)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text);
        // One font file may hold glyph variants for several languages.
        _buffer.Language = new Language(Typefaces.All.Language);
        _buffer.GuessSegmentProperties();
        typeface.Shape(_buffer, font.Digits ? s_digits : s_plain);
        ReadOnlySpan<GlyphInfo> infos = _buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = _buffer.GetGlyphPositionSpan();
        float scale = 1f / typeface.Units;
        for (int i = 0; i < infos.Length; i++)
        {
            GlyphPosition at = positions[i];
            float advance = at.XAdvance * scale;
            _glyphs.Add(new Glyph(
                typeface, (ushort)infos[i].Codepoint, x + at.XOffset * scale, at.YOffset * scale, advance, from + (int)infos[i].Cluster));
            x += advance;
        }
        return x;
    }

    private static Typeface TypefaceAt(Font font, ReadOnlySpan<char> text, int index)
    {
        Rune.DecodeFromUtf16(text[index..], out Rune rune, out _);
        return Typefaces.All.For(font.Weight, rune.Value);
    }

    private static int Length(ReadOnlySpan<char> text, int index) =>
        char.IsHighSurrogate(text[index]) && index + 1 < text.Length && char.IsLowSurrogate(text[index + 1]) ? 2 : 1;

    // Accents, joiners and variation selectors belong to the preceding character.
    private static bool IsMark(ReadOnlySpan<char> text, int index)
    {
        Rune.DecodeFromUtf16(text[index..], out Rune rune, out _);
        return rune.Value is 0x200D or >= 0xFE00 and <= 0xFE0F || Rune.GetUnicodeCategory(rune) is
            System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.EnclosingMark;
    }
}
