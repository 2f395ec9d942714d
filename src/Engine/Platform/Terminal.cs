namespace Felt;

/// <summary>Writes to the terminal's error stream, which may be redirected to a file on a full disk.</summary>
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
            // There is nowhere left to report this, and it must not end the program.
        }
    }
}
