using System.Diagnostics.CodeAnalysis;

namespace KRT.Common;

/// <summary>
/// Reads typed values by key. A getter returns the default for a missing key and throws if the value was stored as another type: what
/// SetInt wrote must be read with GetInt.
/// </summary>
public interface KRTIStorageReader
{
    bool GetBool(string key, bool defaultValue);

    float GetFloat(string key, float defaultValue);

    int GetInt(string key, int defaultValue);

    uint GetUInt(string key, uint defaultValue);

    long GetLong(string key, long defaultValue);

    ulong GetULong(string key, ulong defaultValue);

    [return: NotNullIfNotNull(nameof(defaultValue))]
    string? GetString(string key, string? defaultValue);

    /// <summary>If the key is missing, the default is also stored under it.</summary>
    DateTime GetDateTime(string key, DateTime defaultValue);

    bool HasKey(string key);

    /// <summary>Lets an object read its values under keys that begin with the prefix.</summary>
    void LoadMyDataWithPrefix(KRTISaveable saveable, string keyPrefix);
}
