using System.Diagnostics;
using System.Text;

namespace Wendrel.Tests;

/// <summary>The program as its own process, drawing for real but unseen.</summary>
public sealed class RealProgram : IDisposable
{
    private readonly Process _process;
    private readonly StringBuilder _output = new();
    private readonly string _data;
    private readonly bool _ownsData;

    /// <param name="before">A shell command that prepares the process: "export NAME=1", "exec 2>FILE".</param>
    public RealProgram(string arguments = "", string? data = null, string before = "")
    {
        _ownsData = data is null;
        _data = data ?? Directory.CreateTempSubdirectory("wendrel-test-").FullName;
        string host = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        string script = $"{before}\nexec \"$@\" {arguments}";
        var start = new ProcessStartInfo("/bin/sh", ["-c", script, "sh", host, "exec", typeof(Startup).Assembly.Location, "--data", _data])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        _process = Process.Start(start)!;
        _process.ErrorDataReceived += Keep;
        _process.OutputDataReceived += Keep;
        _process.BeginErrorReadLine();
        _process.BeginOutputReadLine();
    }

    public string Output
    {
        get
        {
            lock (_output)
                return _output.ToString();
        }
    }

    public string Data => _data;

    /// <summary>What "log.txt" holds so far.</summary>
    public string Logged
    {
        get
        {
            string path = Path.Combine(_data, "log.txt");
            return File.Exists(path) ? File.ReadAllText(path) : "";
        }
    }

    /// <summary>Waits until the log has this text.</summary>
    public void WaitFor(string line, double seconds = 30)
    {
        for (var watch = Stopwatch.StartNew(); !Logged.Contains(line, StringComparison.Ordinal); Thread.Sleep(10))
        {
            if (watch.Elapsed.TotalSeconds > seconds || _process.HasExited)
                Assert.Fail($"The program did not write '{line}' but:\n{Output}");
        }
    }

    /// <summary>Processor time used so far.</summary>
    public TimeSpan Work
    {
        get
        {
            _process.Refresh();
            return _process.TotalProcessorTime;
        }
    }

    /// <summary>Asks it to end, with the two signals that a session sends at log-off, and gives its exit code.</summary>
    public int Terminate()
    {
        using (Process.Start("/bin/sh", ["-c", $"kill -TERM {_process.Id}; kill -HUP {_process.Id}"]))
            return WaitForExit();
    }

    public int WaitForExit()
    {
        Assert.True(_process.WaitForExit(TimeSpan.FromSeconds(30)), $"The program does not end:\n{Output}");
        // Only the wait without a limit also waits for the last lines.
        _process.WaitForExit();
        return _process.ExitCode;
    }

    public void Dispose()
    {
        if (!_process.HasExited)
            _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
        if (_ownsData)
            Directory.Delete(_data, recursive: true);
    }

    private void Keep(object sender, DataReceivedEventArgs line)
    {
        // The end of a stream comes as a line of null, and an empty stream may end before the other's first line is read.
        if (line.Data is null)
            return;
        lock (_output)
            _output.AppendLine(line.Data);
    }
}
