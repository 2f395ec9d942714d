/*
 * Copies each line to the console and to a file that has a size limit. The constructor moves the
 * old log aside and opens a new one; WriteLine then goes through WriteToFile, which alone stamps
 * the time and enforces the limit. Without a file, lines still reach the console.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Felt;

/// <summary>
/// The log file: writes lines to the console and, with the seconds since the start, to "log.txt". The previous run's log is kept.
/// </summary>
internal sealed class LogFile : TextWriter
{
    internal const int MostBytes = 4 << 20;

    private readonly Lock _lock = new();
    private readonly DateTime _started = Process.GetCurrentProcess().StartTime;
    private FileStream? _file;
    /// <summary>
    /// Bytes written so far, line ends included; after construction it changes only under the lock.
    /// </summary>
    private int _written;

    public LogFile(string folder)
    {
        string path = Path.Combine(folder, "log.txt");
        try
        {
            if (File.Exists(path))
                File.Move(path, Path.Combine(folder, "log-before.txt"), overwrite: true);
            // Without a buffer each line goes to the system at once, so a crash does not lose it.
            _file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
            Append(_file, _started.ToString("yyyy-MM-dd HH:mm:ss zzz", CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Terminal.WriteLine($"No log file: {e.Message}");
        }
    }

    public override Encoding Encoding => Encoding.UTF8;

    public override void WriteLine(string? value)
    {
        Terminal.WriteLine(value);
        WriteToFile(value);
    }

    public void WriteToFile(string? line)
    {
        lock (_lock)
        {
            if (_file is null || _written >= MostBytes)
                return;
            try
            {
                // After 12.3456 seconds the line starts with "12.346", padded to nine characters.
                Append(_file, string.Create(CultureInfo.InvariantCulture, $"{(DateTime.Now - _started).TotalSeconds,9:0.000} {line}"));
                // The line that crosses the limit is written whole, then this note; later calls
                // return early.
                if (_written >= MostBytes)
                    Append(_file, "The log is full and ends here.");
            }
            catch (IOException)
            {
                // A full disk must not end the program.
            }
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            lock (_lock)
            {
                _file?.Dispose();
                // A later write finds null and returns, where a disposed stream would throw an
                // exception that WriteToFile does not catch.
                _file = null;
            }
        }
        base.Dispose(disposing);
    }

    private void Append(FileStream file, string line)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(line + Environment.NewLine);
        file.Write(bytes);
        _written += bytes.Length;
    }
}
