/*
 * Tracks pairs of foundation moves with a small state machine. Evaluate first settles a break left
 * by the previous move, then passes a card bound for a foundation to HandleCard. There, a
 * first-suit card is put on hold in firstSuitMoveData, and a second-suit card completes the pair
 * and raises pairsMatched. The waiting move, the used cards and the pending break are all saved,
 * so a pair can be continued after loading, while GameOver and ResetGoalStatProgress clear them.
 */
using System.Globalization;
using System.Text.Json;
using KRT.Common;
using KRT.Goals;

namespace Wendrel;

/// <summary>
/// Goal stat: move a card of one suit to its foundation, directly followed by a card of another. Both suits are chosen at random when the
/// goal is assigned. A card counts in one pair only, and a card of a third suit in between breaks the pair unless it is undone at once.
/// </summary>
public sealed class WendrelGoalStatMoveSuitPairToFoundation : KRTGoalStatInt
{
    private const string FIRST_SUIT_KEY = "FIRST_SUIT", SECOND_SUIT_KEY = "SECOND_SUIT", PAIRS_MATCHED_KEY = "PAIRS_MATCHED",
        FIRST_SUIT_MOVE_DATA_KEY = "FIRST_SUIT_MOVE_DATA", PAIRED_CARDS_KEY = "PAIRED_CARDS", DELAY_KEY = "DELAY_IN_CASE_OF_UNDO";

    private KRTCard.Suit firstSuitToMatch, secondSuitToMatch;
    private int pairsMatched;

    /// <summary>The move of a pair's first card, while the second is still missing.</summary>
    private KRTMoveData? firstSuitMoveData;

    /// <summary>
    /// Cards already used in a counted pair. They stay here when their moves are undone, so playing
    /// the same two cards again does not count twice.
    /// </summary>
    private HashSet<KRTDealBase.CardRankSuit> pairedCards = [];

    /// <summary>Set when the pair was broken. It stays broken unless the next move is an undo.</summary>
    private bool delayInCaseOfUndo;

    public override bool canEvaluateAtAnyPoint => false;

    public override void DetermineDynamicGoalInfo()
    {
        saveGoalStatData = true;
        firstSuitToMatch = KRTUtil.GetRandomCardSuit();
        // The upper bound of Next is exclusive, so the draw stays below Hearts. If it equals the
        // first suit, the increment makes the two differ and still goes no further than Hearts.
        secondSuitToMatch = (KRTCard.Suit)Engine.Random.Next((int)KRTCard.Suit.Spades, (int)KRTCard.Suit.Hearts);
        if (secondSuitToMatch == firstSuitToMatch)
            secondSuitToMatch++;
    }

    public override bool Evaluate(KRTGameLogic logic)
    {
        if (logic is not GameLogic || logic.moveBeingRecorded is not { } move)
            return IsAchieved();
        // This has to come before the current card is handled, or a first-suit card played now
        // would be stored and then wiped. With hearts then clubs wanted, a heart followed by a
        // spade sets the flag. Undoing the spade keeps the heart waiting, and any other move drops
        // it.
        if (delayInCaseOfUndo)
        {
            if (!move.isUndo)
                firstSuitMoveData = null;
            delayInCaseOfUndo = false;
        }
        // This is null for an undo, so undone moves never reach HandleCard.
        if (logic.GetCardMovingToFoundation() is { } card)
            HandleCard(new KRTDealBase.CardRankSuit(card), move);
        else if (move is { isUndo: true, fromStack.type: KRTCardStack.StackType.FOUNDATION } &&
            move.toStack?.GetTopCard()?.suit == firstSuitToMatch)
            firstSuitMoveData = null;
        return IsAchieved();
    }

    public override void GameOver()
    {
        ForgetPairs();
        base.GameOver();
    }

    public override void ResetGoalStatProgress()
    {
        ForgetPairs();
        base.ResetGoalStatProgress();
    }

    public override string GetBackingLogicalOpName() => "Num of Suit Pairs";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        parameters.Add(KRTCard.FormatSuitToTextLabel(firstSuitToMatch));
        parameters.Add(KRTCard.FormatSuitToTextLabel(secondSuitToMatch));
        base.GetDescriptionFormatParams(parameters);
    }

    public override void GetStringEditorDisplayParameters(List<string> labels) =>
        labels.AddRange(["First Card Suit", "Second Card Suit", "Number of Times"]);

    public override void LoadMyData(KRTIStorageReader reader)
    {
        firstSuitToMatch = reader.GetEnum<KRTCard.Suit>(FIRST_SUIT_KEY, default);
        secondSuitToMatch = reader.GetEnum<KRTCard.Suit>(SECOND_SUIT_KEY, default);
        pairsMatched = reader.GetInt(PAIRS_MATCHED_KEY, 0);
        firstSuitMoveData = ReadMove(reader.GetString(FIRST_SUIT_MOVE_DATA_KEY, ""));
        // The text holds rank and suit numbers in turn, each followed by a space; dropping empty
        // entries removes the one after the last. An odd count means a card is incomplete, and
        // then the whole set is discarded.
        string[] numbers = reader.GetString(PAIRED_CARDS_KEY, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        pairedCards = numbers.Length % 2 != 0 ? [] : [.. numbers.Chunk(2).Select(static card => new KRTDealBase.CardRankSuit(
            (KRTCard.Rank)int.Parse(card[0], CultureInfo.InvariantCulture),
            (KRTCard.Suit)int.Parse(card[1], CultureInfo.InvariantCulture)))];
        delayInCaseOfUndo = reader.GetBool(DELAY_KEY, defaultValue: false);
        base.LoadMyData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(FIRST_SUIT_KEY, (int)firstSuitToMatch);
        writer.SetInt(SECOND_SUIT_KEY, (int)secondSuitToMatch);
        writer.SetInt(PAIRS_MATCHED_KEY, pairsMatched);
        if (firstSuitMoveData is { } move)
            writer.SetString(FIRST_SUIT_MOVE_DATA_KEY, KRTGameState.MovesList.Serialize([move]));
        if (pairedCards.Count > 0)
        {
            writer.SetString(PAIRED_CARDS_KEY, string.Concat(pairedCards.Select(
                static card => string.Create(CultureInfo.InvariantCulture, $"{(int)card.rank} {(int)card.suit} "))));
        }
        writer.SetBool(DELAY_KEY, delayInCaseOfUndo);
        base.SaveMyData(writer);
    }

    protected override void DetachFromTemplate()
    {
        base.DetachFromTemplate();
        // HandleCard and ForgetPairs change the set in place, so this instance needs its own and
        // must not share one with the template.
        pairedCards = [];
    }

    private void HandleCard(KRTDealBase.CardRankSuit card, KRTMoveData move)
    {
        bool isPaired = pairedCards.Contains(card);
        if (card.suit == firstSuitToMatch && !isPaired)
        {
            // A newer first-suit card replaces one that is already waiting, so two hearts and then
            // a club make one pair, with the second heart.
            firstSuitMoveData = move;
        }
        else if (firstSuitMoveData is { } waiting)
        {
            if (card.suit != secondSuitToMatch || isPaired)
            {
                // The waiting move is kept for now, because the next move may undo this one.
                // Evaluate decides then.
                delayInCaseOfUndo = true;
                return;
            }
            // The second card goes to a different foundation, so the first card is still on top of
            // the one it was moved to.
            if (waiting.toStack?.GetTopCard() is { } first)
                pairedCards.Add(new KRTDealBase.CardRankSuit(first));
            pairedCards.Add(card);
            firstSuitMoveData = null;
            // The increment comes first, so the new total is passed on, not the old one.
            SetPendingValue(++pairsMatched);
        }
    }

    private void ForgetPairs()
    {
        pairsMatched = 0;
        firstSuitMoveData = null;
        pairedCards.Clear();
        delayInCaseOfUndo = false;
    }

    /// <summary>
    /// Unreadable JSON is logged and costs only the waiting first card, while the rest of the goal
    /// still loads. Other kinds of exception are passed on.
    /// </summary>
    private static KRTMoveData? ReadMove(string text)
    {
        try
        {
            return KRTGameState.MovesList.Deserialize(text).FirstOrDefault();
        }
        catch (JsonException e)
        {
            KRTLogger.LogException(e);
            return null;
        }
    }
}
