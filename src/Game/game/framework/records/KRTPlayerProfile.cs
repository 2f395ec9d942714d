/*
 * Holds a player's progression and moves it between memory, storage and data that comes from
 * another device. Loading and merging both go through Read, which replaces an unusable level,
 * experience or gender, and saving writes the same four keys. Merging works on differences: it
 * compares the new cloud data with the data of the previous merge and hands only the gain to the
 * progression manager. Saving and merging need KRTProgressionManager.instance to be set, while
 * loading doesn't use it.
 */
namespace KRT.Common;

/// <summary>
/// The player profile stores the level, the experience earned within it and the chosen title. The progression manager interprets them.
/// </summary>
public class KRTPlayerProfile : KRTIProgressionProfile, KRTISaveable
{
    /// <summary>
    /// Saving and Read share these keys. After renaming one, existing saves yield the default for
    /// that value.
    /// </summary>
    private const string PROGRESSION_LEVEL_KEY = "Profile_Progression_Level", PROGRESSION_EXP_KEY = "Profile_Progression_Exp",
        PROGRESSION_TITLE_ID_KEY = "Profile_Progression_Title_ID", PROGRESSION_TITLE_GENDER_KEY = "Profile_Progression_Title_Gender";
    private const uint FIRST_LEVEL = 1;

    public uint progressionLevel { get; private set; } = FIRST_LEVEL;

    public uint progressionExp { get; private set; }

    public int progressionTitleID { get; private set; }

    public KRTGender progressionTitleGender { get; private set; }

    public virtual uint GetPlayerProgressionLevel() => progressionLevel;

    public virtual void SetPlayerProgressionLevel(uint level)
    {
        progressionLevel = level;
        // Logs an event on each call, whatever the old level was. Loading and resetting assign the
        // property directly, so they log none.
        KRTAnalyticsManager.instance?.conversionAnalytics.LogEvent(KRTConversionEventType.LevelUp, (int)level);
    }

    public virtual uint GetExpForCurrentPlayerProgressionLevel() => progressionExp;

    public virtual void SetExpForCurrentPlayerProgressionLevel(uint exp) => progressionExp = exp;

    public virtual int GetSelectedProgressionTitleID() => progressionTitleID;

    public virtual void SetSelectedProgressionTitleID(int id) => progressionTitleID = id;

    public virtual KRTGender GetSelectedProgressionTitleGender() => progressionTitleGender;

    public virtual void SetSelectedProgressionTitleGender(KRTGender gender) => progressionTitleGender = gender;

    public virtual void ResetProgression()
    {
        progressionLevel = FIRST_LEVEL;
        progressionExp = 0;
        progressionTitleID = 0;
        progressionTitleGender = KRTGender.Unknown;
    }

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetUInt(PROGRESSION_LEVEL_KEY, progressionLevel);
        writer.SetUInt(PROGRESSION_EXP_KEY, progressionExp);
        // Pending deltas are not saved, so save the title that results from them.
        int titleID = KRTProgressionManager.instance.GetTitleIDAfterDeltas(progressionTitleID);
        writer.SetInt(PROGRESSION_TITLE_ID_KEY, titleID);
        writer.SetInt(PROGRESSION_TITLE_GENDER_KEY, (int)progressionTitleGender);
    }

    public virtual void LoadMyData(KRTIStorageReader reader) =>
        (progressionLevel, progressionExp, progressionTitleID, progressionTitleGender) = Read(reader);

    /// <summary>Adds the experience earned on another device since the last merge, and adopts a title that was chosen there.</summary>
    public void MergeNewDataFromCloud(KRTIStorageReader newData, KRTIStorageReader? previousData)
    {
        KRTProgressionManager manager = KRTProgressionManager.instance;
        (uint level, uint exp, int title, KRTGender gender) = Read(newData);
        (uint oldLevel, uint oldExp, int oldTitle, _) = previousData is null ? (FIRST_LEVEL, 0, -1, KRTGender.Unknown) : Read(previousData);
        // Experience counts within a level, so both sides are converted to lifetime totals before
        // they are compared. Adding as ulong keeps the sum from wrapping at the uint limit.
        ulong total = manager.GetTotalExperiencePointsNeededForLevel(level) + (ulong)exp;
        ulong oldTotal = manager.GetTotalExperiencePointsNeededForLevel(oldLevel) + (ulong)oldExp;
        // The subtraction is unsigned, so a lower total has to give 0 instead of wrapping to a
        // huge gain. Totals of 1500 now and 1200 before add 300.
        manager.AddExpToPlayer(total > oldTotal ? (uint)(total - oldTotal) : 0, queueDelta: false, allowNewTitleList: true);
        // Without previous data oldTitle is -1, so a stored title ID of 0 counts as changed too.
        if (title != oldTitle)
        {
            progressionTitleID = title;
            // A title that is the newest for the cloud level is replaced by the newest for this
            // profile's own level, if there is one.
            if (title == manager.GetNewestTitleForLevel(level)?.titleID)
                progressionTitleID = manager.GetNewestTitleForLevel(progressionLevel)?.titleID ?? title;
        }
        if (gender != KRTGender.Unknown)
            progressionTitleGender = gender;
    }

    private static (uint Level, uint Exp, int Title, KRTGender Gender) Read(KRTIStorageReader reader)
    {
        // A stored 0 becomes level 1 and a level that is too high becomes the maximum. Experience
        // above its threshold is not capped but dropped to 0.
        uint level = Math.Clamp(reader.GetUInt(PROGRESSION_LEVEL_KEY, FIRST_LEVEL), FIRST_LEVEL, KRTProgressionLevelData.MAX_LEVEL);
        uint exp = reader.GetUInt(PROGRESSION_EXP_KEY, 0);
        var gender = (KRTGender)reader.GetInt(PROGRESSION_TITLE_GENDER_KEY, 0);
        return (
            level, exp <= KRTProgressionLevelData.MAX_THRESHOLD ? exp : 0, reader.GetInt(PROGRESSION_TITLE_ID_KEY, 0),
            Enum.IsDefined(gender) ? gender : KRTGender.Unknown);
    }
}
