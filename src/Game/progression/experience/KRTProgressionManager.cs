using KRT.Core;

namespace KRT.Common;

/// <summary>
/// The manager of progression: experience, levels and titles. Experience is added to the profile at once but animated later, so each gain
/// is also queued as a delta, and the progression bar displays the state before the oldest one.
/// </summary>
public partial class KRTProgressionManager : KRTSingletonManagerBehaviour<KRTProgressionManager>
{
    private const string NEW_TITLE_SAVE_KEY = "PROGRESSION_NEW_TITLES", LAST_FIRST_WIN_OF_THE_DAY_TIME_KEY = "LastFirstWinOfTheDayTime",
        NUM_WINS_FOR_CURRENT_DAY = "numWinsForCurrentDay", PROGRESSION_EVENT_KEY_PREFIX = "ProgressionEvent",
        PROGRESSION_LOGIN_BONUS_DATE_SAVE_KEY = "Progression_LastLoginDate",
        PROGRESSION_LOGIN_BONUS_CONSECUTIVE_DAYS_SAVE_KEY = "Progression_ConsecutiveDays";

    /// <summary>The experience for wins and the level thresholds.</summary>
    public KRTProgressionLevelData levelData { get; set; } = null!;

    public KRTProgressionTitleData titles { get; set; } = null!;

    public KRTDailyLoginBonusData? dailyLoginBonuses { get; set; }

    /// <summary>
    /// Holds the level, experience and selected title. The game manager sets it, and nearly every method here requires it.
    /// </summary>
    public KRTIProgressionProfile progressionProfile { get; private set; } = null!;

    public KRTProgressionEvent progressionEvent { get; private set; } = new();

    /// <summary>Whether the manager exists and has its level data, titles and profile.</summary>
    public static bool IsInitialized => instance is { levelData: not null, titles: not null, progressionProfile: not null };

    /// <summary>Check this before using the manager or the progression bar.</summary>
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

    /// <summary>Resets the player to the first level.</summary>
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
