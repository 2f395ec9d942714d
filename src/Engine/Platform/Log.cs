namespace Felt;

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogEntry(LogLevel Level, string Text);

/// <summary>The program's log: on the console and in "log.txt" of the data folder. Any thread may write to it.</summary>
public static class Log
{
    private static readonly Static<Signal<LogEntry>> s_written = new(static () => new Signal<LogEntry>());

    /// <summary>Fires for every line.</summary>
    public static Signal<LogEntry> Written => s_written.Value!;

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
        writer.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        Written.Fire(new LogEntry(level, text));
    }
}
