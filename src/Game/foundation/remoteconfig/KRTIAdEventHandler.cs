namespace KRT.Ads;

/// <summary>A listener for the events of a rewarded video ad.</summary>
public interface KRTIAdEventHandler
{
    void OnAdRequested(Dictionary<string, string>? parameters);

    void OnAdStarted(Dictionary<string, string>? parameters);

    void OnAdCompleted(Dictionary<string, string>? parameters);

    void OnAdFailed(string reason, Dictionary<string, string>? parameters);
}
