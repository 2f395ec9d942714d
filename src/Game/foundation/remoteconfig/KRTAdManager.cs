using System.Globalization;
using KRT.Common;
using KRT.Core;

namespace KRT.Ads;

/// <summary>
/// The store of tunable values: every feature asks by key and brings its own default. Despite its name it shows no
/// advertising; those calls answer "no ad" at once (see the other part of this class).
/// </summary>
public partial class KRTAdManager : KRTSingletonManagerBehaviour<KRTAdManager>
{
    private readonly List<Action> onAdParamsReadyCB = [];
    private KRTAdParamsProvider? adParamsProvider;
    private DateTime timeAtInitializeStart;

    /// <summary>The file with the values, below "data/BuiltInAdparams".</summary>
    public KRTPlatformSchemeStrings adParamsName = new() { platformSchemeStrings = [new() { value = "Default" }] };

    /// <summary>Whether the ready callbacks have run; the getters answer from the values before that.</summary>
    public bool adParamsReceived => adParamsProvider is { adParamsReceived: true };

    public void InitializeAds(bool loadAds)
    {
        if (adParamsProvider is not null)
            return;
        timeAtInitializeStart = KRTDateTime.Now;
        adParamsProvider = new KRTBuiltInAdParams(adParamsName.value ?? "", this);
        adParamsProvider.SetOnAdParamsReadyCB(OnAdParamsReady);
    }

    /// <summary>Runs the callback once the values are ready: now, or at the end of the first frame.</summary>
    public void RegisterOnAdParamsReadyCB(Action callback)
    {
        if (adParamsReceived)
        {
            callback();
            return;
        }
        onAdParamsReadyCB.Remove(callback);
        onAdParamsReadyCB.Add(callback);
    }

    public string GetAdParamString(string key, string defaultValue = "", bool suppressEarlyAccessWarning = false) =>
        adParamsProvider?.GetString(key, defaultValue) ?? defaultValue;

    public int GetAdParamInt(string key, int defaultValue = 0, bool suppressEarlyAccessWarning = false) =>
        adParamsProvider?.GetInt(key, defaultValue) ?? defaultValue;

    public bool GetAdParamBool(string key, bool defaultValue = false, bool suppressEarlyAccessWarning = false) =>
        adParamsProvider?.GetBool(key, defaultValue) ?? defaultValue;

    /// <summary>Null when the store has no such texts.</summary>
    public string[]? GetAdParamArray(string key, bool suppressEarlyAccessWarning = false) =>
        adParamsProvider is null ? [] : adParamsProvider.GetArray(key);

    public override void DoFirstUpdate() => RegisterOnAdParamsReadyCB(HandleAdParamsReady);

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    protected virtual void OnAdParamsReady() => KRTThreadManager.ExecuteOnMainThread(TellEverybody);

    // Without advertising, the manager has no values of its own to read.
    private void HandleAdParamsReady() { }

    private void TellEverybody()
    {
        Action[] callbacks = [.. onAdParamsReadyCB];
        onAdParamsReadyCB.Clear();
        foreach (Action callback in callbacks)
        {
            try
            {
                callback();
            }
            catch (Exception e)
            {
                // The other features still have to hear of their values.
                KRTLogger.LogException(e);
            }
        }
        double seconds = (KRTDateTime.Now - timeAtInitializeStart).TotalSeconds;
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.All, KRTAnalyticsKeys.AD_PARAMS_LOADED,
            "adParamsLoadTimeSeconds", seconds.ToString(CultureInfo.InvariantCulture));
    }
}
