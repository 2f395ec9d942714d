using System.Numerics;

namespace Felt;

/// <summary>
/// A label shows text. Tags go in angle brackets and ignore case: color=#RRGGBB, b, u, size=.., link="ID", sprite name="Name" color=.. An
/// unclosed tag applies to the end of the text; unknown tags are printed.
/// </summary>
public partial class Label : Graphic
{
    // The height of a line without the spacing between lines, as a multiple of the size.
    private const float TightLine = 1.21f, LeastShrink = 0.85f;

    // A tag may name an icon in the plural, while its file is named in the singular.
    private static readonly Static<Func<string, Sprite?>> s_findSprite = new(static () => static name =>
        Content.Load<Sprite>($"art/icons/{name}") ?? Content.Load<Sprite>($"art/icons/{name.TrimEnd('s')}"));

    private readonly TextFlow _flow = new();
    private char[] _characters = [];
    private int _length;
    private string? _text = "";
    private Font _font;
    private float _size = 52, _minSize, _lineHeight = 1.35f;
    private TextLook? _look;
    private Align _align;
    private Vector4 _margin;
    private bool _wrap = true, _raw, _isRead;

    /// <summary>Returns the sprite for a sprite tag, given its name in lower case.</summary>
    public static Func<string, Sprite?> FindSprite { get => s_findSprite.Value!; set => s_findSprite.Value = value; }

    /// <summary>Overrides <see cref="FindSprite"/> for this label.</summary>
    public Func<string, Sprite?>? Sprites { get; set => Set(ref field, value); }

    public string Text
    {
        get => _text ??= new string(_characters, 0, _length);
        set
        {
            value ??= "";
            Set(value);
            _text = value;
        }
    }

    public Font Font { get => _font; set => Set(ref _font, value); }

    /// <summary>The font size, in units.</summary>
    public float Size { get => _size; set => Set(ref _size, value); }

    /// <summary>When above 0, text that is too large for its rectangle shrinks, at most to this size.</summary>
    public float MinSize { get => _minSize; set => Set(ref _minSize, value); }

    /// <summary>The distance between baselines, as a multiple of the size.</summary>
    public float LineHeight { get => _lineHeight; set => Set(ref _lineHeight, value); }

    public TextLook? Look
    {
        get => _look;
        set
        {
            if (_look == value)
                return;
            _look = value;
            Changed();
        }
    }

    public Align Align
    {
        get => _align;
        set
        {
            if (_align == value)
                return;
            _align = value;
            Changed();
        }
    }

    /// <summary>The margins inside the rectangle: left, bottom, right, top.</summary>
    public Vector4 Margin { get => _margin; set => Set(ref _margin, value); }

    /// <summary>Whether long lines wrap.</summary>
    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }

    /// <summary>Prints tags literally, for names that users typed.</summary>
    public bool Raw { get => _raw; set => Set(ref _raw, value); }

    /// <summary>The font size in use, smaller than <see cref="Size"/> when the text had to shrink.</summary>
    public float FittedSize => Fit(Inner.Size);

    /// <summary>Whether the text is wider than its rectangle, or has more lines than fit, even at its smallest size.</summary>
    internal bool Overflows
    {
        get
        {
            Vector2 room = Inner.Size;
            float size = Fit(room), height = (_flow.Height * _lineHeight - _lineHeight + 1) * size;
            return _flow.WidestLine * size > room.X + 0.1f * size || (_flow.Lines.Length > 1 && height > room.Y + 1);
        }
    }

    /// <summary>The bounds of the glyphs in local space, from the last line's descenders to the first line's cap height.</summary>
    public Rect Ink
    {
        get
        {
            Rect inner = Inner;
            float size = Fit(inner.Size);
            if (_flow.WidestLine <= 0)
                return new Rect(inner.Center.X, inner.Center.Y, 0, 0);
            Typeface typeface = Typefaces.All.Own(_font.Weight);
            float width = _flow.WidestLine * size, left = inner.X + (inner.Width - width) * _align.Fractions().X;
            float top = BaseLine(inner, size, 0) + typeface.CapHeight * size;
            float bottom = BaseLine(inner, size, _flow.Lines.Length - 1) - typeface.Descent * size;
            return new Rect(left, bottom, width, top - bottom);
        }
    }

    /// <summary>Sets <see cref="Text"/> without allocating a string. Does nothing when the text is the same.</summary>
    public void Set(ReadOnlySpan<char> text)
    {
        if (!IsAlive || text.SequenceEqual(_characters.AsSpan(0, _length)))
            return;
        if (_characters.Length < text.Length)
            _characters = new char[Math.Max(text.Length, _characters.Length * 2)];
        text.CopyTo(_characters);
        _length = text.Length;
        _text = null;
        TextChanged();
    }

    /// <summary>The height that the text needs when it is this wide.</summary>
    public float HeightAt(float width)
    {
        Read();
        if (_length == 0)
            return _margin.Y + _margin.W;
        float size = Fit(new Vector2(width - _margin.X - _margin.Z, float.PositiveInfinity));
        return MathF.Ceiling(_flow.Height * _lineHeight * size + _margin.Y + _margin.W);
    }

    /// <summary>The id of the link at a point in pixels from the window's lower left, or null.</summary>
    public string? LinkAt(Vector2 screenPoint)
    {
        Rect inner = Inner;
        float size = Fit(inner.Size);
        Vector3 point = Rect.ToLocal(new Vector3(Window.ToWorld(screenPoint), 0));
        ReadOnlySpan<TextFlow.Line> lines = _flow.Lines;
        for (int i = 0; i < lines.Length; i++)
        {
            float letters = size * lines[i].Scale, middle = BaseLine(inner, size, i) + 0.3f * letters;
            if (MathF.Abs(point.Y - middle) > _lineHeight * letters / 2)
                continue;
            float x = inner.X + (inner.Width - lines[i].Width * size) * _align.Fractions().X;
            foreach (ref readonly TextFlow.Piece piece in _flow.Pieces[lines[i].First..lines[i].End])
            {
                float end = x + piece.Width * size;
                if (piece.Style.Link >= 0 && point.X >= x && point.X < end)
                    return _flow.Links[piece.Style.Link];
                x = end;
            }
        }
        return null;
    }

    /// <summary>The local x of a caret before this character, for plain text on one line.</summary>
    internal float CaretAt(int character)
    {
        Rect inner = Inner;
        float size = Fit(inner.Size), x = inner.X + (inner.Width - _flow.WidestLine * size) * _align.Fractions().X;
        foreach (ref readonly TextFlow.Piece piece in _flow.Pieces)
        {
            if (character < piece.Length)
                return x + piece.XOf(character) * size;
            character -= piece.Length;
            x += piece.Width * size;
        }
        return x;
    }

    protected internal override Measure? Measure(Axis axis)
    {
        Read();
        if (axis == Axis.Y)
        {
            float height = HeightAt(Rect.Width);
            return new Measure(height, height);
        }
        _flow.Break(float.PositiveInfinity);
        float more = _margin.X + _margin.Z, widest = MathF.Ceiling(_flow.WidestLine * _size + more);
        float shrunk = _minSize > 0 ? Math.Min(1, _minSize / _size) : 1;
        return new Measure(Math.Min(widest, (_wrap ? _flow.WidestPiece : _flow.WidestLine) * _size * shrunk + more), widest);
    }

    private Rect Inner
    {
        get
        {
            Rect area = Rect.Area;
            return new Rect(
                area.X + _margin.X, area.Y + _margin.Y,
                Math.Max(0, area.Width - _margin.X - _margin.Z), Math.Max(0, area.Height - _margin.Y - _margin.W));
        }
    }

    private void Read()
    {
        if (_isRead)
            return;
        _flow.Read(_characters.AsSpan(0, _length), _font, _size, _raw, Sprites ?? FindSprite);
        _isRead = true;
    }

    /// <summary>Breaks the lines for the largest size that fits, and returns that size.</summary>
    private float Fit(Vector2 room)
    {
        Read();
        float size = LargestSize(room);
        if (_wrap && _align is Align.Center or Align.Top or Align.Bottom)
            _flow.Balance(room.X / size);
        return size;
    }

    private float LargestSize(Vector2 room)
    {
        if (Fits(room, _size) || _minSize <= 0 || _minSize >= _size)
            return _size;
        // A single line is shrunk a little in preference to wrapping it.
        _flow.Break(float.PositiveInfinity);
        float line = Math.Min(room.X / Math.Max(0.01f, _flow.WidestLine), room.Y / (TightLine * _flow.Height));
        if (_flow.Lines.Length == 1 && line >= Math.Max(_minSize, _size * LeastShrink))
            return line;
        float low = _minSize, high = _size;
        while (high - low > 0.5f)
        {
            float middle = (low + high) / 2;
            if (Fits(room, middle))
                low = middle;
            else
                high = middle;
        }
        Fits(room, low);
        return low;
    }

    private bool Fits(Vector2 room, float size)
    {
        float width = room.X / size;
        _flow.Break(_wrap ? width : float.PositiveInfinity);
        float lineHeight = _flow.Lines.Length > 1 ? _lineHeight : Math.Min(_lineHeight, TightLine);
        return _flow.WidestLine <= width + 0.01f && _flow.Height * lineHeight * size <= room.Y + 1;
    }

    private float BaseLine(Rect inner, float size, int line)
    {
        Typeface typeface = Typefaces.All.Own(_font.Weight);
        float height = _flow.Height * _lineHeight * size, top = inner.Top - (inner.Height - height) * (1 - _align.Fractions().Y);
        TextFlow.Line at = _flow.Lines[line];
        return top - (at.Above * _lineHeight + at.Scale * (_lineHeight + typeface.Ascent - typeface.Descent) / 2) * size;
    }

    private void TextChanged()
    {
        _isRead = false;
        Changed();
        Layout.ContentChanged(this);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        TextChanged();
    }
}
