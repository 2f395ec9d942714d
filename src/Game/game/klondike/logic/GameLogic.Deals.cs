/*
 * Picks a deal and starts it, in most paths by passing it to DealGame. DealNextGame tries to
 * continue with the kind of deal just played and otherwise hands over to the randomized, winning
 * or random method. These fall through in one direction: randomized picks one of the other two,
 * winning drops to random when it has nothing usable, and random gives way to a pending tutorial
 * deal. nextTutorialDealIndex ties the tutorial checks together, and it advances before a deal is
 * tested, so the fallback between random and tutorial games comes to an end.
 */
using KRT.Common;
using KRT.SpecialEvents;
using KRT.WeeklyEvents;

namespace Wendrel;

// Chooses which deal the player gets.
public sealed partial class GameLogic
{
    private const int VEGAS_GAMES_PER_WINNABLE_ORDER = 4;

    /// <summary>
    /// Counts the tutorial deals tried so far, unusable ones included. Once it equals the list's
    /// count, no tutorial deal is pending.
    /// </summary>
    private int nextTutorialDealIndex;

    /// <summary>The easy deals that a new player gets first.</summary>
    private IReadOnlyList<KRTDealDataAsset> tutorialDeals => presenter.tutorialDeals;

    public override void DealNextGame()
    {
        if (currDeal is not { } deal)
        {
            DealNewRandomizedGameType();
        }
        else if (deal.type == KRTDealBase.Type.Daily && KRTDailyChallengesManager.instance.HasUnplayedDailyChallengesAvailable())
        {
            DealNextDailyChallenge(deal.date);
        }
        else if (deal.type == KRTDealBase.Type.SpecialEvent && KRTSpecialEventsManager.CanDealSpecialEventDeals())
        {
            DealGameForSpecialEvent();
        }
        else if (deal.type == KRTDealBase.Type.Multi && !deal.isDealReplay)
        {
            // A replayed match deal fails this test. As it is neither Winning nor Daily, it ends
            // in a randomized or a random game below.
            RequestMultiplayerMatch();
        }
        else if (!settings.selectDealTypeEveryTime)
        {
            DealNewRandomizedGameType();
        }
        else if (deal.type is KRTDealBase.Type.Winning or KRTDealBase.Type.Daily)
        {
            DealNewWinningGame(true);
        }
        else
        {
            DealNewRandomGame();
        }
    }

    /// <summary>Deals a winning or a random deal, with the probability in the player's settings. Tutorial deals come before both.</summary>
    public void DealNewRandomizedGameType()
    {
        // NextSingle returns 0 up to but not including 1, so an amount of 1 always selects a
        // winning deal and 0.25 about one in four. A pending tutorial deal takes the other branch
        // because DealNewRandomGame is the method that hands it out.
        if (!ShouldGiveTutorialDeal() && Engine.Random.NextSingle() <= settings.winningDealsAmount)
            DealNewWinningGame(true);
        else
            DealNewRandomGame();
    }

    public override void DealNewWinningGame() => DealNewWinningGame(true);

    /// <summary>
    /// The built-in winning deals are made for standard scoring, so a Vegas player gets a random deal or, without the fallback, no deal.
    /// </summary>
    public void DealNewWinningGame(bool fallBackToRandom)
    {
        if (settings.scoringOption == ScoringOption.Vegas)
        {
            if (fallBackToRandom)
                DealNewRandomGame();
            return;
        }
        // A missing or invalid deal leads to a random game whatever fallBackToRandom says; that
        // flag matters for Vegas scoring alone.
        KRTDealBase? deal = winningDeals.GetRandomWinningDeal();
        if (deal?.IsValidDeal() == true)
            DealGame(deal, isReplay: false);
        else
            DealNewRandomGame();
    }

    public override void DealNewRandomGame()
    {
        if (ShouldGiveTutorialDeal())
        {
            DealTutorialGame();
            return;
        }
        WendrelDeal deal = WendrelDeal.CreateRandomDeal(GetRandomSeedFromAdParams());
        // Next(4) gives 0 to 3, so about one Vegas game in four asks for a stored order. If there
        // is none, the random deal is used as created.
        if (settings.scoringOption == ScoringOption.Vegas && Engine.Random.Next(VEGAS_GAMES_PER_WINNABLE_ORDER) == 0 &&
            winningDeals.GetRandomVegasDealOrder() is { } order)
            deal.LoadEncodedDealOrder(order);
        DealGame(deal, isReplay: false);
    }

    public bool ShouldGiveTutorialDeal() => nextTutorialDealIndex < tutorialDeals.Count;

    public void DealTutorialGame()
    {
        // Call this only while ShouldGiveTutorialDeal is true, or the index is out of range. With
        // three deals and an invalid first one, the index is already 1 when DealNewRandomGame
        // runs, so it comes back here for the second.
        WendrelDeal deal = WendrelDeal.CreateTutorialDeal(tutorialDeals[nextTutorialDealIndex++].GetEncodedStringForDeal());
        if (deal.IsValidDeal())
            DealGame(deal, isReplay: false);
        else
            DealNewRandomGame();
    }

    public bool IsTutorialDeal() => currDeal is { type: KRTDealBase.Type.Tutorial };

    public void DealNumberedDeal(int seed) => DealGame(WendrelDeal.CreateNumberedDeal(seed, seed), isReplay: false);

    public override void DealGameForDealDescription(KRTDealDescription description)
    {
        // A numbered deal whose text does not parse as a number starts nothing, and the table
        // stays as it is.
        if (description.dealType != KRTDealBase.Type.Numbered)
            base.DealGameForDealDescription(description);
        else if (ParseNumber(description.dealInfo) is { } number)
            DealNumberedDeal(number);
    }

    public override void DealGameForSpecialEvent()
    {
        base.DealGameForSpecialEvent();
        UpdateSpecialEventToolbar();
        if (!KRTSpecialEventsManager.CanDealSpecialEventDeals())
        {
            DealNewRandomGame();
            return;
        }
        // Zero or a negative seed counts as no seed from the event, and a random one takes its
        // place.
        int seed = KRTSpecialEventsManager.instance.GetDealSeedForActiveSpecialEvent();
        DealGameForSpecialEvent(seed > 0 ? seed : GetRandomSeedFromAdParams());
    }

    public void DealGameForSpecialEvent(int seed) =>
        DealGame(
            WendrelDeal.CreateSpecialEventDeal(seed, KRTSpecialEventsManager.instance.activeEvent?.eventDefinition?.eventRule),
            isReplay: false);

    /// <summary>Deals the weekly event's next objective, or the one that is still open.</summary>
    public override void DealWeeklyEventGame()
    {
        base.DealWeeklyEventGame();
        if (!KRTWeeklyEventsManager.IsFeatureAvailable)
            return;
        KRTWeeklyEventsManager events = KRTWeeklyEventsManager.instance;
        // The objective has to be assigned before the number is read. A negative number ends the
        // method with no deal, and the manager is told of a dealt game only after DealGame.
        events.AssignNextDealObjective();
        int number = events.GetCurrentDealNumber();
        if (number < 0)
            return;
        DealGame(WendrelDeal.CreateWeeklyEventDeal(number), isReplay: false);
        events.OnWeeklyEventGameDelt();
    }

    public override void DealClassicGameForSpecialEvent() => DealNewRandomizedGameType();

    private static WendrelOstrelPlayableWinningDealsManager winningDeals =>
        WendrelPlayableWinningDealsManager.gameInstance.wendrelOstrelPlayableWinningDealsManager;
}
