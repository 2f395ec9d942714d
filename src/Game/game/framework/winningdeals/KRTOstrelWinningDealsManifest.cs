using System.Globalization;

namespace KRT.Ostrel;

/// <summary>A manifest of built-in winning deals: a text with one deal per line, as "id cards solution".</summary>
public sealed class KRTOstrelWinningDealsManifest(string text)
{
    // Lines are parsed only on demand: a game needs one out of a thousand.
    private readonly string[] _lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public int Count => _lines.Length;

    public KRTOstrelSavedDeal this[int index]
    {
        get
        {
            string[] parts = _lines[index].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            return new KRTOstrelSavedDeal(
                int.Parse(parts[0], CultureInfo.InvariantCulture), parts[1], parts.Length > 2 ? parts[2] : "");
        }
    }

    /// <summary>Returns null if the file is missing.</summary>
    public static KRTOstrelWinningDealsManifest? Load(string path) =>
        Content.Load<string>(path) is { } text ? new KRTOstrelWinningDealsManifest(text) : null;
}
