using KRT.Audio;

namespace Wendrel;

/// <summary>What nearly every player comes to, and what would begin with a long frame if it were only read then.</summary>
internal static class FirstUses
{
    private static readonly string[] s_screens =
    [
        "list-menu", "message-box", "daily-challenges", "calendar-day", "victory", "victory-experience", "level-up", "results", "looks",
        "look-cell", "look-row", "looks-preview", "theme-sets", "trophy-room", "trophy-month", "show-collection", "leaderboard", "avatars",
    ];

    /// <summary>Has it read piece by piece while the table rests.</summary>
    public static void PrepareLater()
    {
        foreach (string name in s_screens)
            Lull.Add(() => Screens.CompileAhead("screens/" + name));
        // The first reading of each kind of JSON takes many times as long as the next.
        Lull.Add(static () => Content.Load<Effect>("effects/level-up"));
        Lull.Add(static () => KRTCoreAudioHooks.instance!.victorySound.LoadClip());
    }
}
