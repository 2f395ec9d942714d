/*
 * Builds the weekly events data from a JSON text, a goal file and a line-based text of objectives.
 * Load reads the JSON in two steps, because weeks and the list of goals without auto-complete
 * refer to themes and goals by name: themes and goals come first, then a second set of options
 * resolves the names against them. ReadObjectives sorts the other text into three lists. Missing
 * texts and unknown names throw instead of giving partial data.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using KRT.Assets;
using KRT.Goals;
using KRT.WeeklyEvents;

namespace Wendrel;

/// <summary>Reads the weekly events from "content/weekly" and their goals from "content/goals/weekly.xml".</summary>
public static class WendrelWeeklyEvents
{
    public static KRTWeeklyEventsData Load()
    {
        using JsonDocument file = JsonDocument.Parse(
            Read("weekly/weeks"), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
        var format = new JsonSerializerOptions
        {
            Converters =
            {
                new JsonTextConverter<Color>(Color.Parse),
                new JsonTextConverter<KRTStringBackedTextureAsset>(KRTStringBackedTextureAsset.Parse),
            },
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
            IncludeFields = true,
        };
        KRTEventMapTheme[] themes = file.RootElement.GetProperty("themes").Deserialize<KRTEventMapTheme[]>(format)!;
        List<KRTGoal> goals = [.. KRTGoalReader.Read<WendrelGoal>("goals/weekly")];
        // The copy keeps the earlier converters, and this initializer adds to them. The theme
        // lookup cannot be in the first options, because the themes themselves are read there as
        // full objects.
        format = new JsonSerializerOptions(format)
        {
            Converters = { new JsonTextConverter<KRTEventMapTheme>(FindTheme), new JsonTextConverter<KRTGoal>(FindGoal) },
        };
        return new KRTWeeklyEventsData
        {
            eventDefinitions = file.RootElement.GetProperty("weeks").Deserialize<List<KRTWeeklyEventDefinition>>(format)!,
            objectiveGoalsLibrary = goals,
            objectiveGoalsWithoutAutoComplete =
                file.RootElement.GetProperty("goalsWithoutAutoComplete").Deserialize<List<KRTGoal>>(format)!,
            allEventObjectives = ReadObjectives(Read("weekly/tasks")),
        };

        KRTEventMapTheme FindTheme(string name) =>
            Array.Find(themes, theme => theme.name == name) ?? throw new JsonException($"There is no theme '{name}'.");

        // Returns the library's own instance, so a goal without auto-complete is the same object
        // as in objectiveGoalsLibrary.
        KRTGoal FindGoal(string name) => goals.Find(goal => goal.name == name) ?? throw new JsonException($"There is no goal '{name}'.");
    }

    // Each list starts with its name in brackets. An objective is one line: deal number, goal id and an optional stat value.
    private static KRTWeeklyEventsObjectives ReadObjectives(string text)
    {
        var tasks = new KRTWeeklyEventsObjectives();
        List<KRTDealObjective> list = tasks.allDealObjectives;
        // Trimming also removes a carriage return, and blank lines are dropped, so line[0] exists
        // below.
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line[0] == '#')
                continue;
            if (line[0] == '[')
            {
                list = line switch
                {
                    "[first]" => tasks.tutorialDealObjectives,
                    "[easy]" => tasks.easyDealObjectives,
                    "[regular]" => tasks.allDealObjectives,
                    _ => throw new FormatException($"There is no list {line}."),
                };
                continue;
            }
            // "812 7 60" gives deal 812, goal 7 and stat value 60, while "812 7" gives -1, which
            // keeps the goal's own target. Exactly one space separates the numbers, since a second
            // would leave an empty part that int.Parse rejects.
            int[] numbers = [.. line.Split(' ').Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
            list.Add(new KRTDealObjective(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : -1));
        }
        return tasks;
    }

    private static string Read(string path) => Content.Load<string>(path) ?? throw new FileNotFoundException($"{path} is missing.");
}
