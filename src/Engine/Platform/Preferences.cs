using System.Collections.Concurrent;
using System.Text.Json;

namespace Felt;

/// <summary>
/// Whole numbers and texts by key, kept in "preferences.json". Saved on request and at a normal end. The main thread and the
/// <see cref="DiskWorker"/> may use them.
/// </summary>
public static class Preferences
{
    private sealed class State
    {
        public readonly ConcurrentDictionary<string, object> Values = new(StringComparer.Ordinal);
        public volatile bool Changed;
        public DamagedFile? Damaged;
    }

    private const string FileName = "preferences.json";

    private static readonly JsonWriterOptions s_style = new() { Indented = true };

    private static readonly Static<State> s_state = new(Load);

    /// <summary>Whether this run found a file that it could not load, and began with none.</summary>
    public static bool WereDamaged => Now.Damaged is not null;

    /// <summary>When the file was last written, in universal time.</summary>
    public static DateTime Written => Files.Written(FileName);

    private static State Now => s_state.Value!;

    public static bool Has(string key) => Now.Values.ContainsKey(key);

    public static int Get(string key, int fallback = 0) => Now.Values.GetValueOrDefault(key) is int value ? value : fallback;

    public static string Get(string key, string fallback) => Now.Values.GetValueOrDefault(key) as string ?? fallback;

    public static void Set(string key, int value) => Put(key, value);

    public static void Set(string key, string value) => Put(key, value);

    public static void Delete(string key)
    {
        bool wasThere = Now.Values.TryRemove(key, out _);
        if (wasThere)
            Now.Changed = true;
    }

    public static void DeleteAll()
    {
        foreach (string key in Now.Values.Keys)
            Delete(key);
    }

    /// <summary>Writes them when anything changed; throws when that fails.</summary>
    public static void Save()
    {
        // Only one thread at a time writes the file.
        DiskWorker.Wait();
        State state = Now;
        if (!state.Changed || !Engine.IsRunning)
            return;
        state.Damaged?.PutAside();
        // Before the values are read: what the main thread sets meanwhile stays marked for the next time.
        state.Changed = false;
        try
        {
            Write(state);
        }
        catch
        {
            state.Changed = true;
            throw;
        }
    }

    private static void Write(State state)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, s_style))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in state.Values.ToArray().OrderBy(static entry => entry.Key, StringComparer.Ordinal))
            {
                if (value is int number)
                    writer.WriteNumber(key, number);
                else
                    writer.WriteString(key, (string)value);
            }
            writer.WriteEndObject();
        }
        Files.Write(FileName, stream.GetBuffer().AsSpan(0, (int)stream.Length));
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
        if (!Engine.IsRunning || !Files.Exists(FileName))
            return state;
        byte[]? content = null;
        try
        {
            content = Files.Read(FileName);
            using JsonDocument document = JsonDocument.Parse(content);
            foreach (JsonProperty entry in document.RootElement.EnumerateObject())
            {
                if (entry.Value.ValueKind == JsonValueKind.String)
                    state.Values[entry.Name] = entry.Value.GetString()!;
                else if (entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out int number))
                    state.Values[entry.Name] = number;
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences cannot be read and start anew; the file is put aside before it is overwritten. {e.Message}");
            state.Values.Clear();
            state.Damaged = new DamagedFile(FileName, content);
        }
        return state;
    }
}
