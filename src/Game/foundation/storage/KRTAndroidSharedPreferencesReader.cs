using KRT.Common;

namespace KRT.DataMigration;

/// <summary>
/// Reads what an earlier program kept in preferences of its own, so that a new one can take it over. A missing value is the default;
/// one of another type throws.
/// </summary>
public sealed class KRTAndroidSharedPreferencesReader(string sharedPrefsName)
{
    public bool Contains(string key) => KRTUtil.GetAndroidSharedPreferences(sharedPrefsName)?.ContainsKey(key) ?? false;

    public bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Get(key, defaultValue);

    public int GetInt(string key, int defaultValue) => Get(key, defaultValue);

    public long GetLong(string key, long defaultValue) => Get(key, defaultValue);

    public string? GetString(string key, string? defaultValue) => Get(key, defaultValue);

    /// <summary>A text that may hold any characters.</summary>
    public string? GetStringSanitized(string key, string? defaultValue) =>
        KRTUtil.GetAndroidSharedPreferencesStringSanitized(sharedPrefsName, key, defaultValue);

    private T Get<T>(string key, T defaultValue) =>
        KRTUtil.GetAndroidSharedPreferences(sharedPrefsName) is { } values && values.TryGetValue(key, out object? value)
            ? (T)value : defaultValue;
}
