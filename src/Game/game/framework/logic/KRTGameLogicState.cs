using KRT.Timer;

namespace KRT.Common;

/// <summary>The state of one game. The game logic has two: the player's, which is saved, and one for solution replays.</summary>
public abstract class KRTGameLogicState : KRTISaveable
{
    private const string GAME_IN_PROGRESS_KEY = "GameInProgress", GAMEPLAY_TIMER_KEY = "GameplayTimer", MOVES_MADE_KEY = "MovesMade",
        HINTS_USED_KEY = "HintsUsed", UNDOS_USED_KEY = "UndosUsed", IS_CURR_GAME_REPLAY_KEY = "IsCurrGameReplay",
        PREVIOUS_DEAL_DESCRIPTION_KEY = "PreviousDealDescription";

    /// <summary>True from a deal until its win, its loss or the next deal.</summary>
    public bool gameInProgress { get; set; }

    /// <summary>The same deal is being tried again.</summary>
    public bool isCurrGameReplay { get; set; }

    /// <summary>The move count that the player sees: undos count, card flips do not.</summary>
    public int movesMade { get; set; }

    public int undosUsed { get; set; }

    public int hintsUsed { get; set; }

    /// <summary>The moves that can be undone, newest on top.</summary>
    public Stack<KRTMoveData> moveDataStack { get; } = new();

    /// <summary>All moves including undos, newest on top.</summary>
    public Stack<KRTMoveData> totalMovesDataStack { get; } = new();

    public KRTCountupTimer gameplayTimer { get; private set; } = NewGameplayTimer(0);

    public string previousDealDescription { get; private set; } = "";

    public abstract KRTDealBase? currDealBase { get; set; }

    public virtual void ResetState()
    {
        previousDealDescription = GetCurrentDealDescription();
        currDealBase = null;
        ResetToBeginning();
    }

    /// <summary>Resets the moves, counters and timer, but keeps the deal.</summary>
    public virtual void ResetToBeginning()
    {
        gameInProgress = false;
        isCurrGameReplay = false;
        movesMade = undosUsed = hintsUsed = 0;
        moveDataStack.Clear();
        totalMovesDataStack.Clear();
        gameplayTimer.Stop();
        gameplayTimer.SetTime(0);
    }

    public virtual string GetCurrentDealDescription()
    {
        if (currDealBase is not { } deal)
            return "";
        string name = deal.type switch
        {
            KRTDealBase.Type.Winning => FormattableString.Invariant($"Winning #{deal.gameId}"),
            KRTDealBase.Type.Daily => FormattableString.Invariant($"Daily #{deal.gameId} {deal.date:dd/MM/yyyy}"),
            KRTDealBase.Type.Multi => "Multiplayer",
            KRTDealBase.Type.Numbered => FormattableString.Invariant($"Numbered #{deal.gameId}"),
            KRTDealBase.Type.WeeklyEvent => "Weekly Event",
            _ => "Random",
        };
        return isCurrGameReplay ? "Replay of " + name : name;
    }

    /// <summary>Resets the state for a new deal. The gameplay timer is not started yet.</summary>
    public virtual void PrepareForNewDeal(KRTDealBase deal, bool isReplay)
    {
        ResetState();
        currDealBase = deal;
        gameInProgress = true;
        isCurrGameReplay = isReplay;
        gameplayTimer = NewGameplayTimer(0);
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetBool(GAME_IN_PROGRESS_KEY, gameInProgress);
        writer.SetFloat(GAMEPLAY_TIMER_KEY, gameplayTimer.time);
        writer.SetInt(MOVES_MADE_KEY, movesMade);
        writer.SetInt(HINTS_USED_KEY, hintsUsed);
        writer.SetInt(UNDOS_USED_KEY, undosUsed);
        writer.SetBool(IS_CURR_GAME_REPLAY_KEY, isCurrGameReplay);
        writer.SetString(PREVIOUS_DEAL_DESCRIPTION_KEY, previousDealDescription);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        gameInProgress = reader.GetBool(GAME_IN_PROGRESS_KEY, defaultValue: false);
        gameplayTimer = NewGameplayTimer(reader.GetFloat(GAMEPLAY_TIMER_KEY, 0));
        movesMade = reader.GetInt(MOVES_MADE_KEY, 0);
        hintsUsed = reader.GetInt(HINTS_USED_KEY, 0);
        undosUsed = reader.GetInt(UNDOS_USED_KEY, 0);
        isCurrGameReplay = reader.GetBool(IS_CURR_GAME_REPLAY_KEY, defaultValue: false);
        previousDealDescription = reader.GetString(PREVIOUS_DEAL_DESCRIPTION_KEY, "");
    }

    /// <summary>The source stack of each move, one character per move, oldest first.</summary>
    public string GetEncodedMoves() => string.Concat(moveDataStack.Reverse().Select(move => (char)('0' + move.fromStackIdx)));

    /// <summary>The game as a recording for multiplayer matches.</summary>
    public virtual KRTMultiplayerGhostMatch ToGhostMatch()
    {
        var match = new KRTMultiplayerGhostMatch
        {
            deckString = currDealBase?.GetEncodedDealOrder() ?? "",
            playTime = gameplayTimer.time,
            source = currDealBase?.type switch
            {
                KRTDealBase.Type.Multi => "multiplayer",
                KRTDealBase.Type.Daily => "daily",
                _ => "winning",
            },
            platform = "android",
            opponentMiniMoves = KRTMoveData.ToMiniMoveData(totalMovesDataStack.Reverse())!,
        };
        // The shipped matches are recorded on a headless table, which has no game manager.
        if (KRTGameManagerBase.instance?.nicknameManager is { HasValidNickname: true } nickname)
            match.opponentDisplayName = nickname.nickname;
        return match;
    }

    private static KRTCountupTimer NewGameplayTimer(float seconds) => new(KRTCountupTimer.INFINITE_COUNT_UP_TIME, seconds);
}
