/*
 * Creates, keeps and looks up the card objects. RebuildDeck fills myCards suit by suit, and
 * RepurposeCardsInTheDeckToNewSuits gives the same objects new identities in that same order. For
 * dealing, ResetInitializingCardMapping copies the cards into a pool, and the
 * GetCardFromInitializingCardMapping methods then take them out one at a time. Images and the
 * shadow mesh go through the optional card loader, so those calls do nothing when it is null. Call
 * Init before building, because a card gets its meshes only while it is being created.
 */
namespace KRT.Common;

/// <summary>The deck owns all card objects of the table. They are created once and kept in creation order.</summary>
public class KRTDeck : Component, KRTISaveable
{
    public const int NUM_CARDS_IN_STANDARD_DECK = 52;

    /// <summary>
    /// The cards not handed out since the last reset. It refers to the same objects as myCards, so
    /// DestroyCards has to empty both.
    /// </summary>
    private readonly List<KRTCard> myInitializingCardMapping = [];
    /// <summary>
    /// Compared by reference, so changing the contents of the same list goes unnoticed; pass
    /// another list instance to get other suits. Null forces the next rebuild.
    /// </summary>
    private IReadOnlyList<KRTCard.Suit>? configuredSuits;

    /// <summary>Gives the cards their meshes and sprites; null when only the rules run.</summary>
    public KRTCardLoader? cardLoader { get; private set; }

    public List<KRTCard> myCards { get; } = [];

    public void Init(KRTCardLoader? cardLoader) => this.cardLoader = cardLoader;

    public void RebuildDeck(IReadOnlyList<KRTCard.Suit> suits) => RebuildDeck(suits, KRTCard.allRanks);

    /// <summary>Recreates the cards, unless they still exist and were built from this same list instance of suits.</summary>
    public void RebuildDeck(IReadOnlyList<KRTCard.Suit> suits, IReadOnlyList<KRTCard.Rank> ranks)
    {
        if (ReferenceEquals(suits, configuredSuits))
            return;
        // This also clears configuredSuits, so the new value can be stored only after the cards
        // are made.
        DestroyCards();
        foreach (KRTCard.Suit suit in suits)
        {
            foreach (KRTCard.Rank rank in ranks)
                myCards.Add(CreateCard(rank, suit));
        }
        configuredSuits = suits;
    }

    /// <summary>Destroys all card objects; the next rebuild makes new ones.</summary>
    public void DestroyCards()
    {
        foreach (KRTCard card in myCards)
        {
            // Taking the card out of its stack changes the stack's list, not myCards, so this loop
            // can go on. The stack's visibility pass is skipped because its cards are about to go.
            card.myStack?.RemoveAlways(card, handleCardVisibility: false);
            card.Object.Destroy();
        }
        myCards.Clear();
        myInitializingCardMapping.Clear();
        configuredSuits = null;
    }

    /// <summary>
    /// Makes the card a child of the deck's object but does not add it to myCards; RebuildDeck does
    /// that.
    /// </summary>
    public KRTCard CreateCard(KRTCard.Rank rank, KRTCard.Suit suit)
    {
        KRTCard card = new SceneObject(CardName(rank, suit), Object).Add<KRTCard>();
        card.Init(rank, suit);
        cardLoader?.CreateCard(card, -1, 1);
        return card;
    }

    /// <summary>Assigns other suits to the existing card objects.</summary>
    public void RepurposeCardsInTheDeckToNewSuits(IReadOnlyList<KRTCard.Suit> suits, IReadOnlyList<KRTCard.Rank>? ranks = null)
    {
        if (ReferenceEquals(suits, configuredSuits))
            return;
        if (myCards.Count == 0)
        {
            KRTLogger.LogError("CRITICAL ERROR - RepurposeCardsInTheDeckToNewSuit called without any cards in the deck.");
            return;
        }
        ranks ??= KRTCard.allRanks;
        // Follows the order of RebuildDeck: with 13 ranks, card 14 gets suits[1] and ranks[1].
        // Cards beyond suits times ranks keep their old identity.
        for (int i = 0; i < myCards.Count && i < suits.Count * ranks.Count; i++)
        {
            KRTCard card = myCards[i];
            card.SetRankAndSuit(ranks[i % ranks.Count], suits[i / ranks.Count]);
            card.Object.Name = CardName(card.rank, card.suit);
            if (KRTGameLogic.instance.CurrentCardFace is { } face)
                cardLoader?.SetCardImage(card, KRTCard.Side.Front, face, -1, 1);
        }
        configuredSuits = suits;
    }

    /// <summary>
    /// Returns the first match in creation order; a deck that repeats a suit holds several equal
    /// cards. The pool is not touched.
    /// </summary>
    public KRTCard? GetCard(KRTCard.Rank rank, KRTCard.Suit suit)
    {
        foreach (KRTCard card in myCards)
        {
            if (card.Equals(rank, suit))
                return card;
        }
        return null;
    }

    /// <summary>
    /// Zero-based position in a deck built as spades, diamonds, clubs, hearts with all ranks: ace
    /// of spades is 1 + 13 - 14 = 0, king of hearts 13 + 52 - 14 = 51.
    /// </summary>
    public static int GetCardIndexForStandardDeck(KRTCard.Rank rank, KRTCard.Suit suit) => (int)rank + 13 * (int)suit - 14;

    /// <summary>Refills the pool from which the GetCardFromInitializingCardMapping methods hand out each card once.</summary>
    public void ResetInitializingCardMapping()
    {
        myInitializingCardMapping.Clear();
        myInitializingCardMapping.AddRange(myCards);
    }

    public KRTCard? GetCardFromInitializingCardMapping(KRTCard.Rank rank, KRTCard.Suit suit) =>
        TakeFromPool(card => card.Equals(rank, suit));

    public KRTCard? GetCardFromInitializingCardMappingByRank(KRTCard.Rank rank) => TakeFromPool(card => card.rank == rank);

    /// <summary>
    /// Looks only for the other suit of the same colour, never for the suit passed in; GetModelDeck
    /// tries that one first.
    /// </summary>
    public KRTCard? GetCardFromInitializingCardMappingWithSameSuitColor(KRTCard.Suit suit, KRTCard.Rank rank) => suit switch
    {
        KRTCard.Suit.Spades => GetCardFromInitializingCardMapping(rank, KRTCard.Suit.Clubs),
        KRTCard.Suit.Clubs => GetCardFromInitializingCardMapping(rank, KRTCard.Suit.Spades),
        KRTCard.Suit.Diamonds => GetCardFromInitializingCardMapping(rank, KRTCard.Suit.Hearts),
        KRTCard.Suit.Hearts => GetCardFromInitializingCardMapping(rank, KRTCard.Suit.Diamonds),
        _ => null,
    };

    /// <summary>
    /// 52 cards in the order that winning animations expect: ace to king of spades, diamonds, clubs, hearts. A deck with fewer suits fills
    /// the gaps with cards of the same colour, then of the same rank.
    /// </summary>
    public List<KRTCard?> GetModelDeck()
    {
        // Starts from a full pool and draws it down, so reset the pool again before dealing from
        // it.
        ResetInitializingCardMapping();
        var model = new List<KRTCard?>(NUM_CARDS_IN_STANDARD_DECK);
        for (int i = 0; i < NUM_CARDS_IN_STANDARD_DECK; i++)
        {
            // Adding 1 skips Suit.None. For i = 27 this gives 27 / 13 + 1 = 3, clubs, and rank
            // index 1, a two.
            var suit = (KRTCard.Suit)(i / KRTCard.allRanks.Count + 1);
            KRTCard.Rank rank = KRTCard.allRanks[i % KRTCard.allRanks.Count];
            KRTCard? card = GetCardFromInitializingCardMapping(rank, suit)
                ?? GetCardFromInitializingCardMappingWithSameSuitColor(suit, rank)
                ?? GetCardFromInitializingCardMappingByRank(rank);
            if (card is null)
                KRTLogger.LogError($"Deck does not contain a card of {rank} rank.");
            // A missing card is added as null so that later cards keep their positions.
            model.Add(card);
        }
        return model;
    }

    public void ChangeCardImage(KRTResourceDefinition design, KRTCard.Side side, float widthHeightRatio, float height)
    {
        foreach (KRTCard card in myCards)
            cardLoader?.SetCardImage(card, side, design, widthHeightRatio, height);
    }

    public void ChangeCardFace(KRTCardFaceDefinition design, float widthHeightRatio, float height) =>
        ChangeCardImage(design, KRTCard.Side.Front, widthHeightRatio, height);

    public void ChangeCardBack(KRTCardBackDefinition design, float widthHeightRatio, float height) =>
        ChangeCardImage(design, KRTCard.Side.Back, widthHeightRatio, height);

    /// <summary>Updates the shadow mesh that all cards share.</summary>
    public void ChangeCardShadow(KRTCardShadowDefinition design, float widthHeightRatio, float height) =>
        cardLoader?.UpdateShadowMesh(design, widthHeightRatio, height);

    /// <summary>
    /// Lasts only until a stack next runs SetMaxCardsVisible, which sets the visibility of its
    /// cards again. A shadow marked as covered stays hidden.
    /// </summary>
    public void SetCardsVisiblity(bool visible)
    {
        foreach (KRTCard card in myCards)
            card.SetVisibility(visible, alsoSetShadowVisibility: true);
    }

    public void ReorderCardsInHierarchy()
    {
        foreach (KRTCard card in myCards)
            card.Object.Index = int.MaxValue;
    }

    public virtual void DoFirstUpdate()
    {
        foreach (KRTCard card in myCards)
            card.DoFirstUpdate();
    }

    /// <summary>
    /// Runs over the live list, so a card's update must not create or destroy cards of this deck.
    /// </summary>
    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        foreach (KRTCard card in myCards)
            card.DoUpdate(timeVals);
    }

    /// <summary>Saves nothing: the cards' positions belong to the game state.</summary>
    public virtual void SaveMyData(KRTIStorageWriter writer) { }

    public virtual void LoadMyData(KRTIStorageReader reader) { }

    private static string CardName(KRTCard.Rank rank, KRTCard.Suit suit) => $"Card_{rank}_Of_{suit}";

    /// <summary>
    /// Removes and returns the first match, so duplicates come out in creation order; null once
    /// none is left or if the pool was never filled.
    /// </summary>
    private KRTCard? TakeFromPool(Predicate<KRTCard> wanted)
    {
        int index = myInitializingCardMapping.FindIndex(wanted);
        if (index < 0)
            return null;
        KRTCard card = myInitializingCardMapping[index];
        myInitializingCardMapping.RemoveAt(index);
        return card;
    }
}
