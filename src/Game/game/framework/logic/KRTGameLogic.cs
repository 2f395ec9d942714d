using KRT.Loading;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The controller of the one game on the table, from the deal to its end. It knows no rules: a game derives from it and
/// supplies them. Features ask it about the current game and tell it to deal, undo or end the flow after a game.
/// The game manager drives it: <see cref="LoadMyData"/>, <see cref="DoFirstUpdate"/>, then <see cref="DoUpdate"/> every frame.
/// </summary>
public abstract partial class KRTGameLogic : Component, KRTISaveable
{
    public enum State
    {
        /// <summary>The table is at rest or being played.</summary>
        Normal,

        /// <summary>From the start of a deal until its last card lies in place.</summary>
        Dealing,
    }

    /// <summary>Hears of every deal that the player gets.</summary>
    public delegate void OnNewDealCallback(KRTDealBase deal, bool isReplay);

    private static readonly Static<KRTGameLogic> s_instance = new();

    /// <summary>The game logic of the running program; null before the table is made.</summary>
    public static KRTGameLogic instance => s_instance.Value!;

    public State gameState { get; private set; }

    /// <summary>Plays solutions before the player's eyes.</summary>
    public KRTDealReplayer? replayer { get; protected set; }

    /// <summary>Set while a race against a recorded game runs.</summary>
    public KRTMultiplayerGhostMatchReplayer? multiplayerReplayer { get; set; }

    public KRTEvent<KRTDealBase, bool> onNewDeal { get; set; } = new();

    /// <summary>Tells the features what happens at the table. Set when the table is made.</summary>
    public FeatureHooks hooks { get; set; } = null!;

    public Material? hintGlowMaterial { get; set; }

    /// <summary>For debug tools; the rules may read it.</summary>
    public bool debugAllowAllMoves { get; set; }

    // What a game supplies.

    public abstract IReadOnlyList<KRTCard.Suit> supportedSuits { get; }

    public virtual IReadOnlyList<KRTCard.Rank> supportedRanks => KRTCard.allRanks;

    public abstract KRTPlayfield? playfieldBase { get; }

    public virtual bool bringCardToFrontOnInvalidMoveShake => true;

    public abstract KRTHintManager? hintManagerBase { get; }

    public abstract KRTStatistics? statisticsBase { get; }

    /// <summary>The player's own game.</summary>
    public abstract KRTGameLogicState playerLogicStateBase { get; }

    /// <summary>The game that a solution plays.</summary>
    public abstract KRTGameLogicState replayLogicStateBase { get; }

    public abstract KRTGameState? savedGameStateBase { get; }

    public abstract KRTGameWonResult? gameWonResultBase { get; set; }

    public abstract bool HasGameBeenWon();

    public virtual bool HasDealBeenCompletedWithoutWin() => false;

    public abstract int CalculateGameScore();

    public abstract void UpdateGameTimeLabel(bool force);

    // What others ask.

    /// <summary>All piles by their index.</summary>
    public virtual IReadOnlyList<KRTCardStack> allStacks => playfieldBase?.allStacks ?? [];

    public KRTDeck? deck => playfieldBase?.deck;

    /// <summary>The game being played now: a solution's while one plays, the player's otherwise.</summary>
    public KRTGameLogicState logicStateBase => IsGameBeingReplayed ? replayLogicStateBase : playerLogicStateBase;

    public KRTDealBase? currDealBase => logicStateBase.currDealBase;

    public virtual bool IsGameInProgress => logicStateBase.gameInProgress;

    public virtual bool IsGameBeingReplayed => replayer is { IsActive: true };

    public virtual bool IsPlayingMultiplayerMatch => multiplayerReplayer is not null;

    /// <summary>A solution or a race: nothing of it counts for the player's own game.</summary>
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

    // Neighbours that are missing when the rules run without the program around them.

    protected static KRTGameManagerBase? gameManager => KRTGameManagerBase.instance;

    protected static KRTUIManager? uiManager => KRTUIManager.instance;

    /// <summary>The player's choices.</summary>
    protected virtual KRTUserSettings? userSettings => gameManager?.baseSettings;

    protected bool areAnimationsReduced => userSettings?.isReducedAnimationsEnabled ?? false;

    protected override void OnCreate() => s_instance.Value = this;

    protected override void OnStart() => Prepare();

    /// <summary>Takes over the authored designs. Runs once, before the first update.</summary>
    public virtual void Prepare()
    {
        if (replayer is not null)
            return;
        if (playfieldBase is null)
            KRTLogger.LogError("CRITICAL ERROR - No playfield on GameLogic!");
        else if (deck is null)
            KRTLogger.LogError("CRITICAL ERROR - No deck on GameLogic!");
        TakeOverDesigns();
        CreateReplayer();
    }

    public virtual void CreateReplayer() => replayer = new KRTDealReplayer(this);

    public virtual void DoFirstUpdate()
    {
        Prepare();
        if (uiManager is { } ui)
            ui.DelHandleScreenSizeChanged += HandleScreenSizeChanged;
        if (playfieldBase is { } playfield)
        {
            playfield.DoFirstUpdate();
            playfield.UpdateCameraOrthographicSize(gameManager?.gameCamera);
            if (gameManager?.cardLoader is { } loader)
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

    /// <summary>Loads the card pictures; the table is built when they are ready.</summary>
    public virtual void ResetGame()
    {
        if (gameManager?.cardLoader is { } loader)
            LoadCardsForLayout(loader, OnInitialCardConfigure);
        else
            OnInitialCardConfigure(true);
    }

    public virtual void OnInitialCardConfigure(bool configured)
    {
        deck?.DestroyCards();
        playfieldBase?.InitializeDeck(gameManager?.cardLoader, supportedSuits, supportedRanks);
        RebuildDeckVisuals();
        if (currentBackground is { } background)
            ChangeBackground(background);
        if (lastSavedBackground is null || lastSavedCardBack is null || lastSavedCardFace is null)
            CacheCurrentCustomizationOptions();
    }

    public virtual void DoUpdate(KRTTimeVals timeVals)
    {
        // The first deal waits until it can be seen and heard.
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
    /// The window has another size. Nothing may be left half-way: a deal ends, a replay goes on, a win is settled.
    /// </summary>
    public virtual void HandleScreenSizeChanged()
    {
        if (playfieldBase is not { } playfield || !playfield.UpdatePlayfield())
            return;
        if (IsGameInProgress)
        {
            // Cards that have not set out yet do so from the new window's edge.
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
        if (gameManager?.cardLoader is { } loader)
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

    /// <summary>Reports something to the analytics, where there are any.</summary>
    protected static void LogEvent(AnalyticsServices services, string name, Dictionary<string, string>? parameters = null) =>
        KRTAnalyticsManager.instance?.LogEvent(services, name, parameters);

    /// <summary>Stops a timer and forgets it: a stopped timer never runs again.</summary>
    protected static void StopTimer<T>(ref T? timer) where T : KRTTimerBase
    {
        timer?.Stop();
        timer = null;
    }

    protected static void FlipCard(KRTCard card, KRTCard.Side side, bool animate) => card.FlipToSide(side, animate);
}
