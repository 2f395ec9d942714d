using System.Runtime;

namespace Felt;

/// <summary>
/// Has the runtime note which methods this run had to compile. The next start compiles them on another processor, in the same order,
/// before the main thread gets to them.
/// </summary>
internal static class CodeProfile
{
    private const string FileName = "start.profile";

    /// <summary>The runtime passes over a profile that is missing, damaged, or of another version of the program.</summary>
    public static void Use(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(FileName);
    }
}
