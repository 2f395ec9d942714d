using KRT.Common;
using KRT.SpecialEvents;
using KRT.WinningDeals;

namespace Wendrel;

/// <summary>A Klondike deal: the card order, and the draw and scoring options it is played with.</summary>
public sealed partial class WendrelDeal : KRTDealBase
{
    private const string PARSE_RESULT_DRAW_OPTION_KEY = "draw";

    public WendrelDeal() : this(Type.Invalid, default(DateTime)) { }

    public WendrelDeal(Type type, DateTime date)
        : this(type, date, GameLogic.WENDREL_LAYOUT_ID, Settings?.drawOption ?? default, Settings?.scoringOption ?? default) { }

    public WendrelDeal(Type type, int layoutId) : this(type, default(DateTime)) => this.layoutId = layoutId;

    public WendrelDeal(Type type, DateTime date, int layoutId, DrawOption drawOption, ScoringOption scoringOption) : base(type, date)
    {
        this.layoutId = layoutId;
        this.scoringOption = scoringOption;
        SetDrawOption(drawOption);
    }

    /// <summary>The draw option that the deal was created with.</summary>
    public DrawOption origDrawOption { get; private set; }

    /// <summary>The draw option in force: the player may change it during a game.</summary>
    public DrawOption currDrawOption { get; private set; }

    /// <summary>Whether the draw option was changed during the game, which rules out leaderboards and solution replays.</summary>
    public bool drawDidChange { get; private set; }

    public ScoringOption scoringOption { get; private set; }

    /// <summary>The id of the recorded game that a multiplayer match is played against.</summary>
    public int matchID { get; private set; }

    public KRTSpecialEventRuleBase? specialEventRule { get; private set; }

    protected override IReadOnlyList<KRTCard.Suit> unshuffledSuits => GameLogic.WENDREL_SUITS;

    private static WendrelUserSettings? Settings => GameLogic.Settings;

    public override string GetAnalyticsNameForLayout() => "Wendrel";

    public override KRTDeck? GetDeck() => GameLogic.gameInstance?.deck;

    /// <summary>Requires every card exactly once: an external deal with a missing or duplicate card could not be won.</summary>
    public override bool IsValidDeal() =>
        base.IsValidDeal() && cardOrderList.Count == KRTDeck.NUM_CARDS_IN_STANDARD_DECK && cardOrderList.All(card => card.IsValid) &&
        cardOrderList.Distinct().Count() == KRTDeck.NUM_CARDS_IN_STANDARD_DECK;

    /// <summary>Changes the draw option of the running game.</summary>
    public void ChangeDrawType(DrawOption option)
    {
        if (option == currDrawOption)
            return;
        currDrawOption = option;
        if (option != origDrawOption)
        {
            drawDidChange = true;
            GameLogic.gameInstance.presenter.LogEvent(AnalyticsServices.Flurry, "DrawNumChanged");
        }
        else if (GameLogic.gameInstance is not { IsGameInProgress: true })
        {
            drawDidChange = false;
        }
    }

    public void ResetDrawType() => SetDrawOption(origDrawOption);

    public override void PrepareForNewDeal(bool isReplay)
    {
        base.PrepareForNewDeal(isReplay);
        if (origDrawOption == currDrawOption)
            drawDidChange = false;
    }

    public bool UseDrawThreeForStatistics() => currDrawOption == DrawOption.DrawThree && !drawDidChange;

    public override bool IsOutOfSyncWithSettings() => Settings is { } settings && origDrawOption != settings.drawOption;

    public override bool CanViewShowMeHowToWin() => type is Type.Winning or Type.Daily && !drawDidChange;

    public override KRTWinningDealLeaderboardResults UpdateLeaderboards(KRTGameWonResult result, IReadOnlyList<string> aliases) =>
        drawDidChange || type == Type.SpecialEvent ? KRTWinningDealLeaderboardResults.None : base.UpdateLeaderboards(result, aliases);

    private void SetDrawOption(DrawOption option)
    {
        origDrawOption = currDrawOption = option;
        drawDidChange = false;
    }
}
