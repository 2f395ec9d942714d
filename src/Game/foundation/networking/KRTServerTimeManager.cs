using System.Globalization;
using KRT.Core;
using KRT.Networking;

namespace KRT.Common;

/// <summary>The server time manager provides the time for date-based features. With no time server, that is the device's time.</summary>
public class KRTServerTimeManager : KRTSingletonManagerBehaviour<KRTServerTimeManager>, KRTITimeProvider
{
    /// <summary>Receives the time, and whether features may trust it.</summary>
    public delegate void TimeRequestCompleted(DateTime time, bool isFromServer);

    public KRTPlatformStrings baseURL = new(), getTimeURL = new();

    public DateTime serverTime { get; private set; }

    public bool lastRequestSucceeded { get; set; }

    public float lastServerRequestTime { get; private set; }

    public virtual DateTime currentTime => KRTDateTime.Now;

    public bool hasEverReceivedServerTime => serverTime != default;

    public void PerformTimeDependentAction(TimeRequestCompleted actionToPerform) => actionToPerform(KRTDateTime.Now, isFromServer: true);

    /// <summary>Does nothing: there is no time server, and the callback is not called.</summary>
    public void FetchLatestTime(TimeRequestCompleted? callback) { }

    public void FetchLatestTimeIfNeeded() { }

    public KRTRESTRequest? GetCurrentTimeAsynch(KRTNetworkingManager.RESTResponseHandler callback) =>
        KRTNetworkingManager.ExecuteAsyncRESTRequest(
            KRTRESTMethod.GET, baseURL.platformValue, getTimeURL.platformValue, callback, (KRTRESTParameter[]?)null);

    /// <summary>Reads the Unix timestamp between the response's "string" tags.</summary>
    public void HandleTimeRequestRESTResponse(KRTRESTResponse response)
    {
        const string Start = "<string>", End = "</string>";
        int start = response.content.IndexOf(Start, StringComparison.Ordinal) + Start.Length;
        int end = response.content.IndexOf(End, StringComparison.Ordinal);
        lastRequestSucceeded = false;
        if (response.responseStatus != KRTResponseStatus.Completed || start < Start.Length || end < start)
            return;
        if (!long.TryParse(response.content.AsSpan(start..end), NumberStyles.Integer, CultureInfo.InvariantCulture, out long seconds))
            return;
        serverTime = KRTUtil.DateFromUnixTimestamp(seconds);
        lastServerRequestTime = (float)Time.Seconds;
        lastRequestSucceeded = true;
    }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }
}
