/*
 * Keeps the preferences in memory and moves them to and from one JSON file. Load fills the shared
 * State; the setters and deleters change it and mark it as changed, and Save writes the whole file
 * only when that mark is set. A file that cannot be read yields empty preferences, and its content
 * is put aside just before the first overwrite.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Felt;

/// <summary>The preferences: integers and strings by key, kept in "preferences.json". Saved on request and at a normal exit.</summary>
public static class Preferences
{
    private sealed class State
    {
        /// <summary>
        /// A value is an int, a string or an ArrayBufferWriter of UTF-8 bytes; Save casts anything
        /// that is neither of the other two to string, so a new kind needs a branch there. Ordinal
        /// sorting keeps the file's order the same on every machine.
        /// </summary>
        public readonly SortedDictionary<string, object> Values = new(StringComparer.Ordinal);
        public readonly ArrayBufferWriter<byte> Json = new();
        public bool Changed;
        /// <summary>
        /// Set only by Load and kept after saving, so WereDamaged gives the same answer for the
        /// whole run.
        /// </summary>
        public DamagedFile? Damaged;
    }

    private const string FileName = "preferences.json";

    // The strict encoder would escape every "+" of a long Base64 string; this file is never embedded in HTML.
    private static readonly JsonWriterOptions s_style = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly Static<State> s_state = new(Load);

    /// <summary>Whether this run could not load the file and began with empty preferences.</summary>
    public static bool WereDamaged => Now.Damaged is not null;

    /// <summary>When the file was last written, in UTC.</summary>
    public static DateTime Written => Files.Written(FileName);

    private static State Now => s_state.Value!;

    public static bool Has(string key) => Now.Values.ContainsKey(key);

    /// <summary>
    /// The fallback also stands in for a key that holds a string; nothing is converted.
    /// </summary>
    public static int Get(string key, int fallback = 0) => Now.Values.GetValueOrDefault(key) is int value ? value : fallback;

    public static string Get(string key, string fallback) => Now.Values.GetValueOrDefault(key) switch
    {
        string text => text,
        ArrayBufferWriter<byte> utf8 => Encoding.UTF8.GetString(utf8.WrittenSpan),
        _ => fallback,
    };

    public static void Set(string key, int value) => Put(key, value);

    public static void Set(string key, string value) => Put(key, value);

    /// <summary>For a long string that changes often: it is copied into the previous value's buffer.</summary>
    public static void Set(string key, ReadOnlySpan<byte> utf8)
    {
        State state = Now;
        // A missing key or a value of another kind, such as the plain string that Load stores,
        // gets a new buffer and counts as a change even if the text is equal. Only an existing
        // buffer is compared.
        if (state.Values.GetValueOrDefault(key) is not ArrayBufferWriter<byte> kept)
            state.Values[key] = kept = new ArrayBufferWriter<byte>();
        else if (kept.WrittenSpan.SequenceEqual(utf8))
            return;
        kept.ResetWrittenCount();
        kept.Write(utf8);
        state.Changed = true;
    }

    /// <summary>
    /// The operator always runs Remove and can only set the mark, so deleting an unknown key does
    /// not wipe out an earlier unsaved change.
    /// </summary>
    public static void Delete(string key) => Now.Changed |= Now.Values.Remove(key);

    public static void DeleteAll()
    {
        // The count has to be read before Clear, or the change would go unnoticed.
        Now.Changed |= Now.Values.Count > 0;
        Now.Values.Clear();
    }

    /// <summary>Writes the file if anything has changed; throws when that fails.</summary>
    public static void Save()
    {
        State state = Now;
        if (!state.Changed || !Engine.IsRunning)
            return;
        // Must precede the write below, which replaces the damaged file.
        state.Damaged?.PutAside();
        state.Json.ResetWrittenCount();
        // The block ends before the buffer is read because disposing the writer flushes its last
        // bytes into it.
        using (var writer = new Utf8JsonWriter(state.Json, s_style))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in state.Values)
            {
                if (value is int number)
                    writer.WriteNumber(key, number);
                else if (value is ArrayBufferWriter<byte> utf8)
                    writer.WriteString(key, utf8.WrittenSpan);
                else
                    writer.WriteString(key, (string)value);
            }
            writer.WriteEndObject();
        }
        Files.Write(FileName, state.Json.WrittenSpan);
        // Reached only when the write succeeded; after an exception the mark stays and the next
        // Save tries again.
        state.Changed = false;
    }

    private static void Put(string key, object value)
    {
        State state = Now;
        if (state.Values.TryGetValue(key, out object? old) && old.Equals(value))
            return;
        state.Values[key] = value;
        state.Changed = true;
    }

    private static State Load()
    {
        var state = new State();
        if (!Files.IsOpen || !Files.Exists(FileName))
            return state;
        // Declared outside the try so that the handler can pass on the bytes; it is still null
        // when reading itself failed.
        byte[]? content = null;
        try
        {
            content = Files.Read(FileName);
            using JsonDocument document = JsonDocument.Parse(content);
            foreach (JsonProperty entry in document.RootElement.EnumerateObject())
            {
                // Other values, such as true, 1.5 or 3000000000, are skipped. A root that is no
                // object throws InvalidOperationException and counts as damage.
                if (entry.Value.ValueKind == JsonValueKind.String)
                    state.Values[entry.Name] = entry.Value.GetString()!;
                else if (entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out int number))
                    state.Values[entry.Name] = number;
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences cannot be read and start anew; the file is put aside before it is overwritten. {e.Message}");
            // Entries taken in before the failure go too, so the result is never half a file.
            state.Values.Clear();
            state.Damaged = new DamagedFile(FileName, content);
        }
        return state;
    }
}
