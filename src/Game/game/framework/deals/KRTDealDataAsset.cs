namespace KRT.Common;

/// <summary>An authored deal in readable notation: "AH 2S TD ..", separated by spaces or line feeds.</summary>
public sealed class KRTDealDataAsset
{
    private const char FRIENDLY_SUIT_SPADES = 'S', FRIENDLY_SUIT_CLUBS = 'C', FRIENDLY_SUIT_DIAMONDS = 'D', FRIENDLY_SUIT_HEARTS = 'H';

    private static readonly char[] whitespaceSplitChars = ['\n', ' '];

    public string dealOrder { get; set; } = "";

    public bool allowDuplicates { get; set; }

    public int layoutId { get; set; }

    public string extraText { get; set; } = "";

    public string GetEncodedStringForDeal() => GetEncodedStringForDeal(dealOrder);

    /// <summary>Converts the readable notation to an encoded deal; only the first two characters of each word count.</summary>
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
