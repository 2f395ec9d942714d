/*
 * Feeds this game's level and title data into the shared progression manager after the base has
 * been created, and replaces the reward text of one level.
 */
using KRT.Common;
using KRT.Localization;

namespace Wendrel;

/// <summary>This game's progression manager.</summary>
public sealed class WendrelProgressionManager : KRTProgressionManager
{
    /// <summary>The level that unlocks daily goals.</summary>
    public const int GOALS_UNLOCK_LEVEL_FOR_USER = 9;

    protected override void OnCreate()
    {
        base.OnCreate();
        levelData = WendrelProgressionLevelData.Load();
        titles = KRTProgressionTitleData.Parse(Content.Load<string>("levels/titles")!);
    }

    /// <summary>
    /// Level 9 gets the localized goals text; other levels take the base's answer, which may be
    /// null.
    /// </summary>
    public override string? GetRewardTextForPlayerLevel(uint level) => level == GOALS_UNLOCK_LEVEL_FOR_USER
        ? KRTLocalization.Get(LocKey.Game.LEVEL_UP_UNLOCKED_GOALS_FEATURE)
        : base.GetRewardTextForPlayerLevel(level);
}
