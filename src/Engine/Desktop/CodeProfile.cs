using System.Runtime;

namespace Felt;

/// <summary>
/// The code profile: the runtime records which methods this run had to compile. The next start compiles them on a background thread, in the
/// same order, before the main thread needs them.
/// </summary>
/// <remarks>
/// There are two profiles, because compiling the whole game's methods would slow down the opening of the window. The runtime ignores a
/// profile that is missing, damaged, or from another version of the program.
/// </remarks>
internal static class CodeProfile
{
    public static void BeginFirstFrame(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("first-frame.profile");
    }

    /// <summary>Ends and saves the first frame's profile.</summary>
    public static void BeginGame() => ProfileOptimization.StartProfile("start.profile");
}
