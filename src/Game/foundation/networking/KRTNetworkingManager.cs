using KRT.Common;
using KRT.Core;

namespace KRT.Networking;

/// <summary>
/// The networking manager is the entry point for web requests, but sends nothing. Every request fails before the call returns, so callers
/// fall back to built-in data, and a callback must not rely on state set after the call.
/// </summary>
public class KRTNetworkingManager : KRTSingletonManagerBehaviour<KRTNetworkingManager>
{
    public const int DEFAULT_TIME_OUT_SECONDS = 60;
    public const int INIFINITE_TIME_OUT = -1;

    private const string UNSUPPORTED = "KRTNetworkingManager is unsupported on Ostrel.";

    public delegate void RESTResponseHandler(KRTRESTResponse response);

    /// <summary>Null, because this game has no sign-in.</summary>
    public KRTNetworkAppToken? brackenloftNetworkAppToken { get; set; }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    public static KRTRESTRequest? ExecuteAsyncRESTRequest(
        KRTRESTMethod method, string baseURL, string request, RESTResponseHandler? onResponse,
        Dictionary<string, object?>? parameters, int timeOutSeconds = DEFAULT_TIME_OUT_SECONDS) =>
        ExecuteRESTRequest(method, baseURL, request, onResponse, parameters, timeOutSeconds);

    public static KRTRESTRequest? ExecuteRESTRequest(
        KRTRESTMethod method, string baseURL, string request, RESTResponseHandler? onResponse,
        Dictionary<string, object?>? parameters, int timeOutSeconds = DEFAULT_TIME_OUT_SECONDS) =>
        ExecuteRESTRequest(method, baseURL, request, onResponse, DictionaryToRestParameters(parameters), timeOutSeconds);

    public static KRTRESTRequest? ExecuteAsyncRESTRequest(
        KRTRESTMethod method, string baseURL, string request, RESTResponseHandler? onResponse,
        KRTRESTParameter[]? parameters, int timeOutSeconds = DEFAULT_TIME_OUT_SECONDS) =>
        ExecuteRESTRequest(method, baseURL, request, onResponse, parameters, timeOutSeconds);

    public static KRTRESTRequest? ExecuteRESTRequest(
        KRTRESTMethod method, string baseURL, string request, RESTResponseHandler? onResponse,
        KRTRESTParameter[]? parameters, int timeOutSeconds = DEFAULT_TIME_OUT_SECONDS)
    {
        var response = new KRTRESTResponse(UNSUPPORTED);
        response.SetRequestedParameters(parameters);
        onResponse?.Invoke(response);
        return null;
    }

    public static void ExecuteAsyncBrackenloftRESTRequest(
        KRTRESTMethod method, string baseURL, string request, RESTResponseHandler? onResponse,
        KRTRESTParameter[]? parameters, int timeOutSeconds = DEFAULT_TIME_OUT_SECONDS) =>
        onResponse?.Invoke(new KRTRESTResponse(UNSUPPORTED));

    public static KRTRESTParameter[]? DictionaryToRestParameters(Dictionary<string, object?>? parameters) =>
        parameters is { Count: > 0 }
            ? [.. parameters.Select(static entry => new KRTRESTParameter(entry.Key, entry.Value, KRTParameterType.QueryString))] : null;

    /// <summary>The HTTP verb of a method. Logs an error and returns an empty string for an unsupported one.</summary>
    public static string ConvertKRTVerbToEngine(KRTRESTMethod method)
    {
        if (method <= KRTRESTMethod.HEAD)
            return method.ToString();
        KRTLogger.LogErrorFormat("KRTNetworkingManager - Unable to convert verb: {0}", method);
        return "";
    }

    /// <summary>Calls back at once with null.</summary>
    public static void DownloadImageUrlToTexture(string url, bool readWrite, Action<Texture?>? callback) => callback?.Invoke(null);

    /// <summary>Calls back at once with false.</summary>
    public static void DownloadImageUrlToFile(string url, string filepath, int timeoutSecs, Action<bool>? callback) =>
        callback?.Invoke(false);

    public static string UrlEncode(string? input) => Uri.EscapeDataString(input ?? "");
}
