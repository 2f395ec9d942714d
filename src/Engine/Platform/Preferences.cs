using System.Text.Json;
using System.Text.Json.Nodes;

namespace Felt;

/// <summary>
/// A few whole numbers and texts that outlive the program, for what must be known before anything else is read.
/// They reach the disk with <see cref="Save"/> and when the program ends normally.
/// </summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    private sealed class State
    {
        public JsonObject Values = [];
        public bool Changed;
    }

    private static readonly Static<State> s_state = new(Load);

    public static bool Has(string key) => s_state.Value!.Values.ContainsKey(key);

    public static int Get(string key, int fallback) =>
        s_state.Value!.Values[key] is JsonValue value && value.TryGetValue(out int number) ? number : fallback;

    public static string Get(string key, string fallback) =>
        s_state.Value!.Values[key] is JsonValue value && value.TryGetValue(out string? text) ? text : fallback;

    public static void Set(string key, int value)
    {
        if (Has(key) && Get(key, ~value) == value)
            return;
        s_state.Value!.Values[key] = value;
        s_state.Value.Changed = true;
    }

    public static void Set(string key, string value)
    {
        if (Has(key) && Get(key, "") == value && value.Length > 0)
            return;
        s_state.Value!.Values[key] = value;
        s_state.Value.Changed = true;
    }

    public static void Delete(string key) => s_state.Value!.Changed |= s_state.Value.Values.Remove(key);

    /// <summary>Writes what has changed. A failure is logged; the next save tries again.</summary>
    public static void Save()
    {
        State state = s_state.Value!;
        if (!state.Changed || !Engine.IsRunning)
            return;
        try
        {
            Engine.Surroundings.Files.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(state.Values));
            state.Changed = false;
        }
        catch (IOException e)
        {
            Log.Exception(e, FileName);
        }
    }

    private static State Load()
    {
        var state = new State();
        if (!Engine.IsRunning || !Engine.Surroundings.Files.Exists(FileName))
            return state;
        try
        {
            state.Values = JsonNode.Parse(Engine.Surroundings.Files.Read(FileName)) as JsonObject ?? [];
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            Log.Exception(e, FileName);
        }
        return state;
    }
}
