using KRT.Extensions;

namespace KRT.Common;

public static partial class KRTUtil
{
    private const int CardsOfASuit = 13;

    /// <summary>Maps a card to a number from 1 (ace of spades) to 52 (king of hearts); -1 for null.</summary>
    public static int MapCardToNumber(KRTCard? card) => card is null ? -1 : MapRankSuitToNumber(card.rank, card.suit);

    public static int MapRankSuitToNumber(KRTCard.Rank rank, KRTCard.Suit suit) => (int)rank + CardsOfASuit * ((int)suit - 1);

    public static KRTTuple<KRTCard.Rank, KRTCard.Suit> GetRankSuitFromMappedNumber(int number) =>
        new((KRTCard.Rank)((number - 1) % CardsOfASuit + 1), (KRTCard.Suit)((number - 1) / CardsOfASuit + 1));

    public static KRTCard.Suit GetRandomCardSuit() => (KRTCard.Suit)Engine.Random.Next((int)KRTCard.Suit.Spades, (int)KRTCard.Suit.Total);

    public static KRTCard.SuitColor GetRandomCardSuitColor() =>
        (KRTCard.SuitColor)Engine.Random.Next((int)KRTCard.SuitColor.Black, (int)KRTCard.SuitColor.Total);

    /// <summary>A suit of this colour; any suit when it is neither black nor red.</summary>
    public static KRTCard.Suit GetRandomCardSuitByColor(KRTCard.SuitColor color) => color switch
    {
        KRTCard.SuitColor.Red => KRTCard.redSuits[Engine.Random.Next(KRTCard.redSuits.Count)],
        KRTCard.SuitColor.Black => KRTCard.blackSuits[Engine.Random.Next(KRTCard.blackSuits.Count)],
        _ => GetRandomCardSuit(),
    };

    /// <summary>Both bounds are inclusive.</summary>
    public static KRTCard.Rank GetRandomCardRank(KRTCard.Rank min, KRTCard.Rank max) =>
        (KRTCard.Rank)Engine.Random.Next((int)min, (int)max + 1);

    /// <summary>A new list of the four suits in alphabetical order.</summary>
    public static List<KRTCard.Suit> GetValidCardSuits() =>
        [KRTCard.Suit.Clubs, KRTCard.Suit.Diamonds, KRTCard.Suit.Hearts, KRTCard.Suit.Spades];

    public static List<KRTCard.Suit> GetRandomizedCardSuit()
    {
        List<KRTCard.Suit> suits = GetValidCardSuits();
        suits.Shuffle();
        return suits;
    }

    /// <summary>An opaque color with each channel between <paramref name="min"/> and <paramref name="max"/>.</summary>
    public static Color GetRandomColor(float min, float max)
    {
        return new Color(Part(), Part(), Part());
        float Part() => min + (max - min) * Engine.Random.NextSingle();
    }

    public static T GetRandomEnumValue<T>() where T : struct, Enum => Enum.GetValues<T>().SelectRandom();
}
