namespace KRT.Common;

/// <summary>The clock that all date logic reads.</summary>
public static class KRTDateTime
{
    /// <summary>The device's local date and time.</summary>
    public static DateTime Now => Time.Now;

    /// <summary>The last local midnight.</summary>
    public static DateTime Today => Now.Date;

    public static DateTime UtcNow => Time.UtcNow;

    public static DateTime ApplyDebugSystemTimeOffset(DateTime date) => date;

    public static void SetDebugSystemTimeOffsetToDate(DateTime date) { }
}
