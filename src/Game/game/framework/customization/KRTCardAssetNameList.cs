using System.Globalization;

namespace KRT.Common;

/// <summary>A selection of cards, each written as the suit's letter and the rank's number in any order.</summary>
public sealed class KRTCardAssetNameList(IReadOnlyList<string> cardAssetNames)
{
    public static readonly KRTCardAssetNameList
        WHOLE_DECK = new([.. "sdch".SelectMany(static suit => Enumerable.Range(1, 13).Select(rank => $"{suit}{rank}"))]),
        PREVIEW = new(["s10", "d11", "c12", "h13", "s1"]);

    // The names never change, so the cache is filled once.
    private readonly (char Suit, int Rank)[] cards = CacheCardAssets(cardAssetNames);

    /// <summary>The asset names of these cards, built from a design's name format.</summary>
    public string[] GetCardAssetNames(string nameFormat) =>
        Array.ConvertAll(cards, card => string.Format(CultureInfo.InvariantCulture, nameFormat, card.Suit, card.Rank));

    private static (char, int)[] CacheCardAssets(IReadOnlyList<string> names) => [.. names.Select(Read)];

    private static (char, int) Read(string name) => (
        name.First(static c => !char.IsAsciiDigit(c)),
        int.Parse(string.Concat(name.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture));
}
