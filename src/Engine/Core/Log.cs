namespace Felt;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text);

/// <summary>The program's log, written to the console and to "log.txt" in the data folder. Any thread may write to it.</summary>
public static class Log
{
    private sealed class State
    {
        public readonly Signal<LogEntry> Written = new();
        public readonly List<(LogEntry Entry, int Repeats)> Recent = [];
    }

    private const int RememberedEntries = 48;

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Fires for every entry.</summary>
    public static Signal<LogEntry> Written => s_state.Value!.Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs an exception thrown by a hook, a listener or a step, together with its owner.</summary>
    public static void Exception(Exception e, object? owner) => Write(LogLevel.Error, $"{owner}: {e}");

    private static void Write(LogLevel level, string text)
    {
        if (!Engine.HasProgram)
        {
            Terminal.WriteLine(text);
            return;
        }
        if (!Engine.Program.IsOnMainThread)
        {
            Engine.Post(() => Write(level, text));
            return;
        }
        State state = s_state.Value!;
        var entry = new LogEntry(level, text);
        // Errors that repeat every frame, alone or alternating, must not fill the disk.
        int known = IndexOfRepeated(state.Recent, entry);
        if (known >= 0)
        {
            state.Recent[known] = (entry, state.Recent[known].Repeats + 1);
        }
        else
        {
            PrintRepeats(state.Recent);
            if (state.Recent.Count == RememberedEntries)
                state.Recent.RemoveAt(0);
            state.Recent.Add((entry, 0));
            Print(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        state.Written.Fire(entry);
    }

    // The order of info lines matters, so one counts as a repeat only directly after itself.
    private static int IndexOfRepeated(List<(LogEntry Entry, int Repeats)> recent, LogEntry entry)
    {
        int oldest = entry.Level == LogLevel.Info ? Math.Max(0, recent.Count - 1) : 0;
        for (int i = oldest; i < recent.Count; i++)
        {
            if (recent[i].Entry == entry)
                return i;
        }
        return -1;
    }

    private static void PrintRepeats(List<(LogEntry Entry, int Repeats)> recent)
    {
        for (int i = 0; i < recent.Count; i++)
        {
            var (entry, repeats) = recent[i];
            if (repeats == 0)
                continue;
            Print($"(and {repeats} times more: {entry.Text.Split('\n', 2)[0].TrimEnd()})");
            recent[i] = (entry, 0);
        }
    }

    private static void Print(string line)
    {
        if (Engine.IsRunning)
            Engine.Host.Log.WriteLine(line);
        else
            Terminal.WriteLine(line);
    }
}
