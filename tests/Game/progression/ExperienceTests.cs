/*
 * Checks how a player gains experience, levels and titles, and how these survive saving, damaged
 * saves, support links and merging with another device. Start makes the progression manager while
 * the engine starts and then gives it a fresh profile; the tests keep both, because the manager
 * does the reckoning while level, experience and title gender can be set directly on the profile.
 * Most amounts rest on the first steps of the level table: 150, 200 and 250 experience lead from
 * level 1 to 4.
 */
using KRT.Common;
using Bonus = KRT.Common.KRTGameWonExpResult.BonusType;

namespace Wendrel.Tests;

/// <summary>
/// The wins happen while Assert.Equal walks through the lazy sequence, so the total may be read
/// only afterwards. Eleven wins at 150 make 1650, and the first, fifth and tenth add 300 together,
/// which gives 1950.
/// </summary>
public class ExperienceTests
{
    [Fact]
    public void The_first_the_fifth_and_the_tenth_win_of_a_day_bring_more()
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out _);
        Assert.Equal(
            [Bonus.FirstWinOfTheDay, Bonus.ExtraWin, Bonus.ExtraWin, Bonus.ExtraWin, Bonus.FifthWinOfTheDay, Bonus.ExtraWin,
            Bonus.ExtraWin, Bonus.ExtraWin, Bonus.ExtraWin, Bonus.TenthWinOfTheDay, Bonus.ExtraWin],
            Enumerable.Range(1, 11).Select(_ => Win(levels).GetPriorityBonusType()));
        Assert.Equal(11u * 150 + 300, levels.GetTotalPlayerExp());
    }

    /// <summary>
    /// Loading into the same manager stands in for a restart. On the same day the two wins come
    /// back; 600 seconds after 23:55 it is 00:05, and the same save must yield none.
    /// </summary>
    [Fact]
    public void A_new_day_begins_at_midnight_also_for_a_game_that_was_closed()
    {
        using EngineTest clock = Start("2026-03-02T23:55", out KRTProgressionManager levels, out _);
        Win(levels);
        Assert.False(Win(levels).HasExtraBonus());
        var save = new KRTDictionaryStorage();
        levels.SaveMyData(save);
        levels.LoadMyData(save);
        Assert.Equal(2, levels.numWinsForCurrentDay);
        clock.Run(600);
        levels.LoadMyData(save);
        Assert.Equal(0, levels.numWinsForCurrentDay);
        Assert.True(Win(levels).HasBonusType(Bonus.FirstWinOfTheDay));
    }

    /// <summary>
    /// While a gain waits in the queue there are two views of the player: GetPlayerLevel already
    /// says 4, but the GetDelta methods still say level 1 with 0 experience, for a display that has
    /// yet to catch up. Taking the gain from the queue brings the second view forward and only then
    /// selects the newest title.
    /// </summary>
    [Fact]
    public void One_gain_may_lead_up_several_levels_and_is_shown_later()
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        profile.SetSelectedProgressionTitleGender(KRTGender.Female);
        // 150, 200 and 250 lead to level 4.
        KRTProgressionDelta delta = levels.AddExpToPlayer(600, queueDelta: true, allowNewTitleList: true);
        Assert.Equal(new KRTProgressionDelta(600, 1, 0, 4, 0), delta);
        Assert.Equal((4u, 1u, 0u), (levels.GetPlayerLevel(), levels.GetDeltaCurrentLevel(), levels.GetDeltaExpSinceLevel()));
        Assert.True(levels.GetDeltaWillLevel());
        Assert.Equal(3, levels.GetNumNewTitles());
        Assert.Equal(0, levels.GetSelectedTitleID());

        Assert.Same(delta, levels.DequeueProgressionDeltaQueue());
        Assert.Equal(levels.GetNewestTitleForLevel(4)!.titleID, levels.GetSelectedTitleID());
        Assert.Null(levels.DequeueProgressionDeltaQueue());
        Assert.Equal(5u, levels.GetDeltaNextLevel());

        // An older title that somebody has picked stays.
        levels.SetSelectedTitleID(0);
        levels.AddExpToPlayer(5000, queueDelta: false, allowNewTitleList: true);
        Assert.Equal(0, levels.GetSelectedTitleID());
    }

    /// <summary>
    /// Thresholds are counted per level, not from the start. If the last one were 1000, a gain of
    /// 2999 would pay for two levels and leave 999, so 400 becomes 402. Level 400 has to lie beyond
    /// the end of the table.
    /// </summary>
    [Fact]
    public void Beyond_the_table_each_level_needs_as_much_as_the_last()
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        uint last = levels.levelData.levelData[^1].experiencePointThreshold;
        profile.SetPlayerProgressionLevel(400);
        levels.AddExpToPlayer(last * 3 - 1, queueDelta: false, allowNewTitleList: false);
        Assert.Equal((402u, last - 1), (levels.GetPlayerLevel(), levels.GetExpForCurrentPlayerLevel()));
    }

    /// <summary>
    /// A link may only raise the level. 30 replaces 5 and starts with no experience; 3 is passed
    /// over because it is lower; a negative, huge or unreadable level changes nothing and reports
    /// that it is out of range.
    /// </summary>
    [Theory]
    [InlineData("30", true, 30)]
    [InlineData("30", false, 5)]
    [InlineData("3", true, 5)]
    [InlineData("-7", true, 5)]
    [InlineData("2000000000", true, 5)]
    [InlineData("many", true, 5)]
    public void A_link_of_the_support_gives_a_lost_level_back(string level, bool isOurs, uint expected)
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        profile.SetPlayerProgressionLevel(5);
        profile.SetExpForCurrentPlayerProgressionLevel(20);
        // The hash covers the text of the level followed by the salt. Without the salt it does not
        // match, and level and experience stay as they were.
        levels.AttemptRestoreFromUrl(level, KRTUtil.CalcMD5(level + (isOurs ? KRTProgressionManager.RESTORE_MD5_SALT : "")));
        Assert.Equal((expected, expected == 5 ? 20u : 0), (levels.GetPlayerLevel(), levels.GetExpForCurrentPlayerLevel()));
        if (expected == 5 && level != "3")
            clock.ExpectError(isOurs ? "level is out of range" : "hash code does not match");
    }

    /// <summary>
    /// Level and experience are mended separately: a level is brought into 1 to 10,000 and keeps
    /// its 20 experience, while an impossible experience becomes 0 and keeps level 7.
    /// </summary>
    [Theory]
    [InlineData(uint.MaxValue, 20, 10_000, 20)]
    [InlineData(0, 20, 1, 20)]
    [InlineData(7, uint.MaxValue, 7, 0)]
    // Saved when the levels lay further apart.
    [InlineData(2, 230, 2, 230)]
    public void An_impossible_level_or_experience_in_a_save_costs_only_that_value(uint level, uint exp, uint loadedLevel, uint loadedExp)
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        var save = new KRTDictionaryStorage();
        save.SetUInt("Profile_Progression_Level", level);
        save.SetUInt("Profile_Progression_Exp", exp);
        profile.LoadMyData(save);
        Assert.Equal((loadedLevel, loadedExp), (levels.GetPlayerLevel(), levels.GetExpForCurrentPlayerLevel()));
        // Level 2 needs 200, but the last case holds 230. Unsigned, 200 - 230 would wrap to
        // 4294967266, so the remainder has to be held within the range.
        Assert.InRange(levels.GetRemainingExpThresholdForNextPlayerLevel(), 0u, levels.GetExpThresholdForNextPlayerLevel());
        // The largest gain comes on top of experience already there. A plain uint sum of 20 and
        // uint.MaxValue would wrap to 19; the player must end at the highest level instead.
        levels.AddExpToPlayer(uint.MaxValue, queueDelta: false, allowNewTitleList: false);
        Assert.Equal(10_000u, levels.GetPlayerLevel());
    }

    /// <summary>
    /// The first 150 reach level 2 without a title gender, so nothing is listed. The next 450 pay
    /// for levels 3 and 4, whose titles have the numbers 2 and 3.
    /// </summary>
    [Fact]
    public void Titles_that_were_not_seen_are_remembered()
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        // A player who has not chosen a title gender yet gets only the level-up popup.
        levels.AddExpToPlayer(150, queueDelta: false, allowNewTitleList: true);
        Assert.Equal("", levels.GenerateNewTitleSerializationString());
        profile.SetSelectedProgressionTitleGender(KRTGender.Male);
        levels.AddExpToPlayer(450, queueDelta: false, allowNewTitleList: true);
        string text = levels.GenerateNewTitleSerializationString();
        Assert.Equal("2,3,", text);
        levels.MarkAllTitlesAsSeen();
        // An entry that is no number, here x, and the empty piece after the last comma must not
        // keep the others from loading.
        levels.LoadSerializationString("x," + text);
        Assert.True(levels.IsTitleNew(2) && levels.IsTitleNew(3));
    }

    private static KRTGameWonExpResult Win(KRTProgressionManager levels) =>
        levels.AddExpForGameWon(WendrelDeal.CreateRandomDeal(1), KRTDailyChallengeResults.None);

    /// <summary>
    /// The gain is the distance between the two cloud states. From level 2 with 0 to level 3 with
    /// 50 it is 200 + 50 = 250; a state that fell from 60 to 10 gives 0, not a loss; with no
    /// earlier state the whole 150 + 200 + 250 = 600 counts.
    /// </summary>
    [Theory]
    // What the other device has won since the last time comes on top; its title only when it was chosen there.
    [InlineData(3, 50, 2, 0, 250)]
    [InlineData(2, 10, 2, 60, 0)]
    [InlineData(4, 0, 0, 0, 600)]
    public void Progress_on_another_device_is_added(uint level, uint exp, uint levelBefore, uint expBefore, uint expected)
    {
        using EngineTest clock = Start("2026-03-02T10:00", out KRTProgressionManager levels, out KRTPlayerProfile profile);
        profile.SetSelectedProgressionTitleGender(KRTGender.Female);
        levels.AddExpToPlayer(160, queueDelta: false, allowNewTitleList: true);
        uint own = levels.GetTotalPlayerExp();
        int newest = levels.GetNewestTitleForLevel(level)!.titleID;

        // The earlier state holds another title number, so the title counts as chosen over there.
        // The Unknown gender in the cloud must not replace Female.
        profile.MergeNewDataFromCloud(Cloud(level, exp, newest), levelBefore == 0 ? null : Cloud(levelBefore, expBefore, newest - 1));
        Assert.Equal(own + expected, levels.GetTotalPlayerExp());
        // The newest title there means the newest one here.
        Assert.Equal(levels.GetNewestTitleForLevel(levels.GetPlayerLevel())!.titleID, levels.GetSelectedTitleID());
        Assert.Equal(KRTGender.Female, levels.GetTitleGenderSelected());

        // Level and experience equal the earlier state, so nothing is added a second time; only
        // the changed title and gender are taken over.
        profile.MergeNewDataFromCloud(Cloud(level, exp, 0, KRTGender.Male), Cloud(level, exp, newest));
        Assert.Equal((own + expected, 0, KRTGender.Male),
            (levels.GetTotalPlayerExp(), levels.GetSelectedTitleID(), levels.GetTitleGenderSelected()));

        static KRTDictionaryStorage Cloud(uint level, uint exp, int title, KRTGender gender = KRTGender.Unknown)
        {
            var store = new KRTDictionaryStorage();
            var there = new KRTPlayerProfile();
            there.SetPlayerProgressionLevel(level);
            there.SetExpForCurrentPlayerProgressionLevel(exp);
            there.SetSelectedProgressionTitleID(title);
            there.SetSelectedProgressionTitleGender(gender);
            there.SaveMyData(store);
            return store;
        }
    }

    private static EngineTest Start(string now, out KRTProgressionManager levels, out KRTPlayerProfile profile)
    {
        // The callback fills this during EngineTest.Start, so it can be read once that has
        // returned. The profile is attached last, and the tests change that same object.
        KRTProgressionManager? made = null;
        EngineTest test = EngineTest.Start(() => made = new SceneObject("levels").Add<WendrelProgressionManager>(), "--now " + now);
        KRT.Localization.KRTLocalization.SetLanguage("EN", save: false);
        IdleManagers.AddAnalytics();
        levels = made!;
        levels.SetProgressionProfile(profile = new KRTPlayerProfile());
        return test;
    }
}
