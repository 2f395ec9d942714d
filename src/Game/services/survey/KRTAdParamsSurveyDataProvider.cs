/*
 * Answers the survey logic's questions from two kinds of source: the ad params for the survey's
 * address, limits and target group, and the running game for the facts to compare with them, such
 * as version, platform, language and install time. It keeps no copies, so each call asks its
 * source again. It decides nothing about showing a survey; that is left to the caller.
 */
using System.Text;
using KRT.Ads;

namespace KRT.Common;

/// <summary>Provides the survey data from the ad params.</summary>
public sealed class KRTAdParamsSurveyDataProvider(KRTGameManagerBase gameManager, KRTAdManager parameters) : KRTISurveyDataProvider
{
    /// <summary>
    /// Passed along with the param names below as the values to use when the ad params don't supply
    /// one.
    /// </summary>
    public const int SURVEY_VERSION_DEFAULT = 1, SURVEY_MIN_DAYS_DEFAULT = 3, SURVEY_MAX_PROMPTS_DEFAULT = 2;

    public string GetSurveyUrl()
    {
        // A StringBuilder made from null is empty, so a missing address needs no check of its own.
        var link = new StringBuilder(parameters.GetAdParamString("surveyUrl"));
        // Placeholders are replaced only in an address that exists; without one the method returns
        // an empty string.
        if (link.Length > 0)
            KRTUtil.ReplaceStringBuilderDataParameters(link);
        return link.ToString();
    }

    public int GetSurveyVersion() => parameters.GetAdParamInt("surveyVersion", SURVEY_VERSION_DEFAULT);

    public int GetMinDaysBetweenPrompts() => parameters.GetAdParamInt("surveyMinDays", SURVEY_MIN_DAYS_DEFAULT);

    public int GetMaxSurveyPrompts() => parameters.GetAdParamInt("surveyMaxPrompts", SURVEY_MAX_PROMPTS_DEFAULT);

    public string GetCurrentAppVersion() => KRTUtil.versionFull;

    /// <summary>
    /// A missing list becomes an empty one, so callers never receive null.
    /// </summary>
    public IReadOnlyList<string> GetValidAppVersions() => parameters.GetAdParamArray("surveyAppVersions") ?? [];

    public bool IsExistingUser() => gameManager.isExistingUser;

    public bool IsSurveyForExistingUsersOnly() => parameters.GetAdParamBool("surveyExistingUsersOnly");

    public IReadOnlyList<KRTABTest> GetActiveABTests() => KRTABTestManager.instance.GetActiveABTests();

    public string GetRequiredABTestName() => parameters.GetAdParamString("surveyABTestName");

    /// <summary>
    /// The default is the invalid id, so an unset param isn't mistaken for a real bucket.
    /// </summary>
    public int GetRequiredABTestBucketId() => parameters.GetAdParamInt("surveyABTestBucketId", KRTABTest.INVALID_BUCKET_ID);

    public KRTRuntimePlatform GetCurrentPlatform() => KRTUtil.GetCompiledPlatform();

    public IReadOnlyList<KRTRuntimePlatform> GetValidPlatforms() => ParsePlatforms(parameters.GetAdParamArray("surveyPlatforms"));

    public DateTime GetCurrentTime() => KRTDateTime.Now;

    public DateTime GetCurrentVersionInstallTime() => gameManager.currVersionInstallDateTime;

    public string GetCurrentLanguage() => Engine.Host.Platform.Language;

    public bool IsInternetAccessible() => KRTUtil.IsInternetAvailable();

    /// <summary>Returns all platforms if no names are given.</summary>
    internal static IReadOnlyList<KRTRuntimePlatform> ParsePlatforms(string[]? names)
    {
        // The pattern is false for null as well as for an empty array, so both mean no
        // restriction.
        if (names is not { Length: > 0 })
            return [KRTRuntimePlatform.Android, KRTRuntimePlatform.IPhone];
        var platforms = new List<KRTRuntimePlatform>();
        foreach (string name in names)
        {
            // Case is ignored and unknown names are skipped: "Android" and "web" give only
            // Android. A list with nothing but unknown names gives an empty result, not both
            // platforms, because the fallback above applies only when no names are given.
            if (name.Equals("android", StringComparison.OrdinalIgnoreCase))
                platforms.Add(KRTRuntimePlatform.Android);
            else if (name.Equals("ios", StringComparison.OrdinalIgnoreCase))
                platforms.Add(KRTRuntimePlatform.IPhone);
        }
        return platforms;
    }
}
