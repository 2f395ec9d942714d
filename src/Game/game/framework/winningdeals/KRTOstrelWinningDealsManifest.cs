using System.Globalization;

namespace KRT.Ostrel;

/// <summary>A list of built-in deals: a text with one deal a line, as "id cards solution".</summary>
public sealed class KRTOstrelWinningDealsManifest(string text)
{
    // Lines are only taken apart when they are asked for: a game needs one of a thousand.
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

    /// <summary>None when the file is missing.</summary>
    public static KRTOstrelWinningDealsManifest? Load(string path) =>
        Content.Load<string>(path) is { } text ? new KRTOstrelWinningDealsManifest(text) : null;
}
