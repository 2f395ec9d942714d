namespace KRT.Common;

/// <summary>Something that speaks up when its time has come.</summary>
public interface KRTIPrompt
{
    /// <summary>Whether it showed.</summary>
    bool AttemptToShow();
}
