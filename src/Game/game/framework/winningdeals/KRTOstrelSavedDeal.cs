using System.Text;

namespace KRT.Ostrel;

/// <summary>A built-in deal: its id, card order and solution. The strings are kept as bytes until they are read.</summary>
public sealed class KRTOstrelSavedDeal(int id, string deckString, string solutionString)
{
    private readonly byte[] d = Compress(deckString), s = Compress(solutionString);
    private string? _deckString, _solutionString;

    public int id { get; } = id;

    public string deckString => _deckString ??= Decompress(d);

    public string solutionString => _solutionString ??= Decompress(s);

    public static byte[] Compress(string text) => [.. text.Select(static character => (byte)character)];

    public static string Decompress(byte[] bytes) => Encoding.Latin1.GetString(bytes);
}
