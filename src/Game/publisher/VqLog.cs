namespace Velquist;

/// <summary>The bridge's own lines in the program's log.</summary>
public static class VqLog
{
    public static void Log(string message) => Felt.Log.Info(message);
}
