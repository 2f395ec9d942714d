namespace KRT.Common;

/// <summary>Stores typed values by key, each replacing what was there.</summary>
public interface KRTIStorageWriter
{
    void SetBool(string key, bool value);

    void SetFloat(string key, float value);

    void SetInt(string key, int value);

    void SetUInt(string key, uint value);

    void SetLong(string key, long value);

    void SetULong(string key, ulong value);

    /// <summary>Null stores nothing and leaves the earlier value in place.</summary>
    void SetString(string key, string? value);

    void SetDateTime(string key, DateTime value);

    /// <summary>Lets an object write its values under keys that begin with the prefix.</summary>
    void SaveMyDataWithPrefix(KRTISaveable saveable, string keyPrefix);
}
