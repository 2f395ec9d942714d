namespace KRT.Common;

/// <summary>Provides the current survey, and the facts about the player that decide whether to show it.</summary>
public interface KRTISurveyDataProvider
{
    string GetSurveyUrl();

    int GetSurveyVersion();

    int GetMinDaysBetweenPrompts();

    int GetMaxSurveyPrompts();

    string GetCurrentAppVersion();

    IReadOnlyList<string> GetValidAppVersions();

    bool IsExistingUser();

    bool IsSurveyForExistingUsersOnly();

    IReadOnlyList<KRTABTest> GetActiveABTests();

    string GetRequiredABTestName();

    int GetRequiredABTestBucketId();

    KRTRuntimePlatform GetCurrentPlatform();

    IReadOnlyList<KRTRuntimePlatform> GetValidPlatforms();

    DateTime GetCurrentTime();

    DateTime GetCurrentVersionInstallTime();

    string GetCurrentLanguage();

    bool IsInternetAccessible();
}
