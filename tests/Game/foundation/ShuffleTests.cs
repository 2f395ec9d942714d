/*
 * Pins down three kinds of chance: a seeded shuffle, a walk through an array without repeats, and
 * a weighted draw.
 */
using KRT.Common;
using KRT.Extensions;

namespace Wendrel.Tests;

public class ShuffleTests
{
    [Theory]
    [InlineData(1, new[] { 1, 4, 3, 2, 0 })]
    public void A_seed_gives_the_same_order_for_ever(int seed, int[] expected)
    {
        List<int> list = [0, 1, 2, 3, 4];
        list.Shuffle(seed);
        Assert.Equal(expected, list);
    }

    [Fact]
    public void The_random_walk_through_an_array_repeats_nothing_within_a_round_nor_across_its_end()
    {
        string[] array = ["a", "b", "c"];
        string? last = null;
        for (int round = 0; round < 20; round++)
        {
            string?[] shown = [array.GetNextRandomElement(), array.GetNextRandomElement(), array.GetNextRandomElement()];
            Assert.Equal(array, shown.Order());
            // In the first round last is null, so the check begins to bite in the second.
            Assert.NotEqual(last, shown[0]);
            last = shown[2];
        }
    }

    [Fact]
    public void Weights_decide_the_draw()
    {
        KRTWeightedList<KRTWeightedContainer<string>> list =
            [new() { item = "never" }, new() { item = "often", weight = 3 }, new() { item = "seldom", weight = 1 }];
        // The weights add up to 4: draws 0 to 2 fall to "often" and 3 to "seldom". The item
        // without a weight gets none.
        Assert.Equal(["often", "often", "often", "seldom"], Enumerable.Range(0, 4).Select(n => list.GetRandomItem(new Fixed(n)).item));
        list.RemoveRange(1, 2);
        // Left alone, even the item without a weight is drawn.
        Assert.Equal("never", list.GetRandomItem().item);
    }

    private sealed class Fixed(int value) : Random
    {
        /// <summary>
        /// Ignores the limit, so the value must lie below the sum of weights.
        /// </summary>
        public override int Next(int maxValue) => value;
    }
}
