using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>Where the server would be. Without an address of its own this edition never asks one.</summary>
public sealed class KRTCommunityEventServerConfiguration
{
    public KRTPlatformStrings baseURL { get; init; } = new();

    public KRTPlatformStrings requestUrl { get; init; } = new();

    /// <summary>Signs the requests; a setting of who runs the server.</summary>
    public string salt { get; init; } = "";

    public int gameId { get; init; } = 1;

    public int timeOutSeconds { get; init; } = 5;

    public int requestFailureRetrySeconds { get; init; } = 300;

    public int minimumRequestCycleSeconds { get; init; } = 3600;
}
