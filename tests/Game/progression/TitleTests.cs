/*
 * Checks how levels lead to titles, first on a small table of three titles and then on the game's
 * own data. The theories share s_titles, whose last title, at level 10, sets the length of the
 * cycle; the last test starts a game and loads the real titles and levels.
 */
using KRT.Common;

namespace Wendrel.Tests;

/// <summary>Titles are earned again and again, each time one tier higher.</summary>
public class TitleTests
{
    // Ten levels make a cycle.
    private static readonly KRTProgressionTitleData s_titles = KRTProgressionTitleData.Parse("""
        [
          { "titleID": 1, "levelEarned": 1, "femaleTitleID": "Game.TITLE_NEWCOMER", "maleTitleID": "Game.TITLE_NEWCOMER" },
          { "titleID": 5, "levelEarned": 5, "femaleTitleID": "Game.TITLE_DECKHAND", "maleTitleID": "Game.TITLE_DECKHAND" },
          { "titleID": 10, "levelEarned": 10, "femaleTitleID": "Game.TITLE_CROWN_FEMALE", "maleTitleID": "Game.TITLE_CROWN_MALE" }
        ]
        """);

    /// <summary>
    /// The level is first brought into the cycle: 23 becomes 3, where title 1 is the newest, and 26
    /// becomes 6, which gives 5. Level 30 counts as 10, not as 0. Level 0 has no title.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 1)]
    [InlineData(7, 5)]
    [InlineData(10, 10)]
    [InlineData(23, 1)]
    [InlineData(26, 5)]
    [InlineData(30, 10)]
    public void The_newest_title_of_a_level(uint level, int? title) => Assert.Equal(title, s_titles.GetNewestTitleForLevel(level)?.titleID);

    /// <summary>
    /// Title 1 is earned at 1, 11 and 21, so level 23 gives tier 3, while title 5, earned at 5 and
    /// 15, gives 2. A title not yet reached has tier 1, and the unknown 77 gets the tier of the
    /// current cycle.
    /// </summary>
    [Theory]
    [InlineData(5, 4, 1)]
    [InlineData(1, 23, 3)]
    [InlineData(5, 23, 2)]
    [InlineData(10, 23, 2)]
    [InlineData(10, 30, 3)]
    [InlineData(77, 11, 2)]
    public void The_tier_of_a_title(int title, uint level, uint tier) => Assert.Equal(tier, s_titles.GetLevelForTitle(title, level));

    /// <summary>
    /// Only the exact level earns a title, so 7 brings none. Level 25 matches 5 in the third cycle,
    /// but counts only if titles may be earned again.
    /// </summary>
    [Theory]
    [InlineData(5, false, 5)]
    [InlineData(7, true, null)]
    [InlineData(20, true, 10)]
    [InlineData(25, true, 5)]
    [InlineData(25, false, null)]
    public void What_a_level_earns(uint level, bool again, int? title) =>
        Assert.Equal(title, s_titles.GetTitleForLevel(level, again)?.titleID);

    [Fact]
    public void The_titles_of_the_game_are_in_order()
    {
        using GameTest game = GameTest.Start();
        List<KRTTitleData> titles = KRTProgressionTitleData.Parse(Content.Load<string>("levels/titles")!).GetAllTitles();
        // The sort is stable, so two titles with the same level would pass this check; the
        // distinct levels are therefore checked separately below.
        Assert.Equal(titles.OrderBy(static t => t.levelEarned).Select(static t => t.titleID), titles.Select(static t => t.titleID));
        Assert.Equal(titles.Count, titles.DistinctBy(static t => t.titleID).Count());
        Assert.Equal(titles.Count, titles.DistinctBy(static t => t.levelEarned).Count());
        // New players begin with title 0 on level 1.
        Assert.Equal((0, 1u), (titles[0].titleID, titles[0].levelEarned));
        Assert.All(WendrelProgressionLevelData.Load().levelData.Skip(2), static level => Assert.True(level.experiencePointThreshold > 0));
    }
}
