using KRT.Core;

namespace KRT.Common;

/// <summary>
/// Experience, levels and titles. What is won counts at once; what the player sees of it is played later, so each gain is also
/// queued as a delta, and the bar stands where it stood before the oldest one.
/// </summary>
public partial class KRTProgressionManager : KRTSingletonManagerBehaviour<KRTProgressionManager>
{
    private const string NEW_TITLE_SAVE_KEY = "PROGRESSION_NEW_TITLES", LAST_FIRST_WIN_OF_THE_DAY_TIME_KEY = "LastFirstWinOfTheDayTime",
        NUM_WINS_FOR_CURRENT_DAY = "numWinsForCurrentDay", PROGRESSION_EVENT_KEY_PREFIX = "ProgressionEvent",
        PROGRESSION_LOGIN_BONUS_DATE_SAVE_KEY = "Progression_LastLoginDate",
        PROGRESSION_LOGIN_BONUS_CONSECUTIVE_DAYS_SAVE_KEY = "Progression_ConsecutiveDays";

    /// <summary>What wins are worth and how far apart the levels lie.</summary>
    public KRTProgressionLevelData levelData { get; set; } = null!;

    /// <summary>The catalogue of titles.</summary>
    public KRTProgressionTitleData titles { get; set; } = null!;

    public KRTDailyLoginBonusData? dailyLoginBonuses { get; set; }

    /// <summary>Where level, experience and title are kept; set by the game manager. Nearly everything here needs it.</summary>
    public KRTIProgressionProfile progressionProfile { get; private set; } = null!;

    public KRTProgressionEvent progressionEvent { get; private set; } = new();

    /// <summary>Whether there are levels to speak of: data and a player.</summary>
    public static bool IsInitialized => instance is { levelData: not null, titles: not null, progressionProfile: not null };

    /// <summary>Asked before the manager or the experience bar is used.</summary>
    public static bool IsProgressionEnabled => IsInitialized && instance.IsProgressionAvailable();

    public virtual bool IsProgressionAvailable() => true;

    public void SetProgressionProfile(KRTIProgressionProfile profile) => progressionProfile = profile;

    public override void DoFirstUpdate() => progressionEvent.DoFirstUpdate();

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        LoadSerializationString(argReader.GetString(NEW_TITLE_SAVE_KEY, ""));
        lastFirstWinOfTheDayTime = argReader.GetDateTime(LAST_FIRST_WIN_OF_THE_DAY_TIME_KEY, default);
        int wins = argReader.GetInt(NUM_WINS_FOR_CURRENT_DAY, 0);
        numWinsForCurrentDay = QualifiesForFirstWinOfTheDay() ? 0 : wins;
        lastDateLoginBonusAwarded = argReader.GetDateTime(PROGRESSION_LOGIN_BONUS_DATE_SAVE_KEY, DateTime.MinValue);
        numConsecutiveDaysLoggedIn = argReader.GetInt(PROGRESSION_LOGIN_BONUS_CONSECUTIVE_DAYS_SAVE_KEY, 0);
        progressionEvent = new KRTProgressionEvent();
        argReader.LoadMyDataWithPrefix(progressionEvent, PROGRESSION_EVENT_KEY_PREFIX);
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(NEW_TITLE_SAVE_KEY, GenerateNewTitleSerializationString());
        argWriter.SetDateTime(LAST_FIRST_WIN_OF_THE_DAY_TIME_KEY, lastFirstWinOfTheDayTime);
        argWriter.SetInt(NUM_WINS_FOR_CURRENT_DAY, numWinsForCurrentDay);
        argWriter.SetDateTime(PROGRESSION_LOGIN_BONUS_DATE_SAVE_KEY, lastDateLoginBonusAwarded);
        argWriter.SetInt(PROGRESSION_LOGIN_BONUS_CONSECUTIVE_DAYS_SAVE_KEY, numConsecutiveDaysLoggedIn);
        argWriter.SaveMyDataWithPrefix(progressionEvent, PROGRESSION_EVENT_KEY_PREFIX);
    }

    /// <summary>Back to the first level.</summary>
    public void ResetAllProgression()
    {
        progressionProfile.ResetProgression();
        numWinsForCurrentDay = 0;
        newLevelGained = false;
        lastFirstWinOfTheDayTime = DateTime.MinValue;
        ClearProgressionDeltaQueue();
        newTitleIDs.Clear();
    }
}
