namespace Velquist;

/// <summary>Writes the SDK bridge's messages to the program's log.</summary>
public static class VqLog
{
    public static void Log(string message) => Felt.Log.Info(message);

    /// <summary>Returns the length of a slot's data, which is logged in place of its content.</summary>
    internal static string LengthOf(byte[]? data) => data is null ? "null" : $"{data.Length} bytes";
}
