/*
 * Deserializes the JSON catalogue of designs into an options object and looks up avatars in it.
 * Load reads the text, converts it with the strict format and the two private converters, and then
 * builds the runtime definitions from the result. Every call to Load returns a new object, so a
 * change to one is not seen in another.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using KRT.Common;

namespace Wendrel;

/// <summary>The game's customization options, read from "content/cards/catalogue.json". To add a design, add an entry there.</summary>
public sealed class WendrelCustomizationOptions : KRTCustomizationOptions
{
    public const int INVALID_AVATAR_ID = -1;

    /// <summary>
    /// An unknown property name makes loading throw, so a misspelled entry shows up at once instead
    /// of being ignored. Comments and trailing commas are accepted.
    /// </summary>
    private static readonly JsonSerializerOptions s_format = new()
    {
        Converters =
        {
            new JsonStringEnumConverter(),
            new ColorReader(),
            new NumbersReader<Vector2>(static n => new(n[0], n[1])),
            new NumbersReader<Rect>(static n => new(n[0], n[1], n[2], n[3])),
        },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        IncludeFields = true,
    };

    /// <summary>The first one is the default.</summary>
    public IReadOnlyList<KRTAvatarDefinition> avatarDefinitions { get; set; } = [];

    /// <summary>Reads the catalogue and creates its runtime definitions.</summary>
    public static WendrelCustomizationOptions Load()
    {
        string text = Content.Load<string>("cards/catalogue") ?? throw new FileNotFoundException("The catalogue of designs is missing.");
        WendrelCustomizationOptions options = JsonSerializer.Deserialize<WendrelCustomizationOptions>(text, s_format)!;
        options.LoadRuntimeDefinitions();
        return options;
    }

    /// <summary>
    /// Returns a new list. The sort is stable, so avatars with equal display orders keep their
    /// catalogue order. The default avatar is the first in the catalogue, not the first here.
    /// </summary>
    public List<KRTAvatarDefinition> GetAvatars() => [.. avatarDefinitions.OrderBy(static avatar => avatar.DisplayOrder)];

    /// <summary>
    /// An unknown id and an inactive avatar both lead to the first catalogue entry, which is
    /// returned even if it is inactive itself. The result is null only when the catalogue has no
    /// avatars.
    /// </summary>
    public KRTAvatarDefinition? GetAvatarForIDorDefault(int id) =>
        avatarDefinitions.FirstOrDefault(avatar => avatar.UniqueId == id) is { IsActive: true } avatar
            ? avatar : avatarDefinitions.Count > 0 ? avatarDefinitions[0] : null;

    private sealed class ColorReader : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Color.Parse(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }

    /// <summary>
    /// Reads a JSON array by position: [2, 5] becomes a vector with 2 and 5. Too few numbers throw,
    /// and extra ones are ignored.
    /// </summary>
    private sealed class NumbersReader<T>(Func<float[], T> make) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            make(JsonSerializer.Deserialize<float[]>(ref reader, options)!);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
