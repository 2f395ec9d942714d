namespace KRT.Ads;

/// <summary>Hears about the course of a rewarded video.</summary>
public interface KRTIAdEventHandler
{
    void OnAdRequested(Dictionary<string, string>? parameters);

    void OnAdStarted(Dictionary<string, string>? parameters);

    void OnAdCompleted(Dictionary<string, string>? parameters);

    void OnAdFailed(string reason, Dictionary<string, string>? parameters);
}
