namespace Felt;

/// <summary>The console's error stream, which may be a file on a full disk.</summary>
internal static class Terminal
{
    public static void WriteLine(string? line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to say so, and it must not end the program.
        }
    }
}
