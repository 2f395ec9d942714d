/*
 * Checks that the rule of a special event changes how a deal is laid out, and that such a deal can
 * still be solved, saved and won. Tests of the layout deal on a HeadlessTable and look at the
 * piles. The restart test needs a full game, because there the deal and its rule have to come back
 * from the save. The last test looks only at how rules are found by name.
 */
using KRT.Common;
using KRT.SpecialEvents;
using Wendrel.Tools.Deals;
using Card = Wendrel.Tools.Deals.Card;
using Layout = Wendrel.Tools.Deals.Layout;

namespace Wendrel.Tests;

/// <summary>Deals of a special event can have other stacks and open cards. They are games like any other.</summary>
public class JourneyDealTests
{
    [Fact]
    public void Piles_of_other_sizes_are_dealt_one_after_the_other()
    {
        using var table = new HeadlessTable();
        WendrelDeal deal = WendrelDeal.CreateSpecialEventDeal(5, new SpecialEventRuleLayout { cardsInStacks = [6, 4, 3, 0, 3, 4, 6] });
        Assert.True(table.Deal(deal));
        Assert.Equal([6, 4, 3, 0, 3, 4, 6], table.Logic.playfield.tableauStacks!.Select(static pile => pile.cards.Count));
        // The piles take 6 + 4 + 3 + 0 + 3 + 4 + 6 = 26 cards, which leaves 26 of the 52 for the
        // stock.
        Assert.Equal(26, table.Logic.playfield.stock!.cards.Count);
        // The first pile takes cards 0 to 5 in one go, so card 6 opens the second. Dealing row by
        // row would put another card there.
        Assert.Equal(deal.GetCard(6), table.Logic.playfield.tableauStacks![1].cards[0]);
    }

    [Fact]
    public void Journeys_offer_deals_that_can_be_won_on_their_own_piles()
    {
        // Single throws unless exactly one event has this rule, so the test notices when the
        // content changes.
        KRTSpecialEventDefinition journey =
            WendrelSpecialEventsContent.Load().Events.eventDefinitions.Single(static journey => journey.eventRule?.name == "Summit");
        int seed = journey.eventDealSeeds[0];
        // The solver works on its own model of the table. Shuffle seed and pile sizes must be
        // those of the deal below, or the solution would belong to other cards.
        var layout = new Layout(Card.Shuffle(seed), [.. ((SpecialEventRuleLayout)journey.eventRule!).cardsInStacks]);
        WendrelDeal deal = WendrelDeal.CreateSpecialEventDeal(seed, journey.eventRule);
        // Solving and writing must use the same number of drawn cards, since the written moves
        // include the draws.
        deal.solution = Writer.Write(layout, new Solver(draw: 1, recycles: int.MaxValue, width: 200).Solve(layout)!, draw: 1);
        using var table = new HeadlessTable();
        Assert.True(table.PlaySolution(deal).IsWon);
    }

    [Fact]
    public void High_hearts_lie_open_wherever_the_rule_says_so()
    {
        using var table = new HeadlessTable();
        // The two conditions work together: a card lies open only if it is a heart and its rank
        // value is 11 or more.
        table.Deal(WendrelDeal.CreateSpecialEventDeal(5, new SpecialEventRuleFaceUp
        {
            faceUpCardRankConditions =
                [new KRTLogicOperatorInt { logicOp = KRTLogicOperatorInt.LogicalOperators.GreaterThanOrEqual, storedRhs = 11 }],
            faceUpSuitConditions = [KRTCard.Suit.Hearts],
        }));
        foreach (KRTCardStack pile in table.Logic.playfield.tableauStacks!)
        {
            // The last card of a pile is open in any case. Comparing both sides for equality also
            // catches cards that are open without a reason.
            foreach (KRTCard card in pile.cards)
                Assert.Equal(card == pile.cards[^1] || (card.suit == KRTCard.Suit.Hearts && (int)card.rank >= 11),
                    card.sideShown == KRTCard.Side.Front);
        }
    }

    [Fact]
    public void An_open_deal_is_found_again_after_a_restart_and_can_be_won()
    {
        using GameTest first = GameFixture.StartAtTable("");
        GameManager.AsGM!.gameSettings.quickPlayEnabled = false;
        KRTSpecialEventRuleBase rule =
            KRTSpecialEventsManager.instance.eventRulesLibrary.allEventRules.OfType<SpecialEventRuleFaceUp>().First();
        GameLogic.gameInstance.DealGame(WendrelDeal.CreateSpecialEventDeal(5, rule), isReplay: false);
        first.Run(5);
        // The description is taken before closing and compared as text after the restart, so a
        // card that changed place or side would show.
        string table = TableFixture.Describe(GameLogic.gameInstance);
        first.Close();

        using GameTest game = GameFixture.WaitForTable(GameTest.Start("--now 2026-03-02T10:00", first));
        Assert.Equal(table, TableFixture.Describe(GameLogic.gameInstance!));
        // The save leads back to the library's own rule object by its name, not to a copy of it.
        Assert.Same(KRTSpecialEventsManager.GetRuleWithName(rule.name), GameLogic.gameInstance.currDeal!.specialEventRule);
        GameFixture.Win(game);
    }

    [Fact]
    public void Rules_are_known_by_their_exact_name()
    {
        var library = new KRTSpecialEventRulesLibrary(new SpecialEventRuleLayout { name = "Valley" });
        Assert.NotNull(library.GetRuleWithName("Valley"));
        // A name that differs only in case finds nothing, and the answer is null, not an
        // exception.
        Assert.Null(library.GetRuleWithName("valley"));
    }
}
