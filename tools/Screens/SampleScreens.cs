using KRT.Localization;
using KRT.UI;

namespace Wendrel.Tools.Screens;

/// <summary>Finds the faults of screens that are built from their samples, without the game.</summary>
internal static class SampleScreens
{
    // The hooks of these components use managers, which exist only in the running game; "live" and the game's tests cover them.
    private static readonly string[] s_componentsUsingManagers =
    [
        nameof(KRTAnimationCollectionMenuElements),
        nameof(KRTAvatarSelectorElements),
        nameof(KRTAvatarSelectorElementsV2),
        nameof(KRTBackgroundDimmer),
        nameof(KRTCustomizePickerElements),
        nameof(KRTHeaderFTUEOverlayController),
        nameof(KRTLeaderboardElements),
        nameof(KRTListViewElements),
        nameof(KRTPuzzleGalleryElements),
    ];

    /// <summary>Lays out every screen in every language. Returns the errors logged meanwhile and the labels that overflow.</summary>
    public static IReadOnlyList<string> Check()
    {
        var errors = new HashSet<string>();
        IReadOnlyList<string> overflows = OverflowCheck.Check(() => SetUp(errors), KRTLocalization.Languages, KRTLocalization.SetLanguage);
        return [.. errors, .. overflows];
    }

    /// <summary>Prepares a started engine for screens, and collects the errors that it logs from now on.</summary>
    public static void SetUp(ISet<string> errors)
    {
        Log.Written.Add(entry =>
        {
            if (entry.Level == LogLevel.Error && !IsMissingManager(entry.Text))
                errors.Add(entry.Text);
        });
        ScreenSetup.Register();
    }

    private static bool IsMissingManager(string error) =>
        s_componentsUsingManagers.Any(name => error.Contains($":{name}: {typeof(NullReferenceException)}", StringComparison.Ordinal));
}
