/*
 * Loads the deal rules and the events from one JSON file into two libraries. The rules are read
 * first, because an event names its rules and a converter looks them up in the finished rule
 * library.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using KRT.SpecialEvents;

namespace Wendrel;

/// <summary>Reads the special events (journeys, to the player) and their deal rules from "content/travel/journeys.json".</summary>
public sealed class WendrelSpecialEventsContent
{
    public required KRTSpecialEventRulesLibrary Rules { get; init; }

    public required KRTSpecialEventsLibrary Events { get; init; }

    public static WendrelSpecialEventsContent Load()
    {
        using JsonDocument file = JsonDocument.Parse(
            Content.Load<string>("travel/journeys") ?? throw new FileNotFoundException("The journeys are missing."),
            new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        // Enums are written by name in the file, and a property that the types do not know throws
        // instead of being ignored, so a misspelt key shows up on loading.
        var format = new JsonSerializerOptions
        {
            Converters = { new JsonStringEnumConverter(), new JsonTextConverter<Color>(Color.Parse) },
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
            IncludeFields = true,
        };
        var rules = new KRTSpecialEventRulesLibrary(
            [.. Read<SpecialEventRuleLayout>("layoutRules"), .. Read<SpecialEventRuleFaceUp>("faceUpRules")]);
        // Options cannot be changed once used, so a copy is made; the initializer adds the rule
        // converter to the copied ones. Read captures the variable, not its value, and so uses the
        // new options from here on.
        format = new JsonSerializerOptions(format)
        {
            Converters =
            {
                new JsonTextConverter<KRTSpecialEventRuleBase>(
                    name => rules.GetRuleWithName(name) ?? throw new JsonException($"There is no rule '{name}'.")),
            },
        };
        var events = new KRTSpecialEventsLibrary(Read<KRTSpecialEventDefinition>("events"));
        return new WendrelSpecialEventsContent { Rules = rules, Events = events };

        T[] Read<T>(string list) => file.RootElement.GetProperty(list).Deserialize<T[]>(format)!;
    }
}
