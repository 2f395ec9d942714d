using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>
/// The Klondike game logic: seven tableau stacks, four foundations, a stock to draw from and a waste to play from. The base class owns the
/// flow of a game; this class supplies the rules, the scoring and the presentation.
/// </summary>
public sealed partial class GameLogic : KRTGameLogic
{
    /// <summary>The types of recorded moves. The numeric values are saved.</summary>
    public enum MoveType { Normal = -1, AutoComplete = 1 }

    /// <summary>Where the player started the current deal.</summary>
    public enum DealEntryPoint { None, Goal, NextDeal, PlayMenu, TryNow }

    public const int DEFAULT_CARD_FACE_ID = 9, WENDREL_LAYOUT_ID = 1;
    public const int NUM_SUITS = 4, NUM_TABLEAUSTACKS = 7, NUM_FOUNDATIONSTACKS = 4, NUM_STOCKCARDS = 24,
        STOCK_STACK_INDEX = NUM_TABLEAUSTACKS + NUM_FOUNDATIONSTACKS, WASTE_STACK_INDEX = STOCK_STACK_INDEX + 1;

    /// <summary>The suit order of the unshuffled deck. Every seeded shuffle depends on it.</summary>
    public static readonly IReadOnlyList<KRTCard.Suit> WENDREL_SUITS =
        [KRTCard.Suit.Hearts, KRTCard.Suit.Clubs, KRTCard.Suit.Diamonds, KRTCard.Suit.Spades];

    private readonly GameLogicState _playerState = new(), _replayState = new();

    public static GameLogic gameInstance => (GameLogic)instance;

    /// <summary>The settings of the table in use; null where deals and scores are made without a table.</summary>
    public static WendrelUserSettings? Settings => gameInstance?.settings;

    /// <summary>The player's settings. Set when the table is made.</summary>
    public WendrelUserSettings settings { get; set; } = null!;

    /// <summary>Set when the table is made.</summary>
    public WendrelPlayfield playfield { get; set; } = null!;

    public WendrelHintManager hintManager { get; private set; } = null!;

    /// <summary>Empty until the save is loaded.</summary>
    public WendrelStatistics stats { get; private set; } = WendrelStatistics.CreateStatisticsManager();

    public KRTGameWonResult? gameWonResult { get; set; }

    /// <summary>The current state: the solution replay's while one is active, otherwise the player's.</summary>
    public GameLogicState logicState => IsGameBeingReplayed ? _replayState : _playerState;

    public WendrelDeal? currDeal => logicState.currDeal;

    public DealEntryPoint lastKnownDealEntryPoint { get; set; }

    public override IReadOnlyList<KRTCard.Suit> supportedSuits => WENDREL_SUITS;

    public override KRTPlayfield? playfieldBase => playfield;

    public override KRTHintManager? hintManagerBase => hintManager;

    public override KRTStatistics statisticsBase => stats;

    public override KRTGameLogicState playerLogicStateBase => _playerState;

    public override KRTGameLogicState replayLogicStateBase => _replayState;

    public override KRTGameState? savedGameStateBase => savedGameState;

    public override KRTGameWonResult? gameWonResultBase { get => gameWonResult; set => gameWonResult = value; }

    protected override KRTUserSettings userSettings => settings;

    private static WendrelUIManager gameUI => WendrelUIManager.gameInstance;

    public WenTableauStack[] tableaus => playfield.tableauStacks ?? [];

    public WenFoundationStack[] foundations => playfield.foundations ?? [];

    private KRTCardStack stock => playfield.stock!;

    private KRTCardStack waste => playfield.waste!;

    private bool hasStacks => playfield is { stock: not null, waste: not null };

    protected override void OnCreate()
    {
        base.OnCreate();
        hintManager = new WendrelHintManager(this);
    }

    public override void DoFirstUpdate()
    {
        Prepare();
        currentCardShadow = cardShadowDefinitions.Count > 0 ? cardShadowDefinitions[0] : null;
        base.DoFirstUpdate();
        ResetGame();
    }

    /// <summary>
    /// Called once the card atlas is loaded: builds the table, then resumes the saved game or deals a new player's tutorial game.
    /// </summary>
    public override void OnInitialCardConfigure(bool configured)
    {
        base.OnInitialCardConfigure(configured);
        if (currentCardSpot is { } spot)
            ChangeCardSpotBackground(spot);
        playfield.ChangeLayout(WENDREL_LAYOUT_ID);
        if (!ResumeSavedGame())
        {
            if (ShouldGiveTutorialDeal())
            {
                DealTutorialGame();
            }
            else
            {
                SetUIForNoGameInProgress();
                playfield.SetCardVisibility(false);
            }
        }
        UpdateHeaderButtonsVisibility();
        UpdateGameTimeLabel(true);
        UpdateGameScoreLabel(true);
        UpdateGameMovesLabel(logicState.movesMade);
        SetupPlayfieldBranding();
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        if (!IsGameInProgress)
            return;
        score?.DoUpdate(timeVals);
        UpdateGameScoreLabel(true);
    }

    public override void HandleScreenSizeChanged()
    {
        base.HandleScreenSizeChanged();
        ShowLandscapeToolbarFTUEIfNeeded();
    }

    public void ChangeCardSpotBackground(KRTCardStackBackgroundDefinition spot)
    {
        currentCardSpot = spot;
        playfield.ChangeCardSpotBackground(spot);
        UpdateStockSpotIcon(false);
    }

    /// <summary>Applies a changed draw option to the current game at once.</summary>
    public void OnDrawTypeChanged()
    {
        _playerState.currDeal?.ChangeDrawType(settings.drawOption);
        UpdateStockSpotIcon(false);
    }

    public void SetUIForNoGameInProgress()
    {
        presenter.StartPlayButtonGlow();
        presenter.AllowButton(KRTToolbarButtons.MoreGames, allow: true);
        presenter.AllowButton(KRTToolbarButtons.Help, allow: true);
        presenter.AllowButton(KRTToolbarButtons.Hint, allow: false);
        presenter.AllowButton(KRTToolbarButtons.Undo, allow: false);
        presenter.AllowButton(KRTToolbarButtons.AutoComplete, allow: false);
        presenter.ShowDealBasedUI();
    }

    public override int GetDefaultCardFaceId() => DEFAULT_CARD_FACE_ID;

    public override KRTWinningAnimations CreateWinningAnimations() => new WendrelWinningAnimations();

    /// <summary>Creates a move stamped with the current gameplay time.</summary>
    private KRTMoveData NewMove(KRTCardStack from, KRTCardStack to, int cards, bool isUndo = false) =>
        new(from, to, cards, gameplayTime, (int)MoveType.Normal, isUndo);
}
