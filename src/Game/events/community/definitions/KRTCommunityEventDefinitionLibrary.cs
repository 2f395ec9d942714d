/*
 * Builds the table of community events from built-in assets and from ids given by ad params, and
 * keeps their state in the save. LoadMyData reads the saved id list first, then the built-in
 * events, then the events named by that list, so a listed event replaces a built-in one with the
 * same id. HandleAdParamsAndReturnNewEvents later applies the current ad params to the same table
 * and remembers their id text, which SaveMyData writes so that the next load can rebuild those
 * events.
 */
using System.Text.Json;
using KRT.Ads;
using KRT.Common;

namespace KRT.TimedEvents.CommunityEvents;

/// <summary>All community event definitions: the built-in ones and those added by ad params.</summary>
public sealed class KRTCommunityEventDefinitionLibrary(Func<IEnumerable<KRTCommunityEventDefinitionSO>> eventDefinitionDataAssets)
    : KRTISaveable
{
    private const string EVENT_IDS_KEY = "CommunityEvent_DynamicKeys";

    /// <summary>
    /// Raw JSON text of the id list, taken from the save or from the last ad params that held a
    /// usable id. Empty means that there is no list.
    /// </summary>
    private string lastAdParamsDynamicKeys = "";

    /// <summary>Keyed by event id.</summary>
    public Dictionary<string, KRTCommunityEventDefinition> eventDefinitions { get; } = new(StringComparer.Ordinal);

    public void LoadMyData(KRTIStorageReader reader)
    {
        lastAdParamsDynamicKeys = reader.GetString(EVENT_IDS_KEY, "");
        eventDefinitions.Clear();
        LoadEventDefinitionsFromDataAssets(reader);
        LoadEventDefinitionsFromStringArray(reader);
    }

    public void SaveMyData(KRTIStorageWriter writer)
    {
        // Without a list the key is not written, and LoadMyData falls back to the empty string for
        // a missing key.
        if (lastAdParamsDynamicKeys.Length > 0)
            writer.SetString(EVENT_IDS_KEY, lastAdParamsDynamicKeys);
        foreach (KRTCommunityEventDefinition definition in eventDefinitions.Values)
            writer.SaveMyDataWithPrefix(definition, definition.GetSaveLoadPrefix());
    }

    /// <summary>Reads the definitions from the current ad params and returns those that are new.</summary>
    public List<KRTCommunityEventDefinition> HandleAdParamsAndReturnNewEvents()
    {
        var added = new List<KRTCommunityEventDefinition>();
        string text = KRTAdManager.instance.GetAdParamString(EVENT_IDS_KEY, "");
        List<string> ids = ReadIds(
            text, lastAdParamsDynamicKeys,
            "Failure to deserialize ID Array string to array, ad params has been set up incorrectly- Exception: {0} \nArray String: {1}");
        // Without a usable id, the table and the remembered list stay as they are, so events known
        // from earlier ad params are kept.
        if (ids.Count == 0)
            return added;
        foreach (string id in ids)
        {
            var blank = new KRTCommunityEventDefinition { eventId = id };
            // An id that yields no definition is skipped, but it stays in the text remembered
            // below, so the next load tries it again.
            if (blank.AttemptToGetAdParamsUpdatedDefinition(updateVariants: true, useAdParams: true) is not { } definition)
                continue;
            // This test must come before the assignment below, which makes the id known. A known
            // id gets its new definition but is not returned, and an id listed twice is returned
            // once.
            if (!eventDefinitions.ContainsKey(id))
                added.Add(definition);
            eventDefinitions[id] = definition;
        }
        lastAdParamsDynamicKeys = text;
        return added;
    }

    /// <summary>Each load asks for fresh assets, because loading and ad params modify their definitions.</summary>
    public void LoadEventDefinitionsFromDataAssets(KRTIStorageReader reader)
    {
        foreach (KRTCommunityEventDefinitionSO asset in eventDefinitionDataAssets())
        {
            KRTCommunityEventDefinition definition = asset.GetDefinition();
            reader.LoadMyDataWithPrefix(definition, definition.GetSaveLoadPrefix());
            // Validity is tested after the saved state is loaded, so saved values count towards
            // it.
            if (definition.IsValid())
            {
                // A null update keeps the definition as loaded, whereas in
                // LoadEventDefinitionsFromStringArray a null update drops the event.
                eventDefinitions[definition.eventId] =
                    definition.AttemptToGetAdParamsUpdatedDefinition(updateVariants: false, useAdParams: false) ?? definition;
            }
        }
    }

    public void LoadEventDefinitionsFromStringArray(KRTIStorageReader reader)
    {
        List<string> ids = ReadIds(
            lastAdParamsDynamicKeys, lastAdParamsDynamicKeys,
            "Failure to deserialize ID Array string to array, possibly due to save data corruption- Exception: {0} \nArray String: {1}");
        foreach (string id in ids)
        {
            var definition = new KRTCommunityEventDefinition { eventId = id };
            reader.LoadMyDataWithPrefix(definition, definition.GetSaveLoadPrefix());
            if (definition.AttemptToGetAdParamsUpdatedDefinition(updateVariants: true, useAdParams: false) is { } updated)
                eventDefinitions[id] = updated;
        }
    }

    /// <summary>
    /// Returns the non-empty strings of a JSON array: ["a", 5, "", "b"] gives a and b, because the
    /// number is mapped to "" and filtered out. Malformed JSON is logged and gives an empty list;
    /// valid JSON that is not an array gives one without a log entry.
    /// </summary>
    private static List<string> ReadIds(string text, string reported, string fault)
    {
        if (text.Length == 0)
            return [];
        try
        {
            using JsonDocument list = JsonDocument.Parse(text);
            if (list.RootElement.ValueKind != JsonValueKind.Array)
                return [];
            // The spread fills the list before the document is disposed; a lazy query would read
            // its elements too late.
            return [.. list.RootElement.EnumerateArray()
                .Select(static id => id.ValueKind == JsonValueKind.String ? id.GetString()! : "")
                .Where(static id => id.Length > 0)];
        }
        catch (JsonException e)
        {
            KRTLogger.LogErrorFormat(fault, e.Message, reported);
            return [];
        }
    }
}
