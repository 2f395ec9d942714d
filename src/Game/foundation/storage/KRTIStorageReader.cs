using System.Diagnostics.CodeAnalysis;

namespace KRT.Common;

/// <summary>
/// Typed values by key. A getter answers the default for a missing key and throws when the value was stored as another
/// type: what was written with SetInt is read with GetInt.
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

    /// <summary>A missing date is stored as the default.</summary>
    DateTime GetDateTime(string key, DateTime defaultValue);

    bool HasKey(string key);

    /// <summary>Lets an object read its values under keys that begin with the prefix.</summary>
    void LoadMyDataWithPrefix(KRTISaveable saveable, string keyPrefix);
}
