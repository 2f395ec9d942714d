/*
 * Turns ranks and suits into short texts, translated names and rich text labels. The lookup tables
 * are indexed directly by the enum values, and range checks in front of them turn an unknown rank
 * or suit into an empty text or key 0. The label methods combine the rank text, the sprite name
 * and the suit's color from these helpers.
 */
using System.Globalization;
using KRT.Localization;

namespace KRT.Common;

// Card names, and the rich text labels that show a card inside a text.
public partial class KRTCard
{
    private const string RED_TEXT_COLOR = "#FF0016", BLACK_TEXT_COLOR = "#050606";

    /// <summary>
    /// Index 0 is a placeholder, so a rank's number is its index: 11 gives J. The order here and in
    /// rankKeys must follow the Rank enum.
    /// </summary>
    private static readonly string[] rankTexts = ["", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    /// <summary>
    /// The order must follow the Suit enum, with 0 meaning no key.
    /// </summary>
    private static readonly LocKey.KRT[] suitKeys =
        [0, LocKey.KRT.CARD_SUIT_SPADES, LocKey.KRT.CARD_SUIT_DIAMONDS, LocKey.KRT.CARD_SUIT_CLUBS, LocKey.KRT.CARD_SUIT_HEARTS];

    private static readonly LocKey.KRT[] rankKeys =
    [
        0, LocKey.KRT.ACE, LocKey.KRT.RANK_2, LocKey.KRT.RANK_3, LocKey.KRT.RANK_4, LocKey.KRT.RANK_5, LocKey.KRT.RANK_6, LocKey.KRT.RANK_7,
        LocKey.KRT.RANK_8, LocKey.KRT.RANK_9, LocKey.KRT.RANK_10, LocKey.KRT.JACK, LocKey.KRT.QUEEN, LocKey.KRT.KING,
    ];

    public static string GetCardRankCardText(Rank rank) => rank is >= Rank.Ace and <= Rank.King ? rankTexts[(int)rank] : "";

    public static LocKey.KRT GetLocKeyForCardSuit(Suit suit) => suit is >= Suit.Spades and <= Suit.Hearts ? suitKeys[(int)suit] : 0;

    public static string GetCardSuitName(Suit suit) => KRTLocalization.GetTranslatedValue(GetLocKeyForCardSuit(suit));

    public static LocKey.KRT GetLocKeyForCardRank(Rank rank) => rank is >= Rank.Ace and <= Rank.King ? rankKeys[(int)rank] : 0;

    public static string GetCardRankName(Rank rank)
    {
        LocKey.KRT key = GetLocKeyForCardRank(rank);
        if (key != 0)
            return KRTLocalization.GetTranslatedValue(key);
        // An unknown rank still gives readable output: its number, along with a warning in the
        // log.
        Log.Warning($"Unable to convert card rank to localized key: {rank}");
        return ((int)rank).ToString(CultureInfo.InvariantCulture);
    }

    public static string GetCardSuitColorTextColor(SuitColor color) => color == SuitColor.Red ? RED_TEXT_COLOR : BLACK_TEXT_COLOR;

    /// <summary>
    /// The enum member's name doubles as the sprite name, so renaming a Suit member also changes
    /// which sprite the labels ask for.
    /// </summary>
    public static string GetCardSuitTextSpriteName(Suit suit) => suit is >= Suit.Spades and <= Suit.Hearts ? suit.ToString() : "";

    public static string FormatCardToTextLabel(Suit suit, Rank rank, bool colorize)
    {
        string text = GetCardRankCardText(rank), sprite = GetCardSuitTextSpriteName(suit);
        if (!colorize)
            return $"{text}<sprite name=\"{sprite}\">";
        // When colorizing, the color is given both for the text and on the sprite itself.
        string color = GetCardSuitColorTextColor(GetStandardColorForSuit(suit));
        return $"<color={color}>{text}<sprite name=\"{sprite}\" color={color}></color>";
    }

    public string FormatToTextLabel(bool colorize) => FormatCardToTextLabel(suit, rank, colorize);

    public static string FormatSuitToTextLabel(Suit suit) =>
        $"<sprite name=\"{GetCardSuitTextSpriteName(suit)}\" color={GetCardSuitColorTextColor(GetStandardColorForSuit(suit))}>";

    public override string ToString() => $"[KRTCard: rank={rank}, suit={suit}]";

    /// <summary>
    /// Joins the rank text and the suit's first letter, such as 10H for the ten of hearts. An
    /// unknown part is left out.
    /// </summary>
    public string ToSimpleString() =>
        GetCardRankCardText(rank) + (suit is >= Suit.Spades and <= Suit.Hearts ? suit.ToString()[..1] : "");
}
