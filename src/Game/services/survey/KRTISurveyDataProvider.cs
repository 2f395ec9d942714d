namespace KRT.Common;

/// <summary>Which survey there is, and what a rule for showing it may want to know about the player.</summary>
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
