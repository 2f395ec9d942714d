namespace KRT.Common;

/// <summary>An authored deal in friendly words: "AH 2S TD ..", separated by blanks or line feeds.</summary>
public sealed class KRTDealDataAsset
{
    private const char FRIENDLY_SUIT_SPADES = 'S', FRIENDLY_SUIT_CLUBS = 'C', FRIENDLY_SUIT_DIAMONDS = 'D', FRIENDLY_SUIT_HEARTS = 'H';

    private static readonly char[] whitespaceSplitChars = ['\n', ' '];

    public string dealOrder { get; set; } = "";

    public bool allowDuplicates { get; set; }

    public int layoutId { get; set; }

    public string extraText { get; set; } = "";

    public string GetEncodedStringForDeal() => GetEncodedStringForDeal(dealOrder);

    /// <summary>The deal text for friendly words; only the first two characters of each count.</summary>
    public static string GetEncodedStringForDeal(string friendlyText) => string.Concat(
        friendlyText.Split(whitespaceSplitChars, StringSplitOptions.RemoveEmptyEntries)
            .Select(piece => piece[0] + ConvertFriendlySuitIntoEncodedSuit(piece.Length > 1 ? piece[1] : ' ')));

    public static string ConvertFriendlySuitIntoEncodedSuit(char suit) => char.ToUpperInvariant(suit) switch
    {
        FRIENDLY_SUIT_SPADES => "1",
        FRIENDLY_SUIT_DIAMONDS => "2",
        FRIENDLY_SUIT_CLUBS => "3",
        FRIENDLY_SUIT_HEARTS => "4",
        _ => "0",
    };
}
