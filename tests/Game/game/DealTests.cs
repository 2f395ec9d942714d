/*
 * Checks how a deal is made, written as text, validated and saved. In the text a card takes two
 * characters, its rank and a digit for its suit, and the same seed must keep giving the same text.
 * No engine is started; the save goes through a dictionary store.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class DealTests
{
    [Theory]
    [InlineData(1, "3174J251936252K341J1712413647384J3Q3K144225354K434148323944212Q443K2T421113392T263T16181J49182Q272Q1T332")]
    [InlineData(0, "K27321112264715452T1K312929362Q48253J391J261247242J4T3414314K43263Q3449433T2T42331137483J134Q281Q1K18451")]
    public void A_seed_names_a_deal_for_ever(int seed, string cards)
    {
        Assert.Equal(cards, WendrelDeal.CreateRandomDeal(seed).GetEncodedDealOrder());
        Assert.Equal(cards, WendrelDeal.CreateNumberedDeal(seed, seed).GetEncodedDealOrder());
    }

    [Fact]
    public void Friendly_words_become_a_deal_text() =>
        Assert.Equal("A421T3", KRTDealDataAsset.GetEncodedStringForDeal("AH 2s\nTC"));

    [Fact]
    public void Only_a_whole_deck_is_a_deal()
    {
        WendrelDeal deal = WendrelDeal.CreateRandomDeal(5);
        string cards = deal.GetEncodedDealOrder();
        Assert.True(deal.IsValidDeal());
        // Drops the first card and repeats the second, so the count stays 52 and only the
        // duplicate makes the deal invalid.
        deal.LoadEncodedDealOrder(cards[2..] + cards[2..4]);
        Assert.False(deal.IsValidDeal());
        // Blanks do not count: the four characters left make two cards.
        deal.LoadEncodedDealOrder("A4 1 4");
        Assert.Equal(2, deal.cardOrderList.Count);
        Assert.False(deal.IsValidDeal());
    }

    [Fact]
    public void The_waste_is_turned_over_with_what_is_left_of_it()
    {
        // Stock and waste hold 52 - 28 = 24 cards. Three are played from the waste, so turning it
        // over moves 21, although the text says 1. The closing X yields no move.
        var deal = new WendrelDeal { solution = "BC3C71C81C91CB1BC1CB1X" };
        int[] counts = [.. deal.GetSolutionMoves().Select(move => move.numCards)];
        Assert.Equal([3, 1, 1, 1, 21, 1, 21], counts);
    }

    [Fact]
    public void A_daily_deal_comes_back_from_the_save()
    {
        WendrelDeal deal = WendrelDeal.CreateDailyChallengeDealForOstrel(
            new(77, WendrelDeal.CreateRandomDeal(3).GetEncodedDealOrder(), "BC1"), new DateTime(2026, 2, 3), new(DrawOption.DrawThree));
        var store = new KRTDictionaryStorage();
        store.SaveMyDataWithPrefix(deal, "CurrDeal");
        // Loading into an empty deal shows that the compared values come from the store.
        var loaded = new WendrelDeal();
        store.LoadMyDataWithPrefix(loaded, "CurrDeal");
        Assert.Equal((int)KRTDealBase.Type.Daily, store.GetInt("CurrDealType", 0));
        Assert.Equal((deal.type, deal.gameId, deal.date, deal.solution, deal.currDrawOption),
            (loaded.type, loaded.gameId, loaded.date, loaded.solution, loaded.currDrawOption));
        Assert.Equal(deal.cardOrderList, loaded.cardOrderList);
    }
}
