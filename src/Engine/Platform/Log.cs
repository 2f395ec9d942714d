namespace Felt;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text);

/// <summary>The program's log: on the console and in "log.txt" of the data folder. Any thread may write to it.</summary>
public static class Log
{
    private sealed class State
    {
        public readonly Signal<LogEntry> Written = new();
        public LogEntry Last;
        public int Repeated;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    /// <summary>Fires for every entry.</summary>
    public static Signal<LogEntry> Written => s_state.Value!.Written;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>An exception that ended a hook, a listener or a step, with whose it was.</summary>
    public static void Exception(Exception e, object? owner) => Write(LogLevel.Error, $"{owner}: {e}");

    private static void Write(LogLevel level, string text)
    {
        if (!Engine.IsRunning && Engine.IsRunningElsewhere)
        {
            Engine.Post(() => Write(level, text));
            return;
        }
        TextWriter writer = Engine.IsRunning ? Engine.Surroundings.Log : Console.Error;
        State state = s_state.Value!;
        var entry = new LogEntry(level, text);
        // A fault that comes back every frame must not fill the disk.
        if (entry == state.Last)
        {
            state.Repeated++;
        }
        else
        {
            if (state.Repeated > 0)
                writer.WriteLine($"(and {state.Repeated} times more)");
            (state.Last, state.Repeated) = (entry, 0);
            writer.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        state.Written.Fire(entry);
    }
}
