using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>The address and timeouts of the community event server. No address is set as shipped, so no server is contacted.</summary>
public sealed class KRTCommunityEventServerConfiguration
{
    public KRTPlatformStrings baseURL { get; init; } = new();

    public KRTPlatformStrings requestUrl { get; init; } = new();

    /// <summary>Used to sign requests; set by the server's operator.</summary>
    public string salt { get; init; } = "";

    public int gameId { get; init; } = 1;

    public int timeOutSeconds { get; init; } = 5;

    public int requestFailureRetrySeconds { get; init; } = 300;

    public int minimumRequestCycleSeconds { get; init; } = 3600;
}
