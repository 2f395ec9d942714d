namespace Velquist;

/// <summary>The bridge's own lines in the program's log.</summary>
public static class VqLog
{
    public static void Log(string message) => Felt.Log.Info(message);

    /// <summary>What the log says in place of a slot's contents.</summary>
    internal static string LengthOf(byte[]? data) => data is null ? "null" : $"{data.Length} bytes";
}
