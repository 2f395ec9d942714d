using System.Globalization;
using System.Text.Json;

namespace KRT.Common;

/// <summary>A snapshot of a game: the position of every card and the moves that led there. Used to save and resume a game.</summary>
public abstract class KRTGameState : KRTISaveable
{
    public const int SIDE_SHOWING_FRONT = 1, SIDE_SHOWING_BACK = 0;

    protected const int NO_LAYOUT = -1;

    private const string CARDS_KEY = "GameStateCards", TOTAL_MOVES_KEY = "GameStateTotalMoves", LAYOUT_ID_KEY = "GameStateLayoutId";
    private const int TOKENS_PER_CARD = 4;

    public GameStateCard[] cards { get; protected set; } = [];

    /// <summary>The moves that can be undone, oldest first.</summary>
    public KRTMoveData[] movesStack { get; protected set; } = [];

    /// <summary>All moves including undos, oldest first.</summary>
    public KRTMoveData[] totalMovesStack { get; protected set; } = [];

    public int layoutId { get; protected set; } = NO_LAYOUT;

    /// <summary>Whether loading or restoring failed, so that the game cannot be resumed.</summary>
    public bool loadingError { get; protected set; }

    /// <summary>The position of one card. The numbers are saved in this order.</summary>
    public readonly record struct GameStateCard(int rank, int suit, int stackIndex, int indexInStack, int sideShowing);

    /// <summary>The record that holds a list of moves in the save.</summary>
    public sealed class MovesList
    {
        public KRTMoveData[]? moveData;

        public static string Serialize(KRTMoveData[]? moves) =>
            moves is null ? "" : JsonSerializer.Serialize(new MovesList { moveData = moves }, KRTPlainRecords.Options);

        /// <summary>Throws if the text is not a valid list of moves.</summary>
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
        if (cards.Length > 0)
            SaveData(writer);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        try
        {
            LoadData(reader);
        }
        catch (JsonException e)
        {
            KRTLogger.LogException(e);
            loadingError = true;
        }
    }

    protected virtual void SaveData(KRTIStorageWriter writer)
    {
        writer.SetString(CARDS_KEY, CreateSaveDataCardsString());
        SaveGameMoves(writer);
        SaveUndoStack(writer);
        writer.SetInt(LAYOUT_ID_KEY, layoutId);
    }

    protected virtual void LoadData(KRTIStorageReader reader)
    {
        layoutId = reader.GetInt(LAYOUT_ID_KEY, NO_LAYOUT);
        if (layoutId == NO_LAYOUT)
        {
            loadingError = true;
            return;
        }
        string text = reader.GetString(CARDS_KEY, "");
        loadingError = !LoadCardsFromCardTokens([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseToken)]);
        if (loadingError)
        {
            KRTLogger.LogError("Error loading GameState\nCards = " + text);
            return;
        }
        LoadUndoStack(reader);
        LoadGameMoves(reader);
    }

    protected virtual void SaveGameMoves(KRTIStorageWriter writer) =>
        writer.SetString(TOTAL_MOVES_KEY, MovesList.Serialize(totalMovesStack));

    protected virtual void LoadGameMoves(KRTIStorageReader reader)
    {
        totalMovesStack = MovesList.Deserialize(reader.GetString(TOTAL_MOVES_KEY, ""));
        if (totalMovesStack.Length == 0)
            totalMovesStack = [.. movesStack];
    }

    protected abstract void SaveUndoStack(KRTIStorageWriter writer);

    protected abstract void LoadUndoStack(KRTIStorageReader reader);

    /// <summary>Four numbers per card, which is enough for games in which a card's position determines its side.</summary>
    protected virtual string CreateSaveDataCardsString() => string.Concat(cards.Select(static card =>
        string.Create(CultureInfo.InvariantCulture, $"{card.rank} {card.suit} {card.stackIndex} {card.indexInStack} ")));

    /// <summary>Returns whether the tokens form a valid list of cards.</summary>
    protected virtual bool LoadCardsFromCardTokens(int[] tokens)
    {
        if (tokens.Length == 0 || tokens.Length % TOKENS_PER_CARD != 0)
            return false;
        cards = [.. tokens.Chunk(TOKENS_PER_CARD).Select(static c => new GameStateCard(c[0], c[1], c[2], c[3], SIDE_SHOWING_BACK))];
        return true;
    }

    private static int ParseToken(string token) =>
        int.TryParse(token, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
