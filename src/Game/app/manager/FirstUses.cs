using KRT.Audio;

namespace Wendrel;

/// <summary>Preloads content that nearly every player opens and whose first use would otherwise cause a long frame.</summary>
internal static class FirstUses
{
    private static readonly string[] s_screens =
    [
        "list-menu", "message-box", "daily-challenges", "calendar-day", "victory", "victory-experience", "level-up", "results", "looks",
        "look-cell", "look-row", "looks-preview", "theme-sets", "trophy-room", "trophy-month", "show-collection", "leaderboard", "avatars",
    ];

    /// <summary>Queues the content to be loaded one item at a time while the game is idle.</summary>
    public static void PrepareLater()
    {
        foreach (string name in s_screens)
            IdleWork.Add(() => Screens.CompileAhead("screens/" + name));
        // The first parse of each JSON type is many times slower than later ones.
        IdleWork.Add(static () => Content.Load<Effect>("effects/level-up"));
        IdleWork.Add(static () => KRTCoreAudioHooks.instance!.victorySound.LoadClip());
    }
}
