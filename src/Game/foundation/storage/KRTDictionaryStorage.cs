using System.Diagnostics.CodeAnalysis;

namespace KRT.Common;

/// <summary>The saved values in memory: one flat table of texts, numbers, booleans and dates under prefixed keys.</summary>
public class KRTDictionaryStorage : KRTIStorageReader, KRTIStorageWriter, IDisposable
{
    private readonly Dictionary<string, object> dictionary = new(StringComparer.Ordinal);
    private string currKeyPrefix = "";

    /// <summary>The full key of the last value set.</summary>
    public string lastKeyWrittenTo { get; private set; } = "";

    public Dictionary<string, object> GetDictionary() => dictionary;

    public virtual bool GetBool(string key, bool defaultValue) => Get(key, defaultValue);

    public virtual float GetFloat(string key, float defaultValue) => Get(key, defaultValue);

    public virtual int GetInt(string key, int defaultValue) => Get(key, defaultValue);

    public virtual uint GetUInt(string key, uint defaultValue) => Get(key, defaultValue);

    public virtual long GetLong(string key, long defaultValue) => Get(key, defaultValue);

    public virtual ulong GetULong(string key, ulong defaultValue) => Get(key, defaultValue);

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public virtual string? GetString(string key, string? defaultValue) => Get(key, defaultValue);

    public virtual DateTime GetDateTime(string key, DateTime defaultValue)
    {
        if (!HasKey(key))
        {
            SetLong(key, defaultValue.ToBinary());
            return defaultValue;
        }
        long binary = GetLong(key, 0);
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            return defaultValue;
        }
    }

    public virtual bool HasKey(string key) => dictionary.ContainsKey(currKeyPrefix + key);

    public virtual void LoadMyDataWithPrefix(KRTISaveable saveable, string keyPrefix) =>
        ExecuteWithPrefix(keyPrefix, () => saveable.LoadMyData(this));

    public virtual void SetBool(string key, bool value) => SetValue(key, value);

    public virtual void SetFloat(string key, float value) => SetValue(key, value);

    public virtual void SetInt(string key, int value) => SetValue(key, value);

    public virtual void SetUInt(string key, uint value) => SetValue(key, value);

    public virtual void SetLong(string key, long value) => SetValue(key, value);

    public virtual void SetULong(string key, ulong value) => SetValue(key, value);

    public virtual void SetString(string key, string? value) => SetValue(key, value);

    public virtual void SetDateTime(string key, DateTime value) => SetLong(key, value.ToBinary());

    public virtual void SaveMyDataWithPrefix(KRTISaveable saveable, string keyPrefix) =>
        ExecuteWithPrefix(keyPrefix, () => saveable.SaveMyData(this));

    public virtual void Dispose()
    {
        DeleteAll();
        GC.SuppressFinalize(this);
    }

    /// <summary>Stores a value in its own type; says whether there was one.</summary>
    public virtual bool SetValue(string key, object? value)
    {
        if (key is null)
            throw new ArgumentException("Can not assign a key of null.", nameof(key));
        if (value is null)
            return false;
        string fullKey = currKeyPrefix + key;
        dictionary[fullKey] = value;
        lastKeyWrittenTo = fullKey;
        return true;
    }

    /// <summary>Removes exactly this key: the current prefix does not count.</summary>
    public virtual void DeleteKey(string key) => dictionary.Remove(key);

    public virtual void DeleteAll() => dictionary.Clear();

    public void AddKeyPrefix(string prefix) => currKeyPrefix += prefix;

    /// <summary>Removes the innermost prefix; any other stays.</summary>
    public void RemoveKeyPrefix(string prefix)
    {
        if (currKeyPrefix.EndsWith(prefix, StringComparison.Ordinal))
            currKeyPrefix = currKeyPrefix[..^prefix.Length];
    }

    public void ExecuteWithPrefix(string prefix, Action action)
    {
        string outer = currKeyPrefix;
        AddKeyPrefix(prefix);
        try
        {
            action();
        }
        finally
        {
            currKeyPrefix = outer;
        }
    }

    [return: NotNullIfNotNull(nameof(defaultValue))]
    private T? Get<T>(string key, T? defaultValue)
    {
        if (!dictionary.TryGetValue(currKeyPrefix + key, out object? value))
            return defaultValue;
        if (value is T typed)
            return typed;
        KRTLogger.LogErrorFormat("Exception while getting key=[{0}]", key);
        throw new InvalidCastException($"The value under \"{currKeyPrefix}{key}\" is a {value.GetType().Name}, not a {typeof(T).Name}.");
    }
}
