/*
 * Creates deals from a seed, an encoded card order, a server response, a multiplayer match or a
 * built-in deal. Seeded deals go through CreateShuffled; the others load a given order. The
 * two-argument constructor takes the draw and scoring options from the user settings, and a
 * factory then overrides those that its kind of deal prescribes. The factories do not call
 * IsValidDeal themselves.
 */
using System.Globalization;
using KRT.Common;
using KRT.Ostrel;
using KRT.SpecialEvents;
using KRT.WinningDeals;

namespace Wendrel;

public sealed partial class WendrelDeal
{
    /// <summary>
    /// The seed is also the game id, so the id is enough to create the same order again.
    /// </summary>
    public static WendrelDeal CreateRandomDeal(int seed) => CreateShuffled(Type.Random, seed, seed);

    /// <summary>A deal that players identify by its number: the same seed always gives the same card order.</summary>
    public static WendrelDeal CreateNumberedDeal(int gameId, int seed) => CreateShuffled(Type.Numbered, gameId, seed);

    /// <summary>A numbered deal that belongs to a weekly event.</summary>
    public static WendrelDeal CreateWeeklyEventDeal(int number) => CreateShuffled(Type.WeeklyEvent, number, number);

    public static WendrelDeal CreateTutorialDeal(string dealText)
    {
        var deal = new WendrelDeal(Type.Tutorial, default(DateTime));
        deal.LoadEncodedDealOrder(dealText);
        return deal;
    }

    /// <summary>
    /// Scoring is fixed, but the draw option still comes from the user settings.
    /// </summary>
    public static WendrelDeal CreateSpecialEventDeal(int seed, KRTSpecialEventRuleBase? rule)
    {
        WendrelDeal deal = CreateShuffled(Type.SpecialEvent, seed, seed);
        deal.specialEventRule = rule;
        deal.scoringOption = ScoringOption.Standard;
        return deal;
    }

    /// <summary>A winning deal from a server's response, which may include its draw rule.</summary>
    public static WendrelDeal? CreateWinningDeal(KRTWinDealParserResult? result, Type type, DateTime date)
    {
        if (result is null)
            return null;
        var deal = new WendrelDeal(type, date) { scoringOption = ScoringOption.Standard };
        if (result.extraKeyValues.TryGetValue(PARSE_RESULT_DRAW_OPTION_KEY, out string? draw))
        {
            // "3" and "1" set the draw rule, while "2" or text that is not a number keeps the
            // option from the settings. SetDrawOption sets the original and current option
            // together, so the server's rule does not count as a change by the player.
            deal.SetDrawOption(int.TryParse(draw, NumberStyles.Integer, CultureInfo.InvariantCulture, out int cards) ? cards switch
            {
                3 => DrawOption.DrawThree,
                1 => DrawOption.DrawOne,
                _ => deal.origDrawOption,
            } : deal.origDrawOption);
        }
        deal.LoadParsedWinDeal(result);
        return deal;
    }

    public static WendrelDeal? CreateDailyChallengeDeal(KRTWinDealParserResult? result, DateTime date) =>
        CreateWinningDeal(result, Type.Daily, date);

    public static WendrelDeal CreateMultiplayerDeal(KRTMultiplayerGhostMatch match)
    {
        var deal = new WendrelDeal(Type.Multi, default(DateTime)) { matchID = match.matchId, scoringOption = ScoringOption.Standard };
        // Exactly "3" means draw three and everything else draw one, so the user's own setting has
        // no influence on a match.
        deal.SetDrawOption(match.gameOptions == "3" ? DrawOption.DrawThree : DrawOption.DrawOne);
        deal.LoadEncodedDealOrder(match.deckString);
        return deal;
    }

    /// <summary>A built-in winning deal. It always uses standard scoring.</summary>
    public static WendrelDeal CreateWinningDealForOstrel(KRTOstrelSavedDeal saved, WendrelOstrelDealOptions options)
    {
        // Passes both options explicitly, which bypasses the user settings.
        var deal = new WendrelDeal(Type.Winning, default, GameLogic.WENDREL_LAYOUT_ID, options.drawOption, ScoringOption.Standard)
        {
            solution = saved.solutionString,
            gameId = saved.id,
        };
        deal.LoadEncodedDealOrder(saved.deckString);
        return deal;
    }

    /// <summary>
    /// Builds the winning deal first and then relabels it, so solution, id and options are set in
    /// one place.
    /// </summary>
    public static WendrelDeal CreateDailyChallengeDealForOstrel(KRTOstrelSavedDeal saved, DateTime date, WendrelOstrelDealOptions options)
    {
        WendrelDeal deal = CreateWinningDealForOstrel(saved, options);
        deal.type = Type.Daily;
        deal.date = date;
        return deal;
    }

    /// <summary>
    /// The id only labels the deal; the seed alone is passed to the shuffle. The two differ only
    /// for numbered deals.
    /// </summary>
    private static WendrelDeal CreateShuffled(Type type, int gameId, int seed)
    {
        var deal = new WendrelDeal(type, default(DateTime)) { gameId = gameId };
        deal.CreateRandomShuffle(seed);
        return deal;
    }
}
