/*
 * Turns JSON text into plain .NET values behind typed lookups, and loads XML documents. Parsing
 * copies the whole JSON tree into nested dictionaries, lists and simple values. The typed lookups
 * all rest on TryGetValue, which tests the stored runtime type and converts nothing, so they
 * depend on the exact types that Read produces. Failed lookups end in Fail, which either throws or
 * hands back the default.
 */
using System.Globalization;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;

namespace KRT.Common;

public static partial class KRTUtil
{
    /// <summary>Returns null unless the text is a JSON object.</summary>
    public static JSonObjectDictionary? DeserializeJSonStringToDictionary(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            using JsonDocument document = JsonDocument.Parse(text);
            // Read copies everything now, because the elements cannot be used once the document is
            // disposed.
            object? root = JSonObjectDictionary.Read(document.RootElement);
            return root is Dictionary<string, object?> all ? new JSonObjectDictionary(all) : null;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            // A lone surrogate passes the parser and throws only when its string is read.
            return null;
        }
    }

    /// <summary>Parses XML without resolving external entities; throws if it is malformed.</summary>
    public static XDocument LoadDocumentFromXmlString(string text)
    {
        // Entities declared inside the text are still expanded, but more than 100,000 characters
        // from them makes the reader throw.
        var settings = new XmlReaderSettings
        {
            DtdProcessing = DtdProcessing.Parse,
            XmlResolver = null,
            MaxCharactersFromEntities = 100_000,
        };
        using XmlReader reader = XmlReader.Create(new StringReader(text), settings);
        return XDocument.Load(reader);
    }

    /// <summary>
    /// A JSON object with typed lookups. For a missing key or a wrong type, a lookup returns the default or, with throwOnError, throws an
    /// exception that names the key. Numbers with a decimal point are doubles, all others longs.
    /// </summary>
    public sealed class JSonObjectDictionary(Dictionary<string, object?>? objectDictionary)
    {
        /// <summary>
        /// A null dictionary acts as an empty one, which is how TryGetObjectDictionary represents a
        /// missing object.
        /// </summary>
        public IReadOnlyCollection<string> GetKeys() => objectDictionary?.Keys ?? (IReadOnlyCollection<string>)[];

        public IReadOnlyCollection<object?> GetValues() => objectDictionary?.Values ?? (IReadOnlyCollection<object?>)[];

        public T? TryGetValue<T>(string? key, bool throwOnError, T? defaultValue = default)
        {
            if (string.IsNullOrEmpty(key))
                return Fail(throwOnError, "Null or empty key used", defaultValue);
            if (objectDictionary is null || !objectDictionary.TryGetValue(key, out object? value))
                return Fail(throwOnError, $"Key '{key}' is not in dictionary", defaultValue);
            // A JSON null never passes this test, so it counts as a wrong type. Nor is a number
            // converted: 5 is stored as a long, so asking for an int or a double fails.
            return value is T found
                ? found
                : Fail(
                    throwOnError, $"Dictionary value for '{key}' is of type '{value?.GetType().Name}', not of type '{typeof(T).Name}'",
                    defaultValue);
        }

        /// <summary>
        /// Reads the stored long and keeps its low 32 bits, so 4294967297 gives 1. A value written
        /// as 3.0 is a double and counts as a wrong type.
        /// </summary>
        public int TryGetInt(string? key, bool throwOnError, int defaultValue = 0) =>
            unchecked((int)TryGetValue<long>(key, throwOnError, defaultValue));

        public bool TryGetBool(string? key, bool throwOnError, bool defaultValue = false) => TryGetValue(key, throwOnError, defaultValue);

        public string? TryGetString(string? key, bool throwOnError, string? defaultValue = null) =>
            TryGetValue(key, throwOnError, defaultValue);

        public object? TryGetObject(string? key, bool throwOnError, object? defaultValue = null) =>
            TryGetValue(key, throwOnError, defaultValue);

        /// <summary>A missing object gives an empty dictionary.</summary>
        public JSonObjectDictionary TryGetObjectDictionary(string? key, bool throwOnError) =>
            new(TryGetValue<Dictionary<string, object?>>(key, throwOnError));

        /// <summary>Parses a date such as "12/31/2026".</summary>
        public DateTime TryGetDate(string? key, bool throwOnError, DateTime defaultValue = default)
        {
            string? text = TryGetValue<string>(key, throwOnError, defaultValue.ToString("d", CultureInfo.CurrentCulture));
            if (string.IsNullOrEmpty(text))
                return Fail(throwOnError, $"Date string for '{key}' is empty or null", defaultValue);
            DateTime date = DateFromMonthDayYearString(text);
            // The parser reports failure as the minimum date, so a stored 1/1/0001 is treated as
            // malformed too.
            if (date == DateTime.MinValue)
                return Fail(throwOnError, $"Date string not in correct format for key '{key}'", defaultValue);
            return date;
        }

        /// <summary>An empty list counts as missing.</summary>
        public List<T>? TryGetList<T>(string? key, bool throwOnError, List<T>? defaultValue = null)
        {
            // No default is passed here, so a missing key and an empty list both arrive at this
            // Fail. With throwOnError, a missing key has already thrown its own message inside
            // TryGetValue.
            if (TryGetValue<List<object?>>(key, throwOnError) is not { Count: > 0 } all)
                return Fail(throwOnError, $"List for '{key}' is empty or null", defaultValue);
            // OfType drops nulls and items of other types, and the count then reveals the loss.
            // One bad item rejects the whole list: [1, 2.5] read as longs keeps 1 of 2 items and
            // fails.
            List<T> typed = [.. all.OfType<T>()];
            if (typed.Count != all.Count)
                return Fail(throwOnError, $"List for '{key}' has an item of an incorrect type", defaultValue);
            return typed;
        }

        /// <summary>
        /// Asks for longs, since that is how whole numbers are stored, then narrows each as
        /// TryGetInt does. The default is copied, so the caller's list is not shared and the result
        /// is never null.
        /// </summary>
        public List<int> TryGetListOfInt(string? key, bool throwOnError, List<int>? defaultValue = null) =>
            TryGetList<long>(key, throwOnError)?.ConvertAll(static value => unchecked((int)value)) ?? [.. defaultValue ?? []];

        public List<JSonObjectDictionary> TryGetListOfDictionary(string? key, bool throwOnError) =>
            TryGetList<Dictionary<string, object?>>(key, throwOnError)?.ConvertAll(static value => new JSonObjectDictionary(value)) ?? [];

        /// <summary>
        /// Calls itself for nested values. Arrays must become List&lt;object?&gt; and objects
        /// Dictionary&lt;string, object?&gt;, because the lookups test for exactly these types. A
        /// decimal point decides the number type: 12 is a long, 12.0 a double. A number without a
        /// point that does not fit a long, such as 9223372036854775808, becomes 0.
        /// </summary>
        internal static object? Read(JsonElement value) => value.ValueKind switch
        {
            JsonValueKind.Object => ReadMembers(value),
            JsonValueKind.Array => value.EnumerateArray().Select(Read).ToList(),
            JsonValueKind.String => value.GetString(),
            JsonValueKind.Number when value.GetRawText().Contains('.', StringComparison.Ordinal) => value.GetDouble(),
            JsonValueKind.Number => value.TryGetInt64(out long number) ? number : 0L,
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            _ => null,
        };

        // If a key is repeated, its last value wins.
        private static Dictionary<string, object?> ReadMembers(JsonElement value)
        {
            // Keys are compared with case, so "id" and "ID" are separate members.
            var members = new Dictionary<string, object?>();
            foreach (JsonProperty member in value.EnumerateObject())
                members[member.Name] = Read(member.Value);
            return members;
        }

        /// <summary>
        /// Returns the default itself, not a copy, so a list passed as the default to TryGetList
        /// comes back as the same instance.
        /// </summary>
        private static T Fail<T>(bool throwOnError, string message, T defaultValue) =>
            throwOnError ? throw new InvalidDataException(message) : defaultValue;
    }
}
