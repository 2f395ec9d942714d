using System.Text;

namespace Felt;

/// <summary>The library of screen and block files; each is parsed once.</summary>
internal sealed class Library(Func<string, string?> read, ThemeData theme, Report report)
{
    private readonly Dictionary<string, Markup?> _files = new(StringComparer.Ordinal);

    public ThemeData Theme => theme;

    public Report Report => report;

    /// <summary>The root element of a file below the content folder; null when it is missing or not valid XML.</summary>
    public Markup? File(string path)
    {
        if (_files.TryGetValue(path, out Markup? root))
            return root;
        string? text = read(path);
        return _files[path] = text is null ? null : Markup.Read(path + ".xml", text, report);
    }

    /// <summary>The block of this name: "TextButton" is in "blocks/text-button.xml".</summary>
    public Markup? Block(string name) => File("blocks/" + FileName(name));

    private static string FileName(string name)
    {
        var file = new StringBuilder();
        foreach (char c in name)
        {
            if (char.IsUpper(c) && file.Length > 0)
                file.Append('-');
            file.Append(char.ToLowerInvariant(c));
        }
        return file.ToString();
    }
}
