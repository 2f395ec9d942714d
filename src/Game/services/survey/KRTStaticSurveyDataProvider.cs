/*
 * Answers the survey questions with constants, apart from the URL, which is read from the service
 * settings on each call. Both times derive from one instant taken at construction, so the clock of
 * an instance stands still.
 */
namespace KRT.Common;

/// <summary>Fixed survey data without restrictions, for testing the prompt.</summary>
public sealed class KRTStaticSurveyDataProvider : KRTISurveyDataProvider
{
    private const int DAYS_SINCE_INSTALL = 5;

    /// <summary>
    /// Read once, so that the current time and the install time agree: their difference is exactly
    /// 5 days at every call, however long the instance lives.
    /// </summary>
    private readonly DateTime created = KRTDateTime.Now;

    public string GetSurveyUrl() => KRTServiceSettings.current.addresses.webSite;

    public int GetSurveyVersion() => 1;

    public int GetMinDaysBetweenPrompts() => 0;

    public int GetMaxSurveyPrompts() => int.MaxValue;

    public string GetCurrentAppVersion() => "1.0";

    public IReadOnlyList<string> GetValidAppVersions() => [];

    public bool IsExistingUser() => true;

    public bool IsSurveyForExistingUsersOnly() => false;

    public IReadOnlyList<KRTABTest> GetActiveABTests() => [];

    public string GetRequiredABTestName() => "";

    public int GetRequiredABTestBucketId() => KRTABTest.INVALID_BUCKET_ID;

    public KRTRuntimePlatform GetCurrentPlatform() => KRTRuntimePlatform.Android;

    public IReadOnlyList<KRTRuntimePlatform> GetValidPlatforms() => [];

    public DateTime GetCurrentTime() => created;

    public DateTime GetCurrentVersionInstallTime() => created.AddDays(-DAYS_SINCE_INSTALL);

    public string GetCurrentLanguage() => "en";

    public bool IsInternetAccessible() => true;
}
