using KRT.Common;

namespace KRT.DataMigration;

/// <summary>
/// Reads an earlier program's shared preferences for migration. A missing key gives the default; a value of another type throws.
/// </summary>
public sealed class KRTAndroidSharedPreferencesReader(string sharedPrefsName)
{
    public bool Contains(string key) => KRTUtil.GetAndroidSharedPreferences(sharedPrefsName)?.ContainsKey(key) ?? false;

    public bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Get(key, defaultValue);

    public int GetInt(string key, int defaultValue) => Get(key, defaultValue);

    public long GetLong(string key, long defaultValue) => Get(key, defaultValue);

    public string? GetString(string key, string? defaultValue) => Get(key, defaultValue);

    /// <summary>Reads a string that may contain any characters.</summary>
    public string? GetStringSanitized(string key, string? defaultValue) =>
        KRTUtil.GetAndroidSharedPreferencesStringSanitized(sharedPrefsName, key, defaultValue);

    private T Get<T>(string key, T defaultValue) =>
        KRTUtil.GetAndroidSharedPreferences(sharedPrefsName) is { } values && values.TryGetValue(key, out object? value)
            ? (T)value : defaultValue;
}
