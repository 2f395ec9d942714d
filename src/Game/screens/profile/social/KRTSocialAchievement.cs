namespace KRT.Social;

/// <summary>An achievement as the platform knows it.</summary>
public abstract class KRTSocialAchievement
{
    public string id { get; set; } = "";

    /// <summary>0 to 100.</summary>
    public double percentCompleted { get; set; }

    public virtual bool completed => percentCompleted >= 100;

    /// <summary>When the platform last heard of it; the default for never.</summary>
    public abstract DateTime lastReportedDate { get; }

    /// <summary>Tells the platform the present percentage.</summary>
    public abstract void ReportProgress(Action<bool>? callback);
}
