/*
 * Picks a string from a list of masked entries, and checks such a list for gaps and overlaps. A
 * lookup tests entries in array order for the compiled platform only, so a broad entry placed
 * early hides later ones. Validation instead counts the matches for the stores of both platforms
 * and leaves its result in two flags, which keep their state until the next run.
 */
using static KRT.Common.KRTPlatformSchemeString;

namespace KRT.Common;

/// <summary>Strings by store and environment. The first match is used, or else the last entry.</summary>
public sealed class KRTPlatformSchemeStrings
{
    public KRTPlatformSchemeString[] platformSchemeStrings = [new()];

    public bool lastValidationFailedWithMissingDevice { get; set; }

    public bool lastValidationFailedWithDuplicateDevice { get; set; }

    public string? value => GetValue(PlatformTypeiOS.Free, PlatformTypeAndroid.Google, EnvironmentType.Prod);

    /// <summary>
    /// Falling back to the last entry means an unmatched request still gets a string; an empty
    /// array gives null.
    /// </summary>
    public string? GetValue(PlatformTypeiOS ios, PlatformTypeAndroid android, EnvironmentType environment) =>
        (Array.Find(platformSchemeStrings, entry => entry.IsMatch(ios, android, environment))
            ?? platformSchemeStrings.LastOrDefault())?.value;

    /// <summary>
    /// Checks that every store and environment has exactly one string, and sets the failure flags. For data-checking tools.
    /// </summary>
    public void Validate()
    {
        // The flags must be cleared first, because Count only ever turns them on.
        lastValidationFailedWithMissingDevice = lastValidationFailedWithDuplicateDevice = false;
        foreach (EnvironmentType environment in Enum.GetValues<EnvironmentType>())
        {
            // The 0 fills the store argument that IsMatch ignores for this platform.
            Count(KRTRuntimePlatform.IPhone, PlatformTypeiOS.Free, 0, environment);
            Count(KRTRuntimePlatform.IPhone, PlatformTypeiOS.Paid, 0, environment);
            Count(KRTRuntimePlatform.Android, 0, PlatformTypeAndroid.Google, environment);
            Count(KRTRuntimePlatform.Android, 0, PlatformTypeAndroid.Amazon, environment);
        }
    }

    /// <summary>
    /// Two default entries both match, so matches is 2 and the duplicate flag is set; a lone entry
    /// limited to Prod gives 0 for Local and sets the missing flag.
    /// </summary>
    private void Count(KRTRuntimePlatform platform, PlatformTypeiOS ios, PlatformTypeAndroid android, EnvironmentType environment)
    {
        int matches = platformSchemeStrings.Count(entry => entry.IsMatch(platform, ios, android, environment));
        lastValidationFailedWithMissingDevice |= matches == 0;
        lastValidationFailedWithDuplicateDevice |= matches > 1;
    }
}
