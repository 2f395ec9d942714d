/*
 * Keeps two totals for an event: the latest one from the server and the one the player has already
 * been shown. The gap between them is what the reward views animate, and
 * DidViewLatestCommunityValue closes it. The time of the last request is saved with them and paces
 * the periodic requests. The definition is not saved and has to be set again after loading.
 */
using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>The locally cached community total and the time of the last server request.</summary>
public sealed class KRTCommunityEventServerData
{
    private const string EVENT_SERVER_LAST_SEEN = "ServerLastSeen", EVENT_SERVER_LAST_RECORDED = "ServerLastRecorded",
        EVENT_SERVER_LAST_REQUEST_TIME = "ServerLastRequestTime";

    private KRTCommunityEventDefinition? definition;
    private DateTime lastRequestTime;

    public int cachedCommunityProgress { get; private set; }

    /// <summary>The total that the player was last shown.</summary>
    public int lastViewedCommunityProgress { get; private set; }

    public void LoadEventData(KRTIStorageReader reader)
    {
        cachedCommunityProgress = reader.GetInt(EVENT_SERVER_LAST_RECORDED, 0);
        lastViewedCommunityProgress = reader.GetInt(EVENT_SERVER_LAST_SEEN, 0);
        // Without a saved time the default lies in year 1, so the elapsed seconds are huge and the
        // waiting time counts as over.
        lastRequestTime = reader.GetDateTime(EVENT_SERVER_LAST_REQUEST_TIME, default);
    }

    public void SaveEventData(KRTIStorageWriter writer)
    {
        writer.SetInt(EVENT_SERVER_LAST_RECORDED, cachedCommunityProgress);
        writer.SetInt(EVENT_SERVER_LAST_SEEN, lastViewedCommunityProgress);
        writer.SetDateTime(EVENT_SERVER_LAST_REQUEST_TIME, lastRequestTime);
    }

    public int GetCommunityValue() => cachedCommunityProgress;

    public void SetCommunityValue(int value) => cachedCommunityProgress = value;

    public int GetLastViewedCommunityValue() => lastViewedCommunityProgress;

    public void DidViewLatestCommunityValue() => lastViewedCommunityProgress = cachedCommunityProgress;

    public void SetEventDefinition(KRTCommunityEventDefinition definition) => this.definition = definition;

    /// <summary>
    /// Gives 0 until SetEventDefinition has supplied a definition.
    /// </summary>
    public int GetServerEventId() => definition?.serverEventId ?? 0;

    // Request times use the device's clock, never the one shifted for debugging.
    public void DidMakeServerRequest() => lastRequestTime = Time.Now;

    public double GetSecondsSinceLastRequest() => (Time.Now - lastRequestTime).TotalSeconds;
}
