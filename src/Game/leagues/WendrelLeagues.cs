using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using KRT.Assets;
using VMC;
using VMC.Leagues;

namespace Wendrel;

/// <summary>
/// Loads the leagues configuration from "content/leagues". Leagues are dormant in this game. To enable them, derive its game manager from
/// <see cref="VMCGameManager"/> and its UI manager from <see cref="VMCUIManager"/>, and add bots to the game logic.
/// </summary>
public static class WendrelLeagues
{
    private static readonly JsonSerializerOptions s_format = new()
    {
        Converters =
        {
            new JsonTextConverter<Sprite>(Picture),
            new JsonTextConverter<KRTStringBackedTextureAsset>(KRTStringBackedTextureAsset.Parse),
        },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        IncludeFields = true,
    };

    public static VMCLeaguesConfiguration Load()
    {
        VMCLeaguesConfiguration leagues = Read<VMCLeaguesConfiguration>("leagues/leagues");
        leagues.participantDefinitions = ReadBots(Text("leagues/bots"));
        return leagues;
    }

    public static VMCLocStringConfiguration LoadTexts() => Read<VMCLocStringConfiguration>("leagues/texts");

    // One bot per line: the id used in saves, the avatar, the name.
    private static List<VMCLeaguesParticipantDefinition> ReadBots(string text)
    {
        var bots = new List<VMCLeaguesParticipantDefinition>();
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line[0] == '#')
                continue;
            if (line.Split(' ', 3) is not [var id, var avatar, var name])
                throw new FormatException($"'{line}' is no bot: it needs a number, a picture and a name.");
            bots.Add(new VMCLeaguesParticipantDefinition
            {
                uniqueId = int.Parse(id, CultureInfo.InvariantCulture), name = name, avatar = Picture("pictures/avatar-" + avatar),
            });
        }
        return bots;
    }

    private static T Read<T>(string path) => JsonSerializer.Deserialize<T>(Text(path), s_format)!;

    private static string Text(string path) => Content.Load<string>(path) ?? throw new FileNotFoundException($"{path} is missing.");

    private static Sprite Picture(string name) =>
        Content.Load<Sprite>("art/" + name) ?? throw new FileNotFoundException($"There is no picture '{name}'.");
}
