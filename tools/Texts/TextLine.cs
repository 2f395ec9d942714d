using System.Security.Cryptography;
using System.Text;

namespace Wendrel.Tools.Texts;

/// <summary>One line of a text file: "KRT.DONE = Done".</summary>
internal readonly struct TextLine(int number, string group, string name, string text)
{
    public int Number { get; } = number;

    public string Group { get; } = group;

    public string Name { get; } = name;

    public string Text { get; } = text;

    /// <summary>The first four bytes of the name's MD5 digest. Saved data holds this number, so the rule never changes.</summary>
    public int Id
    {
        get
        {
#pragma warning disable CA5351 // A short name for a text, not a secret.
            using var md5 = MD5.Create();
#pragma warning restore CA5351
            var hash = md5.ComputeHash(Encoding.UTF8.GetBytes(Group == "KRT" ? Name : Group + Name));
            return hash[0] | hash[1] << 8 | hash[2] << 16 | hash[3] << 24;
        }
    }

    /// <summary>
    /// Parses a line. Returns the fault when it is malformed; for blank lines and comments, both the fault and the line are null.
    /// </summary>
    public static string? Read(int number, string source, out TextLine? line)
    {
        line = null;
        var trimmed = source.Trim();
        if (trimmed.Length == 0 || trimmed[0] == '#')
            return null;

        var equals = trimmed.IndexOf('=');
        if (equals < 0)
            return "expected 'KRT.NAME = text'";
        var key = trimmed.Substring(0, equals).Trim();
        var text = trimmed.Substring(equals + 1).Trim();

        var dot = key.IndexOf('.');
        var group = dot < 0 ? "" : key.Substring(0, dot);
        var name = key.Substring(dot + 1);
        if (group is not ("KRT" or "Game"))
            return $"'{key}' must begin with 'KRT.' or 'Game.'";
        if (!IsName(name))
            return $"'{name}' is no name: use capitals, digits and '_', beginning with a letter";
        if (text.Length == 0)
            return $"'{key}' has no text";
        if (FindBadBrace(text) is { } fault)
            return $"'{key}': {fault}";

        line = new TextLine(number, group, name, text);
        return null;
    }

    private static bool IsName(string name)
    {
        if (name.Length == 0 || name[0] is < 'A' or > 'Z')
            return false;
        foreach (var c in name)
        {
            if (c is not (>= 'A' and <= 'Z' or >= '0' and <= '9' or '_'))
                return false;
        }
        return name != "INVALID_KEY";
    }

    /// <summary>Texts are used as format strings: a brace that is neither doubled nor a placeholder would throw at run time.</summary>
    private static string? FindBadBrace(string text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is not ('{' or '}'))
                continue;
            if (i + 1 < text.Length && text[i + 1] == text[i])
            {
                i++;
                continue;
            }
            var end = text[i] == '{' ? text.IndexOf('}', i) : -1;
            if (end < i + 2 || text[i + 1] is < '0' or > '9')
                return $"the brace at '{text.Substring(i)}' is no placeholder like {{0}}; write it twice to print it";
            i = end;
        }
        return null;
    }
}
