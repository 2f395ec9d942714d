namespace Velquist;

/// <summary>A client that sends crash reports. The game ships without one.</summary>
public interface VelquistCrashReporter
{
    /// <summary>A report that is about to be sent.</summary>
    interface Report
    {
        void AddMetadata(string tab, string key, string value);
    }

    /// <param name="capturesLogMessages">Whether errors in the log become reports.</param>
    /// <param name="beforeSending">Runs for each report, on any thread.</param>
    void Start(string projectKey, int maxBreadcrumbs, bool capturesLogMessages, Action<Report> beforeSending);

    /// <summary>Reports an exception that the game has handled.</summary>
    void Notify(Exception exception);

    /// <summary>Leaves a manual breadcrumb, without metadata.</summary>
    void LeaveBreadcrumb(string text);
}
