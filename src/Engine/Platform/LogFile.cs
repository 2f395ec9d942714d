using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Felt;

/// <summary>Writes lines to the console and, with the seconds since the program began, to "log.txt". The last run's log is kept.</summary>
internal sealed class LogFile : TextWriter
{
    private readonly TextWriter? _file;
    private readonly DateTime _started = Process.GetCurrentProcess().StartTime;

    public LogFile(string folder)
    {
        string path = Path.Combine(folder, "log.txt");
        try
        {
            if (File.Exists(path))
                File.Move(path, Path.Combine(folder, "log-before.txt"), overwrite: true);
            _file = new StreamWriter(path, append: false) { AutoFlush = true };
            _file.WriteLine(_started.ToString("yyyy-MM-dd HH:mm:ss zzz", CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No log file: {e.Message}");
        }
    }

    public override Encoding Encoding => Encoding.UTF8;

    public override void WriteLine(string? value)
    {
        Console.Error.WriteLine(value);
        try
        {
            _file?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{(DateTime.Now - _started).TotalSeconds,9:0.000} {value}"));
        }
        catch (IOException)
        {
            // A full disk must not end the program; the console still has the line.
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            _file?.Dispose();
        base.Dispose(disposing);
    }
}
