/*
 * Keeps the styling state while a caller walks through a text. At an opening bracket the caller
 * passes the rest of the text to Take, which either updates the stacks and counters or returns 0
 * and leaves them alone. Style then combines their current values with the base font. Reset has to
 * run before another text, or unclosed tags and old links would carry over.
 */
using System.Globalization;

namespace Felt;

/// <summary>
/// Parses text tags such as <c>&lt;b&gt;</c>. Each kind has its own stack, so tags may close in any order; an unclosed tag applies to the
/// end.
/// </summary>
internal sealed class TextTags
{
    private readonly Stack<Color?> _colors = [];
    private readonly Stack<float> _scales = [];
    /// <summary>
    /// Holds indexes into Links, so closing a link pops only the index and the id stays listed.
    /// </summary>
    private readonly Stack<int> _links = [];
    private int _bold, _underlined;

    /// <summary>The ids of the links, in order.</summary>
    public List<string> Links { get; } = [];

    public void Reset()
    {
        _colors.Clear();
        _scales.Clear();
        _links.Clear();
        Links.Clear();
        _bold = _underlined = 0;
    }

    /// <summary>
    /// The innermost open tag of a kind wins, so nested scales replace each other instead of
    /// multiplying. Bold raises the weight to at least 700; a font of 900 keeps its own. A link of
    /// -1 means that none is open.
    /// </summary>
    public TextStyle Style(Font font) => new(
        _bold > 0 ? font with { Weight = Math.Max(700, font.Weight) } : font,
        _scales.TryPeek(out float scale) ? scale : 1,
        _colors.TryPeek(out Color? color) ? color : null,
        _underlined > 0,
        _links.TryPeek(out int link) ? link : -1);

    /// <summary>
    /// Parses the tag at the start of the text and returns its length, or 0 when there is no valid tag. For a sprite tag it also outputs
    /// the name and color.
    /// </summary>
    public int Take(ReadOnlySpan<char> text, float size, out ReadOnlySpan<char> sprite, out Color? spriteColor)
    {
        sprite = default;
        spriteColor = null;
        int end = text.IndexOf('>');
        // Covers a missing bracket (-1) and an empty pair (1).
        if (end < 2)
            return 0;
        ReadOnlySpan<char> tag = text[1..end].Trim();
        bool closes = tag.StartsWith('/');
        if (closes)
            tag = tag[1..];
        int nameEnd = tag.IndexOfAny(' ', '=');
        ReadOnlySpan<char> name = nameEnd < 0 ? tag : tag[..nameEnd], value = Value(tag, name);
        // A closing tag is accepted even when nothing is open, except for a sprite, which has
        // none. An opening color or size with an unreadable value is refused and changes nothing.
        bool taken =
            Is(name, "b") ? Count(ref _bold, closes) :
            Is(name, "u") ? Count(ref _underlined, closes) :
            Is(name, "color") ? closes ? Pop(_colors) : Color.TryParse(value, out Color color) && Push(_colors, color) :
            Is(name, "size") ? closes ? Pop(_scales) : TryScale(value, size, out float scale) && Push(_scales, scale) :
            Is(name, "link") ? closes ? Pop(_links) : AddLink(value) :
            Is(name, "sprite") && !closes;
        if (!taken)
            return 0;
        if (Is(name, "sprite"))
        {
            sprite = Value(tag, "name");
            if (Color.TryParse(Value(tag, "color"), out Color own))
                spriteColor = own;
            if (sprite.IsEmpty)
                return 0;
        }
        return end + 1;
    }

    private bool AddLink(ReadOnlySpan<char> id)
    {
        Links.Add(id.ToString());
        return Push(_links, Links.Count - 1);
    }

    private static bool Is(ReadOnlySpan<char> a, ReadOnlySpan<char> b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    // The value after "key=", in quotes or up to the next space.
    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> tag, ReadOnlySpan<char> key)
    {
        // A match counts only as a whole key: for "name" in "sprite filename=a name=b", the hit
        // inside "filename" follows an "e" and is passed over, and the next one gives "b".
        for (int from = 0; from < tag.Length;)
        {
            int found = tag[from..].IndexOf(key, StringComparison.OrdinalIgnoreCase);
            if (found < 0)
                return default;
            from += found;
            int after = from + key.Length;
            if ((from == 0 || tag[from - 1] == ' ') && after < tag.Length && tag[after] == '=')
            {
                ReadOnlySpan<char> value = tag[(after + 1)..];
                if (value.Length > 0 && value[0] is '"' or '\'')
                {
                    int close = value[1..].IndexOf(value[0]);
                    return close < 0 ? value[1..] : value.Slice(1, close);
                }
                int end = value.IndexOf(' ');
                return end < 0 ? value : value[..end];
            }
            from = after;
        }
        return default;
    }

    private static bool TryScale(ReadOnlySpan<char> value, float size, out float scale)
    {
        bool percent = value.EndsWith("%");
        bool ok = float.TryParse(percent ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out scale) && scale > 0;
        // At size 48, both "50%" and "24" give 0.5. The floor of 1 prevents a division by zero.
        scale /= percent ? 100 : Math.Max(1, size);
        return ok;
    }

    private static bool Count(ref int depth, bool closes)
    {
        // Stopping at 0 keeps a stray closing tag from cancelling a later opening one.
        depth = Math.Max(0, depth + (closes ? -1 : 1));
        return true;
    }

    private static bool Push<T>(Stack<T> stack, T value)
    {
        stack.Push(value);
        return true;
    }

    private static bool Pop<T>(Stack<T> stack)
    {
        stack.TryPop(out _);
        return true;
    }
}
