/*
 * Keeps the active event's cached community total up to date by polling the server and by posting
 * the player's increases. DoUpdate tries a poll on each call and leaves the pacing to
 * CheckIfShouldMakeRequest. A request that passes goes to SendRequestToServer, which builds and
 * signs the parameters and calls Send. The response comes back through ParseResponse to the
 * handler in AttemptServerRequest, which updates the cached total. Three flags carry the polling
 * state between calls and are not saved, while the time of the last request lives in the event's
 * data.
 */
using System.Globalization;
using System.Text.Json;
using KRT.Common;
using KRT.Networking;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>
/// Posts the player's wins to the community event server and requests the community total. Without a network or a response the cached total
/// is kept.
/// </summary>
public class KRTCommunityEventServerManager(
    KRTCommunityEventServerConfiguration configuration, Func<KRTCommunityEventData?> getActiveEvent,
    Func<IReadOnlyList<KRTCommunityEventData>> getAllEvents) : KRTISaveable
{
    public enum RequestType { UpdateValuesAtStartup, UpdateValuesEveryCycle, PostStats }

    private const string REQUEST_PARAM_SIGNATURE = "signature", REQUEST_PARAM_VERSION = "v", REQUEST_PARAM_GAME = "g",
        REQUEST_PARAM_EVENT_ID = "e",
        REQUEST_PARAM_PLATFORM = "p", REQUEST_PARAM_STAT_ID = "s", REQUEST_PARAM_STAT_VALUE = "sv", REQUEST_PARAM_START_DATE = "sd",
        REQUEST_PARAM_END_DATE = "ed";

    /// <summary>
    /// isUpdateValuesRequestActive allows one outstanding poll at a time; posts neither set nor
    /// check it. didLastUpdateValuesTimeout selects which of the two waiting times applies.
    /// </summary>
    private bool didMakeAtLeastOneUpdateValuesRequest, didLastUpdateValuesTimeout, isUpdateValuesRequestActive;

    public IReadOnlyList<KRTCommunityEventData> allEvents => getAllEvents();

    public static bool IsServerEnabled() => true;

    // Totals and request times are saved with their events.
    public void LoadMyData(KRTIStorageReader argReader) { }

    public void SaveMyData(KRTIStorageWriter argWriter) { }

    public void DoUpdate(KRTTimeVals argTimeVals) => DoUpdateCycleServerRequest();

    public void DoUpdateCycleServerRequest()
    {
        if (getActiveEvent() is { } active)
        {
            // The startup type, which ignores the waiting time, is kept until a poll has really
            // been sent, so a start without a network still polls as soon as one is there. The
            // goal's stat goes along with an increase of 0 because GetRequestParams rejects an
            // empty set.
            AttemptServerRequest(
                didMakeAtLeastOneUpdateValuesRequest ? RequestType.UpdateValuesEveryCycle : RequestType.UpdateValuesAtStartup,
                active, increase: 0, callback: null);
        }
    }

    public void PostStatsToCommunity(KRTCommunityEventData data, int increase, Action<bool>? callback) =>
        AttemptServerRequest(RequestType.PostStats, data, increase, callback);

    /// <param name="callback">Called with whether the cached total was updated.</param>
    public void AttemptServerRequest(RequestType type, KRTCommunityEventData data, int increase, Action<bool>? callback)
    {
        if (!CheckIfShouldMakeRequest(type, data))
        {
            callback?.Invoke(false);
            return;
        }
        int stat = (int)data.eventDefinition.GetGoalType();
        SendRequestToServer(type, data, new Dictionary<int, int> { [stat] = increase }, (error, response) =>
        {
            bool wasUpdated = false;
            // The active event may have changed while the request was under way, in which case the
            // response is dropped.
            if (string.IsNullOrEmpty(error) && response is not null && CheckIfEventStillExistsValid(data))
                wasUpdated = UpdateCachedServerValues(response, data, stat);
            callback?.Invoke(wasUpdated);
        });
    }

    public bool CheckIfShouldMakeRequest(RequestType type, KRTCommunityEventData data)
    {
        if (!IsServerReachable() || !CheckIfEventStillExistsValid(data))
            return false;
        // A post needs a Playable event, but neither a running poll nor the waiting time holds it
        // back.
        if (type == RequestType.PostStats)
            return data.currentEventStatus == KRTTimedEventStatus.Playable;
        // Polls are also allowed in the statuses that follow Playable in the enum.
        if (data.currentEventStatus < KRTTimedEventStatus.Playable || isUpdateValuesRequestActive)
            return false;
        // With the default configuration and 400 seconds since the last request, a periodic poll
        // is due after a time-out (400 >= 300) but not otherwise (400 < 3600).
        return type == RequestType.UpdateValuesAtStartup || data.serverData.GetSecondsSinceLastRequest() >=
            (didLastUpdateValuesTimeout ? configuration.requestFailureRetrySeconds : configuration.minimumRequestCycleSeconds);
    }

    public KRTRESTRequest? SendRequestToServer(
        RequestType type, KRTCommunityEventData data, IReadOnlyDictionary<int, int> stats,
        Action<string?, ServerResponseContent?>? callback)
    {
        if (GetRequestParams(data, stats) is not { } parameters)
        {
            const string fault = "Unable to create request params for Community Event";
            KRTLogger.LogError(fault);
            callback?.Invoke(fault, null);
            return null;
        }
        // The flags are set before Send: if the handler ran at once, setting them afterwards would
        // leave the active flag on for good and block further polls.
        if (IsUpdateValuesRequest(type))
            didMakeAtLeastOneUpdateValuesRequest = isUpdateValuesRequestActive = true;
        // Posts count too, because their response also contains the total.
        data.serverData.DidMakeServerRequest();
        return Send(parameters, response =>
        {
            // Cleared whatever the outcome, as a failed poll must not stop the later ones.
            if (IsUpdateValuesRequest(type))
                isUpdateValuesRequestActive = false;
            ParseResponse(type, response, callback);
        });
    }

    public Dictionary<string, object?>? GetRequestParams(KRTCommunityEventData data, IReadOnlyDictionary<int, int> stats)
    {
        if (stats.Count == 0)
            return null;
        var parameters = new Dictionary<string, object?>
        {
            [REQUEST_PARAM_VERSION] = 0,
            [REQUEST_PARAM_GAME] = configuration.gameId,
            [REQUEST_PARAM_EVENT_ID] = data.serverData.GetServerEventId(),
            [REQUEST_PARAM_PLATFORM] = data.eventDefinition.usesSharedPlatform ? "both" : "android",
            [REQUEST_PARAM_START_DATE] = FormatDate(data.GetStartDate()),
            [REQUEST_PARAM_END_DATE] = FormatDate(data.GetEndDate()),
        };
        // Each stat adds a numbered pair: two stats give s[0], sv[0], s[1] and sv[1].
        foreach (var (index, (id, value)) in stats.Index())
        {
            parameters[FormatStat(REQUEST_PARAM_STAT_ID, index)] = id;
            parameters[FormatStat(REQUEST_PARAM_STAT_VALUE, index)] = value;
        }
        // Computed last, so that the signature covers the parameters above; new ones have to be
        // added before this line.
        parameters[REQUEST_PARAM_SIGNATURE] = KRTUtil.CalcServerSignatureFromDictionary(parameters, includeKeys: false, configuration.salt);
        return parameters;
    }

    public void ParseResponse(RequestType type, KRTRESTResponse response, Action<string?, ServerResponseContent?>? callback)
    {
        if (response.responseStatus != KRTResponseStatus.Completed)
        {
            // Only a poll's time-out switches to the retry interval. Other failures leave the flag
            // as it was, and a completed response to a poll or a post clears it.
            if (IsUpdateValuesRequest(type) && response.responseStatus == KRTResponseStatus.TimedOut)
                didLastUpdateValuesTimeout = true;
            callback?.Invoke(response.errorMessage, null);
            return;
        }
        didLastUpdateValuesTimeout = false;
        try
        {
            // The payload is a string in an error response and an object otherwise.
            using JsonDocument answer = JsonDocument.Parse(response.content);
            // For example, {"success":false,"payload":"closed"} fails this test and is read as an
            // error with the message closed, while an object without a payload still counts as
            // content.
            if (answer.RootElement.ValueKind == JsonValueKind.Object &&
                (!answer.RootElement.TryGetProperty("payload", out JsonElement payload) || payload.ValueKind != JsonValueKind.String))
            {
                callback?.Invoke(null, answer.Deserialize<ServerResponseContent>());
                return;
            }
            string? error = null;
            if (answer.RootElement.ValueKind == JsonValueKind.Object)
                error = answer.Deserialize<ServerResponseError>()?.payload;
            // Reached with an empty error payload or with a root that is not an object, such as an
            // array. The callback must still get a non-empty error, since AttemptServerRequest
            // takes an empty one as a sign of success.
            if (string.IsNullOrEmpty(error))
                error = response.errorMessage;
            callback?.Invoke(string.IsNullOrEmpty(error) ? "unknown error" : error, null);
        }
        catch (JsonException e)
        {
            KRTLogger.LogErrorFormat("Community Event | Unable to deserialize server JSON: {0}", e.Message);
            callback?.Invoke(e.Message, null);
        }
    }

    /// <summary>The cached total never decreases.</summary>
    public static bool UpdateCachedServerValues(ServerResponseContent response, KRTCommunityEventData data, int statId)
    {
        int value = response.GetStatValue(statId);
        // An equal total counts as an update: with 500 cached, 480 is refused, while 500 and 520
        // return true.
        if (value == ServerResponseContent.NO_VALUE || value < data.serverData.cachedCommunityProgress)
            return false;
        data.serverData.SetCommunityValue(value);
        return true;
    }

    public bool CheckIfEventStillExistsValid(KRTCommunityEventData? data) => data is not null && data == getActiveEvent();

    public static bool IsUpdateValuesRequest(RequestType type) =>
        type is RequestType.UpdateValuesAtStartup or RequestType.UpdateValuesEveryCycle;

    protected virtual bool IsServerReachable() => KRTUtil.IsInternetAvailable();

    protected virtual KRTRESTRequest? Send(Dictionary<string, object?> parameters, KRTNetworkingManager.RESTResponseHandler onResponse) =>
        KRTNetworkingManager.ExecuteAsyncRESTRequest(
            KRTRESTMethod.GET, configuration.baseURL.platformValue, configuration.requestUrl.platformValue, onResponse, parameters,
            configuration.timeOutSeconds);

    /// <summary>
    /// The invariant culture keeps the Gregorian calendar whatever the device's language.
    /// </summary>
    private static string FormatDate(DateTime date) => date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static string FormatStat(string name, int index) => string.Create(CultureInfo.InvariantCulture, $"{name}[{index}]");
}
