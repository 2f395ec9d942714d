using KRT.Common;

namespace KRT.Ads;

/// <summary>The values that the device's own system delivers. They may come on any thread and are announced on the main one.</summary>
public sealed class KRTAndroidAdParamsLite : KRTAdParamsProvider
{
    private readonly IReadOnlyDictionary<string, object> _values;

    public KRTAndroidAdParamsLite(string fileName) =>
        _values = KRTUtil.device.GetAdParams(fileName, () => KRTThreadManager.ExecuteOnMainThread(OnAdParamsReady));

    public override string GetString(string key, string defaultValue) => Get(key, defaultValue);

    public override int GetInt(string key, int defaultValue) => Get(key, defaultValue);

    public override bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);

    public override string[]? GetArray(string key) => AdParamArrayWrapperStringToArray(Get(key, ""));

    private T Get<T>(string key, T defaultValue) => _values.GetValueOrDefault(key) is T value ? value : defaultValue;
}
