using KRT.Common;

namespace KRT.Ads;

/// <summary>Ad params delivered by the device. They may arrive on any thread; the ready callbacks run on the main thread.</summary>
public sealed class KRTAndroidAdParamsLite : KRTAdParamsProvider
{
    private readonly IReadOnlyDictionary<string, object> _values;

    public KRTAndroidAdParamsLite(string fileName)
    {
        Action<Action> execute = Engine.Callback<Action>(KRTThreadManager.ExecuteOnMainThread);
        _values = KRTUtil.device.GetAdParams(fileName, () => execute(CallAdParamReadyCB));
    }

    public override string GetString(string key, string defaultValue) => Get(key, defaultValue);

    public override int GetInt(string key, int defaultValue) => Get(key, defaultValue);

    public override bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);

    public override string[]? GetArray(string key) => AdParamArrayWrapperStringToArray(Get(key, ""));

    // The device may report more than once; the callbacks run only the first time.
    private void CallAdParamReadyCB()
    {
        if (!adParamsReceived)
            OnAdParamsReady();
    }

    private T Get<T>(string key, T defaultValue) => _values.GetValueOrDefault(key) is T value ? value : defaultValue;
}
