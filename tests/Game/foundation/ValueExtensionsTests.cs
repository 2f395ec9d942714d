/*
 * Pins helpers for text, dates and collections at their edges, such as empty results, failed
 * matches and refused entries. Two tests measure the bytes allocated by the current thread, so the
 * measured stretch must hold nothing but the calls under test. No engine is started, since the
 * helpers work on plain values.
 */
using System.Text;
using KRT;
using KRT.Common;
using KRT.Extensions;

namespace Wendrel.Tests;

public class ValueExtensionsTests
{
    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(-4, "-IV")]
    [InlineData(4000, "MMMM")]
    [InlineData(0, "")]
    public void Roman_numerals(int number, string expected) => Assert.Equal(expected, number.ToRomanNumeral());

    /// <summary>
    /// In "aab" the match begun at 0 fails at the second letter, and the search must resume at 1,
    /// not behind it.
    /// </summary>
    [Theory]
    [InlineData("aab", "ab", 0, false, 1)]
    [InlineData("xa", "ab", 0, false, -1)]
    [InlineData("xab", "AB", 0, true, 1)]
    [InlineData("abab", "ab", 1, false, 2)]
    public void Finding_in_a_builder(string text, string find, int start, bool ignoreCase, int expected) =>
        Assert.Equal(expected, new StringBuilder(text).IndexOf(find, start, ignoreCase));

    [Fact]
    public void Texts_and_dates()
    {
        Assert.Equal("ab...", "abcdefgh".Truncate(5, "..."));
        Assert.Equal("abc", "abc".Truncate(5, "..."));
        Assert.Equal([0, 2], "aaaa".AllIndicesOf("aa"));
        Assert.Equal("ab", "a\u2665b\U0001F600".RemoveEmojis());
        Assert.Equal(5, "x".ToInt32(5));
        // Half a second before the epoch is cut towards zero, not down to -1.
        Assert.Equal(0, new DateTime(1969, 12, 31, 23, 59, 59, 500, DateTimeKind.Utc).SecondsSinceEpoch());
        Assert.Equal("dictionary: (a=1) (b=null)", new Dictionary<string, string?> { ["a"] = "1", ["b"] = null }.ToDetailedString());
    }

    [Fact]
    public void A_new_pool_and_a_new_ordered_set_release_their_items_without_garbage()
    {
        // The least of five runs counts, since the first may also allocate for one-time set-up.
        // The room must be reserved while fetching, so that Return need not grow anything.
        long least = Enumerable.Range(0, 5).Min(static _ =>
        {
            var pool = new KRTPool<object>(static () => new object());
            OrderedSet<object> fetched = new();
            for (int i = 0; i < 52; i++)
                fetched.Add(pool.Fetch());
            long before = GC.GetAllocatedBytesForCurrentThread();
            foreach (object item in fetched)
                pool.Return(item);
            fetched.Clear();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.Equal(0, least);
    }

    [Fact]
    public void A_pool_does_not_grow_with_items_that_are_never_returned()
    {
        var pool = new KRTPool<string>(static () => "");
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100_000; i++)
            pool.Fetch();
        // 50,000 bytes for 100,000 fetches is half a byte each, less than one kept reference would
        // take.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 50_000);
    }

    [Fact]
    public void Sets_and_maps_keep_their_promises()
    {
        OrderedSet<string> set = new();
        foreach (string s in (string[])["a", "b", "c", "a"])
            set.Add(s);
        set.Remove("b");
        Assert.Equal(["a", "c"], set.ToList());

        var map = new KRTOneToOneMap<string, int>();
        Assert.True(map.Add("a", 1));
        Assert.False(map.Add("a", 2));
        Assert.False(map.Add("b", 1));
        // A refused pair leaves no half behind, so "b" is still free for 2.
        Assert.False(map.GetSecond("b", out _));
        Assert.True(map.Add("b", 2));
    }
}
