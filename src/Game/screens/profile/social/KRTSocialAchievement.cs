namespace KRT.Social;

/// <summary>An achievement on the social platform.</summary>
public abstract class KRTSocialAchievement
{
    public string id { get; set; } = "";

    /// <summary>From 0 to 100.</summary>
    public double percentCompleted { get; set; }

    public virtual bool completed => percentCompleted >= 100;

    /// <summary>When its progress was last reported to the platform; the default value if never.</summary>
    public abstract DateTime lastReportedDate { get; }

    /// <summary>Reports the current percentage to the platform.</summary>
    public abstract void ReportProgress(Action<bool>? callback);
}
