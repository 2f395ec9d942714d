using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace KRT.Common;

/// <summary>In-memory storage: one flat dictionary of strings, numbers, booleans and dates under prefixed keys.</summary>
public class KRTDictionaryStorage : KRTIStorageReader, KRTIStorageWriter, IDisposable
{
    private readonly List<char> currKeyPrefix = [];
    private Dictionary<string, object> dictionary = new(StringComparer.Ordinal), _earlier = new(StringComparer.Ordinal);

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

    public virtual bool HasKey(string key) => TryFind(dictionary, key, out _, out _);

    public virtual void LoadMyDataWithPrefix(KRTISaveable saveable, string keyPrefix) =>
        WithPrefix(keyPrefix, saveable, static (saveable, storage) => saveable.LoadMyData(storage));

    public virtual void SetBool(string key, bool value) => SetValue(key, value);

    public virtual void SetFloat(string key, float value) => SetValue(key, value);

    public virtual void SetInt(string key, int value) => SetValue(key, value);

    public virtual void SetUInt(string key, uint value) => SetValue(key, value);

    public virtual void SetLong(string key, long value) => SetValue(key, value);

    public virtual void SetULong(string key, ulong value) => SetValue(key, value);

    public virtual void SetString(string key, string? value) => SetValue(key, value);

    public virtual void SetDateTime(string key, DateTime value) => SetLong(key, value.ToBinary());

    public virtual void SaveMyDataWithPrefix(KRTISaveable saveable, string keyPrefix) =>
        WithPrefix(keyPrefix, saveable, static (saveable, storage) => saveable.SaveMyData(storage));

    public virtual void Dispose()
    {
        DeleteAll();
        GC.SuppressFinalize(this);
    }

    /// <summary>Stores a value with its own type. Returns false, storing nothing, if the value is null.</summary>
    public virtual bool SetValue(string key, object? value)
    {
        if (key is null)
            throw new ArgumentException("Can not assign a key of null.", nameof(key));
        if (value is null)
            return false;
        if (!TryFind(_earlier, key, out string? fullKey, out object? earlier))
            fullKey = string.Concat(CollectionsMarshal.AsSpan(currKeyPrefix), key);
        // Reuses the earlier boxed value, which has survived collections already; a new box would have to be moved by the next one.
        dictionary[fullKey] = value.Equals(earlier) ? earlier : value;
        lastKeyWrittenTo = fullKey;
        return true;
    }

    /// <summary>Removes a full key; the current prefix is not applied.</summary>
    public virtual void DeleteKey(string key) => dictionary.Remove(key);

    public virtual void DeleteAll()
    {
        dictionary.Clear();
        _earlier.Clear();
    }

    /// <summary>
    /// Empties the storage before it is refilled with similar data. The earlier entries are kept, to reuse their key strings and for <see
    /// cref="RestoreMissingEntries"/>.
    /// </summary>
    public virtual void BeginAnew()
    {
        (dictionary, _earlier) = (_earlier, dictionary);
        dictionary.Clear();
    }

    /// <summary>Adds the entries from before <see cref="BeginAnew"/> that have not been set since.</summary>
    public void RestoreMissingEntries()
    {
        foreach (var (key, value) in _earlier)
            dictionary.TryAdd(key, value);
    }

    public void AddKeyPrefix(string prefix) => currKeyPrefix.AddRange(prefix.AsSpan());

    /// <summary>Removes the prefix if it is the innermost one; otherwise does nothing.</summary>
    public void RemoveKeyPrefix(string prefix)
    {
        if (CollectionsMarshal.AsSpan(currKeyPrefix).EndsWith(prefix.AsSpan()))
            CollectionsMarshal.SetCount(currKeyPrefix, currKeyPrefix.Count - prefix.Length);
    }

    public void ExecuteWithPrefix(string prefix, Action action) => WithPrefix(prefix, action, static (action, _) => action());

    private void WithPrefix<T>(string prefix, T subject, Action<T, KRTDictionaryStorage> action)
    {
        int outerLength = currKeyPrefix.Count;
        AddKeyPrefix(prefix);
        try
        {
            action(subject, this);
        }
        finally
        {
            CollectionsMarshal.SetCount(currKeyPrefix, outerLength);
        }
    }

    // Looks up the prefixed key without allocating a string.
    private bool TryFind(
        Dictionary<string, object> entries, string key, [NotNullWhen(true)] out string? fullKey, [NotNullWhen(true)] out object? value)
    {
        int prefixLength = currKeyPrefix.Count;
        AddKeyPrefix(key);
        bool found = entries.GetAlternateLookup<ReadOnlySpan<char>>()
            .TryGetValue(CollectionsMarshal.AsSpan(currKeyPrefix), out fullKey, out value);
        CollectionsMarshal.SetCount(currKeyPrefix, prefixLength);
        return found;
    }

    [return: NotNullIfNotNull(nameof(defaultValue))]
    private T? Get<T>(string key, T? defaultValue)
    {
        if (!TryFind(dictionary, key, out string? fullKey, out object? value))
            return defaultValue;
        if (value is T typed)
            return typed;
        KRTLogger.LogErrorFormat("Exception while getting key=[{0}]", key);
        throw new InvalidCastException($"The value under \"{fullKey}\" is a {value.GetType().Name}, not a {typeof(T).Name}.");
    }
}
