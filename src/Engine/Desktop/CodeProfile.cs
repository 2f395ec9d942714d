using System.Runtime;

namespace Felt;

/// <summary>
/// The code profile: the runtime records which methods this run had to compile. The next start compiles them on a background thread, in the
/// same order, before the main thread needs them.
/// </summary>
internal static class CodeProfile
{
    private const string FileName = "start.profile";

    /// <summary>The runtime ignores a profile that is missing, damaged, or from another version of the program.</summary>
    public static void Use(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(FileName);
    }
}
