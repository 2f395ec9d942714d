/*
 * Looks up, filters, cleans and prints dictionaries. The lookup and the key filter accept a null
 * dictionary, while the other methods need a real one. Filtering builds a new dictionary, whereas
 * setting entries and removing nulls change the one passed in.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace KRT.Extensions;

public static class DictionaryExtensions
{
    /// <summary>
    /// The default stands in only for a missing key or dictionary; a key stored with a null value
    /// returns that null.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static TValue? GetValueOrDefault<TKey, TValue>(
        this Dictionary<TKey, TValue>? dictionary, TKey key, TValue? defaultValue = default) where TKey : notnull =>
        dictionary is not null && dictionary.TryGetValue(key, out TValue? value) ? value : defaultValue;

    /// <summary>Sets the entry, new or not.</summary>
    public static void SafeAdd<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key, TValue value) where TKey : notnull =>
        dictionary[key] = value;

    /// <summary>Returns a copy with only the allowed keys, in their order. The keys must be distinct.</summary>
    [return: NotNullIfNotNull(nameof(dictionary))]
    public static Dictionary<TKey, TValue>? DictionaryWithAllowedKeys<TKey, TValue>(
        this Dictionary<TKey, TValue>? dictionary, IEnumerable<TKey>? allowedKeys) where TKey : notnull
    {
        if (dictionary is null)
            return null;
        var allowed = new Dictionary<TKey, TValue>();
        // Null allowed keys count as none, so the result is empty rather than null.
        foreach (TKey key in allowedKeys ?? [])
        {
            if (dictionary.TryGetValue(key, out TValue? value))
                allowed.Add(key, value);
        }
        return allowed;
    }

    /// <summary>
    /// Has no effect when the value type cannot be null.
    /// </summary>
    public static void RemoveNullValues<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : notnull
    {
        // The list is completed before the first removal, so the lazy query is not still reading
        // the dictionary while it changes.
        foreach (TKey key in dictionary.Where(static entry => entry.Value is null).Select(static entry => entry.Key).ToList())
            dictionary.Remove(key);
    }

    /// <summary>
    /// Entries a=1 and b=null give "dictionary: (a=1) (b=null)".
    /// </summary>
    public static string ToDetailedString<TKey, TValue>(this Dictionary<TKey, TValue> dictionary) where TKey : notnull
    {
        var text = new StringBuilder("dictionary:");
        foreach ((TKey key, TValue value) in dictionary)
            text.Append(" (").Append(key).Append('=').Append(value is null ? "null" : value.ToString()).Append(')');
        return text.ToString();
    }
}
