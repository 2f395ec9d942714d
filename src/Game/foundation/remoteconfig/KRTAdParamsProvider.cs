using System.Text.Json;

namespace KRT.Ads;

/// <summary>A source of ad params (remote configuration). It returns the caller's default for a missing key.</summary>
public abstract class KRTAdParamsProvider
{
    public delegate void OnAdParamsReadyCB();

    private readonly List<OnAdParamsReadyCB> onAdParamsReady = [];

    public bool adParamsReceived { get; private set; }

    public string GetString(string key) => GetString(key, "");

    public int GetInt(string key) => GetInt(key, 0);

    public bool GetBool(string key) => GetBool(key, defaultValue: false);

    public abstract string GetString(string key, string defaultValue);

    public abstract int GetInt(string key, int defaultValue);

    public abstract bool GetBool(string key, bool defaultValue);

    public abstract string[]? GetArray(string key);

    /// <summary>Runs the callback when the ad params arrive, or at once if they already have.</summary>
    public virtual void SetOnAdParamsReadyCB(OnAdParamsReadyCB? callback)
    {
        if (callback is null)
            return;
        if (adParamsReceived)
        {
            callback();
            return;
        }
        onAdParamsReady.Remove(callback);
        onAdParamsReady.Add(callback);
    }

    protected virtual void OnAdParamsReady()
    {
        adParamsReceived = true;
        foreach (OnAdParamsReadyCB callback in onAdParamsReady)
            callback();
    }

    /// <summary>Parses {"arraydata":["a","b"]}; anything else gives an empty array.</summary>
    protected static string[] AdParamArrayWrapperStringToArray(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return [];
        try
        {
            return JsonSerializer.Deserialize<AdParamsArrayWrapper>(text)?.arraydata ?? [];
        }
        catch (JsonException e)
        {
            Common.KRTLogger.LogException(e);
            return [];
        }
    }

    protected sealed record AdParamsArrayWrapper(string[]? arraydata);
}
