using System.Globalization;

namespace KRT.Common;

public abstract partial class KRTDealBase
{
    /// <summary>The rank and suit of a card in a deal, encoded as two characters: "T1" is the ten of spades.</summary>
    public sealed record CardRankSuit(KRTCard.Rank rank, KRTCard.Suit suit)
    {
        private const string RANK_CHARACTERS = "123456789TJQK";

        public CardRankSuit(KRTCard card) : this(card.rank, card.suit) { }

        public CardRankSuit(char rank, char suit) : this(GetRankForEncodedCharacter(rank), GetSuitForEncodedCharacter(suit.ToString())) { }

        public CardRankSuit(string encoded) : this(encoded[0], encoded[1]) { }

        public static KRTCard.Rank GetRankForEncodedCharacter(char character) =>
            character == 'A' ? KRTCard.Rank.Ace : (KRTCard.Rank)(RANK_CHARACTERS.IndexOf(character) + 1);

        public static KRTCard.Suit GetSuitForEncodedCharacter(string character) =>
            int.TryParse(character, NumberStyles.None, CultureInfo.InvariantCulture, out int suit) ? (KRTCard.Suit)suit : KRTCard.Suit.None;

        public static char GetEncodedCharacterForRank(KRTCard.Rank rank) =>
            rank is >= KRTCard.Rank.Ace and <= KRTCard.Rank.King ? RANK_CHARACTERS[(int)rank - 1] : '1';

        public static string GetEncodedCharacterForSuit(KRTCard.Suit suit) => ((int)suit).ToString(CultureInfo.InvariantCulture);

        /// <summary>Whether a standard deck has this card.</summary>
        public bool IsValid =>
            rank is >= KRTCard.Rank.Ace and <= KRTCard.Rank.King && suit is >= KRTCard.Suit.Spades and <= KRTCard.Suit.Hearts;

        public string ToEncodedString()
        {
            if (!IsValid)
                KRTLogger.LogError($"Attempting to encoded a CardRankSuit without valid suit and/or rank. Rank= {rank}, Suit= {suit}");
            return GetEncodedCharacterForRank(rank) + GetEncodedCharacterForSuit(suit);
        }

        public override int GetHashCode() => (int)rank + 100 * (int)suit;

        public override string ToString() => $"Rank: {rank}, Suit: {suit}";
    }

    /// <summary>The card order as one encoded string, 104 characters for a full deck.</summary>
    public string GetEncodedDealOrder() => string.Concat(cardOrderList.Select(card => card.ToEncodedString()));

    public virtual void LoadEncodedDealOrder(string dealText)
    {
        cardOrderList.Clear();
        LoadEncodedDealOrderIntoList(dealText, cardOrderList);
    }

    /// <summary>Appends the cards of an encoded deal. Spaces are skipped, as is an unpaired last character.</summary>
    public static void LoadEncodedDealOrderIntoList(string dealText, List<CardRankSuit> list)
    {
        string text = dealText.Replace(" ", "", StringComparison.Ordinal);
        for (int i = 0; i + 1 < text.Length; i += 2)
            list.Add(new CardRankSuit(text[i], text[i + 1]));
    }
}
