using System.Globalization;
using System.Text;
using System.Text.Json;

namespace KRT.Common;

/// <summary>A picture of the table: where every card lies, and the moves that led there. Made to save a game and to resume it.</summary>
public abstract class KRTGameState : KRTISaveable
{
    public const int SIDE_SHOWING_FRONT = 1, SIDE_SHOWING_BACK = 0;

    protected const int NO_LAYOUT = -1;

    private const string CARDS_KEY = "GameStateCards", TOTAL_MOVES_KEY = "GameStateTotalMoves", UNDOS_KEY = "GameStateUndos",
        LAYOUT_ID_KEY = "GameStateLayoutId";

    public GameStateCard[] cards { get; protected set; } = [];

    /// <summary>What can be undone, oldest first.</summary>
    public KRTMoveData[] movesStack { get; protected set; } = [];

    /// <summary>Everything that happened, oldest first.</summary>
    public KRTMoveData[] totalMovesStack { get; protected set; } = [];

    public int layoutId { get; protected set; } = NO_LAYOUT;

    /// <summary>Reading or restoring failed: the game cannot be played on.</summary>
    public bool loadingError { get; protected set; }

    /// <summary>Where one card lies. The numbers are stored in this order.</summary>
    public readonly record struct GameStateCard(int rank, int suit, int stackIndex, int indexInStack, int sideShowing);

    /// <summary>The record that holds a list of moves in the save.</summary>
    public sealed class MovesList
    {
        public KRTMoveData[]? moveData;

        public static string Serialize(KRTMoveData[]? moves) =>
            moves is null ? "" : JsonSerializer.Serialize(new MovesList { moveData = moves }, KRTPlainRecords.Options);

        /// <summary>Throws when the text is no list of moves.</summary>
        public static KRTMoveData[] Deserialize(string? text) =>
            string.IsNullOrEmpty(text) ? [] : JsonSerializer.Deserialize<MovesList>(text, KRTPlainRecords.Options)?.moveData ?? [];
    }

    protected void PopulateFromCurrentGame(KRTDeck deck, IEnumerable<KRTMoveData> undoStack, IEnumerable<KRTMoveData> totalMoves)
    {
        deck.ResetInitializingCardMapping();
        cards = [.. deck.myCards.Select(static card => new GameStateCard(
            (int)card.rank, (int)card.suit, card.myStack?.stackIndex ?? -1, card.myStack?.GetCardIndex(card) ?? -1,
            card.sideShown == KRTCard.Side.Front ? SIDE_SHOWING_FRONT : SIDE_SHOWING_BACK))];
        movesStack = [.. undoStack.Reverse()];
        totalMovesStack = [.. totalMoves.Reverse()];
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        if (cards.Length == 0)
            return;
        writer.SetString(CARDS_KEY, CreateSaveDataCardsString());
        writer.SetString(TOTAL_MOVES_KEY, MovesList.Serialize(totalMovesStack));
        writer.SetString(UNDOS_KEY, MovesList.Serialize(movesStack));
        writer.SetInt(LAYOUT_ID_KEY, layoutId);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        layoutId = reader.GetInt(LAYOUT_ID_KEY, NO_LAYOUT);
        if (layoutId == NO_LAYOUT)
        {
            loadingError = true;
            return;
        }
        LoadCards(reader.GetString(CARDS_KEY, ""));
        if (loadingError)
            return;
        try
        {
            movesStack = MovesList.Deserialize(reader.GetString(UNDOS_KEY, ""));
            totalMovesStack = MovesList.Deserialize(reader.GetString(TOTAL_MOVES_KEY, ""));
        }
        catch (JsonException e)
        {
            KRTLogger.LogException(e);
            loadingError = true;
        }
        if (totalMovesStack.Length == 0)
            totalMovesStack = [.. movesStack];
    }

    protected virtual string CreateSaveDataCardsString()
    {
        var text = new StringBuilder();
        foreach (GameStateCard card in cards)
        {
            text.Append(
                CultureInfo.InvariantCulture, $"{card.rank} {card.suit} {card.stackIndex} {card.indexInStack} {card.sideShowing} ");
        }
        return text.ToString();
    }

    private void LoadCards(string text)
    {
        const int numbers = 5;
        int[] tokens = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static token => int.TryParse(token, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        cards = [.. tokens.Chunk(numbers).Where(static c => c.Length == numbers).Select(static c => new GameStateCard(c[0], c[1], c[2], c[3], c[4]))];
        if (tokens.Length > 0 && tokens.Length % numbers == 0 && IsWholeTable())
            return;
        KRTLogger.LogError("Error loading GameState\nCards = " + text);
        loadingError = true;
    }

    // A card that is missing, lies twice on the table or leaves a gap in its pile would make a game that nobody can win.
    private bool IsWholeTable() =>
        cards.Length == KRTDeck.NUM_CARDS_IN_STANDARD_DECK &&
        cards.DistinctBy(static card => (card.rank, card.suit)).Count() == cards.Length &&
        cards.GroupBy(static card => card.stackIndex).All(static pile => pile.Key >= 0 &&
            pile.Select(static card => card.indexInStack).Order().SequenceEqual(Enumerable.Range(0, pile.Count())));
}
