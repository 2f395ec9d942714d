using System.Runtime.InteropServices;

namespace Felt;

/// <summary>
/// The flow of a text: split into pieces and broken into lines. All lengths are fractions of the font size, so that another size only needs
/// new line breaks.
/// </summary>
internal sealed class TextFlow
{
    // Punctuation that never begins a line, and brackets that never end one, in scripts without spaces.
    private const string NoStart = "、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】°′″℃ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ…‥％〜～)]!?,.:;%";
    private const string NoEnd = "‘“（〔［｛〈《「『【([";

    private readonly List<Piece> _pieces = [];
    private readonly List<Line> _lines = [];
    private readonly TextTags _tags = new();

    /// <summary>A piece of the text: a word, spaces, a sprite or a line break. Length counts its characters.</summary>
    public readonly record struct Piece(Word? Word, Sprite? Sprite, TextStyle Style, float Width, PieceKind Kind, int Length)
    {
        /// <summary>The x at which one of the piece's characters begins.</summary>
        public float XOf(int character)
        {
            foreach (ref readonly Glyph glyph in (Word?.Glyphs ?? []).AsSpan())
            {
                if (glyph.Character >= character)
                    return glyph.X * Style.Scale;
            }
            return character > 0 ? Width : 0;
        }
    }

    /// <summary>
    /// A line: the pieces from First up to End; trailing spaces do not count for the width. Above is the height of the lines before it and
    /// Scale its own, each by its largest font scale.
    /// </summary>
    public readonly record struct Line(int First, int End, float Width, float Above, float Scale);

    public ReadOnlySpan<Piece> Pieces => CollectionsMarshal.AsSpan(_pieces);

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);

    public IReadOnlyList<string> Links => _tags.Links;

    /// <summary>Whether parts of the text have colors of their own.</summary>
    public bool IsColored { get; private set; }

    /// <summary>The width of the widest piece that cannot be broken.</summary>
    public float WidestPiece { get; private set; }

    public float WidestLine { get; private set; }

    /// <summary>The height of all lines, where a line of unscaled text counts as 1.</summary>
    public float Height { get; private set; }

    public void Read(ReadOnlySpan<char> text, Font font, float size, bool raw, Func<string, Sprite?> findSprite)
    {
        _pieces.Clear();
        _tags.Reset();
        IsColored = false;
        TextStyle style = _tags.Style(font);
        int from = 0;
        for (int i = 0; i < text.Length;)
        {
            if (text[i] != '<' || raw)
            {
                i++;
                continue;
            }
            int length = _tags.Take(text[i..], size, out ReadOnlySpan<char> sprite, out Color? spriteColor);
            if (length == 0)
            {
                i++;
                continue;
            }
            AddText(text[from..i], style);
            style = _tags.Style(font);
            IsColored |= style.Color is not null || spriteColor is not null;
            if (!sprite.IsEmpty && findSprite(sprite.ToString().ToLowerInvariant()) is { } picture)
            {
                TextStyle spriteStyle = style with { Color = spriteColor ?? style.Color };
                _pieces.Add(new Piece(null, picture, spriteStyle, SpriteWidth(picture) * style.Scale, PieceKind.Sprite, 0));
            }
            i += length;
            from = i;
        }
        AddText(text[from..], style);
        WidestPiece = Widest();
    }

    /// <summary>Breaks the text into lines of at most this width.</summary>
    public void Break(float width)
    {
        _lines.Clear();
        WidestLine = Height = 0;
        ReadOnlySpan<Piece> pieces = Pieces;
        int first = 0;
        // The width up to the last visible piece, and the width including trailing spaces.
        float shown = 0, all = 0;
        for (int i = 0; i < pieces.Length;)
        {
            Piece piece = pieces[i];
            if (piece.Kind == PieceKind.Break)
            {
                End(i);
                first = ++i;
                continue;
            }
            int end = i + 1;
            float next = piece.Width;
            for (; end < pieces.Length && pieces[end].Kind == PieceKind.Joined; end++)
                next += pieces[end].Width;
            if (piece.Kind != PieceKind.Blank && first < i && shown > 0 && all + next > width + 0.001f)
            {
                End(i);
                first = i;
            }
            all += next;
            if (piece.Kind != PieceKind.Blank)
                shown = all;
            i = end;
        }
        End(pieces.Length);

        void End(int end)
        {
            float scale = 0;
            foreach (ref readonly Piece piece in Pieces[first..end])
                scale = Math.Max(scale, piece.Style.Scale);
            scale = scale > 0 ? scale : 1;
            _lines.Add(new Line(first, end, shown, Height, scale));
            Height += scale;
            WidestLine = Math.Max(WidestLine, shown);
            shown = all = 0;
        }
    }

    /// <summary>Makes the lines about equally long without adding one, which looks better in centered text.</summary>
    public void Balance(float width)
    {
        int lines = _lines.Count;
        if (lines is < 2 or > 6)
            return;
        float low = WidestLine / 2, high = WidestLine;
        while (high - low > 0.25f)
        {
            float middle = (low + high) / 2;
            Break(middle);
            if (_lines.Count > lines || WidestLine > width)
                low = middle;
            else
                high = middle;
        }
        Break(high);
    }

    /// <summary>A sprite in a text is a little higher than a capital letter, and keeps its aspect ratio.</summary>
    public static float SpriteWidth(Sprite sprite) => SpriteHeight * sprite.Size.X / Math.Max(1, sprite.Size.Y);

    public const float SpriteHeight = 0.95f;

    private float Widest()
    {
        float widest = 0, word = 0;
        foreach (ref readonly Piece piece in Pieces)
        {
            word = piece.Kind == PieceKind.Joined ? word + piece.Width : piece.Kind == PieceKind.Blank ? 0 : piece.Width;
            widest = Math.Max(widest, word);
        }
        return widest;
    }

    private void AddText(ReadOnlySpan<char> text, TextStyle style)
    {
        // A tag in the middle of a word does not allow a line break.
        bool joins = _pieces.Count > 0 && _pieces[^1].Kind is PieceKind.Word or PieceKind.Joined or PieceKind.Sprite;
        while (!text.IsEmpty)
        {
            int length;
            if (text[0] == '\n')
            {
                _pieces.Add(new Piece(null, null, style, 0, PieceKind.Break, 1));
                length = 1;
            }
            else if (IsBlank(text[0]))
            {
                for (length = 1; length < text.Length && IsBlank(text[length]); length++) { }
                Add(text[..length], style, PieceKind.Blank);
            }
            else
            {
                length = WordLength(text);
                AddWord(text[..length], style, joins);
            }
            joins = false;
            text = text[length..];
        }
    }

    private void AddWord(ReadOnlySpan<char> word, TextStyle style, bool joins)
    {
        if (!Shaping.IsNumber(word))
        {
            Add(word, style, joins ? PieceKind.Joined : PieceKind.Word);
            return;
        }
        for (int i = 0; i < word.Length; i++)
            Add(word.Slice(i, 1), style, joins || i > 0 ? PieceKind.Joined : PieceKind.Word);
    }

    private void Add(ReadOnlySpan<char> text, TextStyle style, PieceKind kind)
    {
        Word word = Shaping.Shared.Get(style.Font, text);
        _pieces.Add(new Piece(word, null, style, word.Width * style.Scale, kind, text.Length));
    }

    private static bool IsBlank(char c) => c is ' ' or '\t' or '\r' or '\u200b' or '\u3000';

    private static int WordLength(ReadOnlySpan<char> text)
    {
        int length = 1;
        for (; length < text.Length; length++)
        {
            char before = text[length - 1], c = text[length];
            if (c == '\n' || IsBlank(c))
                break;
            if (before is '-' or '–' or '—' && length > 1 && char.IsLetter(c))
                break;
            if ((IsDense(before) || IsDense(c)) && !NoStart.Contains(c) && !NoEnd.Contains(before))
                break;
        }
        return length;
    }

    // Scripts written without spaces, where a line may break after any character.
    private static bool IsDense(char c) => c is >= '\u2e80' and <= '\ua4cf' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uff60';
}

/// <summary>A Joined piece stays on the same line as the piece before it.</summary>
internal enum PieceKind { Word, Joined, Blank, Sprite, Break }
