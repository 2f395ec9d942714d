/*
 * Funnels errors of every kind through LogError, which writes the text to the engine's log and
 * then raises the error event. Exceptions raise an event of their own after that, so they reach
 * error listeners too. Listeners run on the thread that logs, before the call returns, and an
 * exception from one reaches the caller.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>The game's logger. Errors go to the engine's log and to listeners; warnings go only to listeners.</summary>
public static class KRTLogger
{
    /// <summary>
    /// The values are bits, so Warning | Error is 12, and All contains each of them.
    /// </summary>
    [Flags]
    public enum LogType
    {
        Log = 2,
        Warning = 4,
        Error = 8,
        All = 255,
    }

    public readonly record struct LogHistoryItem(LogType type, string message);

    // C# events, because listeners may be added and removed on any thread.
    private sealed class Listeners
    {
        public event Action<string>? Error, Warning;

        public event Action<Exception>? Exception;

        public void RaiseError(string text) => Error?.Invoke(text);

        public void RaiseWarning(string text) => Warning?.Invoke(text);

        public void RaiseException(Exception exception) => Exception?.Invoke(exception);
    }

    private static readonly Static<Listeners> s_listeners = new(static () => new Listeners());

    public static readonly object?[] EMPTY_FORMAT_PARAMS = [];

    public const int HISTORY_COUNT = 50;

    public static event Action<string> onErrorLogged
    {
        add => s_listeners.Value!.Error += value;
        remove => s_listeners.Value!.Error -= value;
    }

    public static event Action<string> onWarningLogged
    {
        add => s_listeners.Value!.Warning += value;
        remove => s_listeners.Value!.Warning -= value;
    }

    public static event Action<Exception> onExceptionLogged
    {
        add => s_listeners.Value!.Exception += value;
        remove => s_listeners.Value!.Exception -= value;
    }

    /// <summary>Logs the message without formatting, so it may contain braces.</summary>
    public static void LogError(object? message)
    {
        string text = message?.ToString() ?? "";
        Felt.Log.Error(text);
        // Only listeners see the prefix; the engine's log gets the bare text.
        s_listeners.Value!.RaiseError("[BLError] " + text);
    }

    /// <summary>
    /// The format is parsed, so a literal brace in it must be doubled, and a placeholder without an
    /// argument throws a FormatException. Braces inside the arguments are left alone.
    /// </summary>
    public static void LogErrorFormat(string format, params object?[] args) =>
        LogError(string.Format(CultureInfo.CurrentCulture, format, args));

    /// <summary>
    /// Logs and returns; the caller carries on after it.
    /// </summary>
    public static void FailFormat(string format, params object?[] args) => LogErrorFormat(format, args);

    public static void LogWarning(object? message) => s_listeners.Value!.RaiseWarning(message?.ToString() ?? "");

    public static void LogException(Exception exception) =>
        LogException(exception.GetType().Name, exception.Message, exception.StackTrace);

    public static void LogException(string? name, string? reason, string? stackTrace)
    {
        LogErrorFormat("[BLException] {0}:\n{1}\n{2}", name, reason, stackTrace);
        // Carries the details as message text only: it is created but not thrown, so its type and
        // StackTrace are not those of the exception being logged.
        s_listeners.Value!.RaiseException(new InvalidOperationException($"{name}: {reason} {stackTrace}"));
    }

    /// <summary>
    /// Folds the caller's context into the name: "Load" and "bad file" with a FormatException give
    /// the name "Load : bad file" and a reason that starts with "FormatException : ".
    /// </summary>
    public static void LogException(string? name, string? reason, Exception exception) =>
        LogException($"{name} : {reason}", $"{exception.GetType().Name} : {exception.Message}", exception.StackTrace);

    // Info logging, history and crash reports are disabled. The framework keeps these methods, although most have no caller.

    public static void Log(object? message, Color? textColour = null) { }

    public static void LogFormat(string format, params object?[] args) { }

    public static void LogToDeviceOnly(object? message) { }

    public static void LogWarningFormat(string format, params object?[] args) { }

    public static void AssertFormat(bool condition, string format, params object?[] args) { }

    /// <summary>
    /// Leaves the contents of listToFill as they were.
    /// </summary>
    public static void FillListWithHistory(LogType logFlags, List<LogHistoryItem> listToFill, int count) { }

    public static void AddToLogHistory(LogType logType, string message) { }

    public static void ClearLog() { }

    public static void LogToCrashReporter(string message) { }
}
