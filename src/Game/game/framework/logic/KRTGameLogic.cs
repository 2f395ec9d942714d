using KRT.Loading;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The game logic controls the one game on the table, from the deal to its end. It knows no rules: a subclass supplies them. Features query
/// it about the current game and call it to deal, undo or end the after-game flow. The game manager drives it: <see cref="LoadMyData"/>,
/// <see cref="DoFirstUpdate"/>, then <see cref="DoUpdate"/> every frame.
/// </summary>
public abstract partial class KRTGameLogic : Component, KRTISaveable
{
    public enum State
    {
        /// <summary>The table is at rest or being played.</summary>
        Normal,

        /// <summary>From the start of a deal until its last card has landed.</summary>
        Dealing,
    }

    /// <summary>Callback for every new deal except that of a solution replay.</summary>
    public delegate void OnNewDealCallback(KRTDealBase deal, bool isReplay);

    private static readonly Static<KRTGameLogic> s_instance = new();

    /// <summary>The game logic of the running program; null until it is created.</summary>
    public static KRTGameLogic instance => s_instance.Value!;

    public State gameState { get; private set; }

    /// <summary>Replays solutions for the player.</summary>
    public KRTDealReplayer? replayer { get; protected set; }

    /// <summary>Set during a multiplayer match against a recorded game; null otherwise.</summary>
    public KRTMultiplayerGhostMatchReplayer? multiplayerReplayer { get; set; }

    public KRTEvent<KRTDealBase, bool> onNewDeal { get; set; } = new();

    /// <summary>Notifies the features of what happens in a game. Set when the table is created.</summary>
    public FeatureHooks hooks { get; set; } = null!;

    /// <summary>The table's access to UI, input, sound and the game manager. Set when the table is created.</summary>
    public TablePresenter presenter { get; set; } = null!;

    public Material? hintGlowMaterial { get; set; }

    /// <summary>For debug tools; the rules may read it.</summary>
    public bool debugAllowAllMoves { get; set; }

    // Members that a subclass supplies.

    public abstract IReadOnlyList<KRTCard.Suit> supportedSuits { get; }

    public virtual IReadOnlyList<KRTCard.Rank> supportedRanks => KRTCard.allRanks;

    public abstract KRTPlayfield? playfieldBase { get; }

    public virtual bool bringCardToFrontOnInvalidMoveShake => true;

    public abstract KRTHintManager? hintManagerBase { get; }

    public abstract KRTStatistics statisticsBase { get; }

    /// <summary>The state of the player's own game.</summary>
    public abstract KRTGameLogicState playerLogicStateBase { get; }

    /// <summary>The state of the solution replay.</summary>
    public abstract KRTGameLogicState replayLogicStateBase { get; }

    public abstract KRTGameState? savedGameStateBase { get; }

    public abstract KRTGameWonResult? gameWonResultBase { get; set; }

    public abstract bool HasGameBeenWon();

    public virtual bool HasDealBeenCompletedWithoutWin() => false;

    public abstract int CalculateGameScore();

    public abstract void UpdateGameTimeLabel(bool force);

    // Queries about the current game.

    /// <summary>All stacks, by their index.</summary>
    public virtual IReadOnlyList<KRTCardStack> allStacks => playfieldBase?.allStacks ?? [];

    public KRTDeck? deck => playfieldBase?.deck;

    /// <summary>The current state: the solution replay's while one is active, otherwise the player's.</summary>
    public KRTGameLogicState logicStateBase => IsGameBeingReplayed ? replayLogicStateBase : playerLogicStateBase;

    public KRTDealBase? currDealBase => logicStateBase.currDealBase;

    public virtual bool IsGameInProgress => logicStateBase.gameInProgress;

    public virtual bool IsGameBeingReplayed => replayer is { IsActive: true };

    public virtual bool IsPlayingMultiplayerMatch => multiplayerReplayer is not null;

    /// <summary>Whether a solution replay or a multiplayer match is on the table. Neither counts as the player's own game.</summary>
    public virtual bool IsSpecialGameDealt => IsGameBeingReplayed || IsPlayingMultiplayerMatch;

    public virtual bool IsCurrGameReplay => logicStateBase.isCurrGameReplay;

    public int totalMovesMade => logicStateBase.totalMovesDataStack.Count;

    public int totalMovesMadeNoUndos => logicStateBase.moveDataStack.Count;

    /// <summary>Seconds played.</summary>
    public float gameplayTime => logicStateBase.gameplayTimer.time;

    public int totalUndosUsed => logicStateBase.undosUsed;

    public string currDealDescription => logicStateBase.GetCurrentDealDescription();

    public string previousDealDescription => logicStateBase.previousDealDescription;

    public virtual string FormatSuitToTextLabel(KRTCard.Suit suit) => KRTCard.FormatSuitToTextLabel(suit);

    // For code that only runs in a window. Whatever the headless table runs goes through the presenter.

    protected static KRTGameManagerBase gameManager => KRTGameManagerBase.instance;

    protected static KRTUIManager uiManager => KRTUIManager.instance;

    protected abstract KRTUserSettings userSettings { get; }

    protected bool areAnimationsReduced => userSettings.isReducedAnimationsEnabled;

    protected override void OnCreate() => s_instance.Value = this;

    protected override void OnStart() => Prepare();

    /// <summary>Reads the designs from the catalogue and creates the replayer. Runs once, before the first update.</summary>
    public virtual void Prepare()
    {
        if (replayer is not null)
            return;
        if (playfieldBase is null)
            KRTLogger.LogError("CRITICAL ERROR - No playfield on GameLogic!");
        else if (deck is null)
            KRTLogger.LogError("CRITICAL ERROR - No deck on GameLogic!");
        ReadDesignsFromCatalogue();
        CreateReplayer();
    }

    public virtual void CreateReplayer() => replayer = new KRTDealReplayer(this);

    public virtual void DoFirstUpdate()
    {
        Prepare();
        presenter.ListenToScreenSize(HandleScreenSizeChanged);
        if (playfieldBase is { } playfield)
        {
            playfield.DoFirstUpdate();
            playfield.UpdateCameraOrthographicSize(presenter.camera);
            if (presenter.cardLoader is { } loader)
            {
                loader.Init(
                    playfield.GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations.Portrait),
                    playfield.GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations.Landscape));
                loader.onCardAtlasChanged.Subscribe(HandleCardAtlasChanged);
            }
        }
        hintManagerBase?.DoFirstUpdate();
        replayer?.DoFirstUpdate();
    }

    /// <summary>Loads the card atlas; the deck is built when it is ready.</summary>
    public virtual void ResetGame()
    {
        if (presenter.cardLoader is { } loader)
            LoadCardsForLayout(loader, OnInitialCardConfigure);
        else
            OnInitialCardConfigure(true);
    }

    public virtual void OnInitialCardConfigure(bool configured)
    {
        deck?.DestroyCards();
        playfieldBase?.InitializeDeck(presenter.cardLoader, supportedSuits, supportedRanks);
        RebuildDeckVisuals();
        if (currentBackground is { } background)
            ChangeBackground(background);
        if (lastSavedBackground is null || lastSavedCardBack is null || lastSavedCardFace is null)
            CacheCurrentCustomizationOptions();
    }

    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        // The first deal animation waits until the loading screen is gone.
        if (animateDealNextUpdate && !KRTLoadingScreenController.isCoveringGame)
        {
            animateDealNextUpdate = false;
            AnimateCardsIntoDealPosition();
        }
        playfieldBase?.DoUpdate(timeVals);
        hintManagerBase?.DoUpdate(timeVals);
        UpdateGameTimeLabel(false);
        winningSequencesQueue.DoUpdate(timeVals);
        replayer?.DoUpdate(timeVals);
        multiplayerReplayer?.DoUpdate(timeVals);
        UpdateUndoButton(timeVals);
    }

    /// <summary>
    /// Lays the playfield out for a new window size and finishes what was animating: a deal ends, a replay skips to its next move, a
    /// pending win is settled.
    /// </summary>
    public virtual void HandleScreenSizeChanged()
    {
        if (playfieldBase is not { } playfield || !playfield.UpdatePlayfield())
            return;
        if (IsGameInProgress)
        {
            // If the deal animation has not started, move the cards to their start position for the new size.
            if (delayResumeDeal || (gameState == State.Dealing && dealAnimationFailSafeTimer is null))
            {
                playfield.PrepareCardsForDeal();
            }
            else
            {
                if (gameState == State.Dealing)
                    HandleDealFinished();
                playfield.PositionAllCards();
            }
            if (IsGameBeingReplayed)
                replayer!.SkipToNextMove();
            SettlePendingWin();
        }
        hintManagerBase?.UpdateHintCardDimensions();
        AdvancePuzzlePieceAwardSequence(true);
        CancelWinningAnimations();
        if (presenter.cardLoader is { } loader)
        {
            loader.SetTargetPixelSize(
                playfield.GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations.Portrait),
                playfield.GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations.Landscape));
            LoadCardsForLayout(loader, null);
        }
    }

    public void UpdateLayout() => HandleScreenSizeChanged();

    public virtual void OnPause() { }

    public virtual void OnResume() { }

    /// <summary>Stops a timer and clears the reference: a stopped timer cannot be restarted.</summary>
    protected static void StopTimer<T>(ref T? timer) where T : KRTTimerBase
    {
        timer?.Stop();
        timer = null;
    }

    protected void LogEvent(AnalyticsServices services, string name, Dictionary<string, string>? parameters = null) =>
        presenter.LogEvent(services, name, parameters);

    protected static void FlipCard(KRTCard card, KRTCard.Side side, bool animate) => card.FlipToSide(side, animate);
}
