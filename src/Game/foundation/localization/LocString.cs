using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Localization;

/// <summary>A reference to a localized text. Content stores it as a name such as "KRT.DONE" or as the key's ID.</summary>
[JsonConverter(typeof(Converter))]
public sealed class LocString
{
    private static readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> s_ids = InitializeIds();

    public LocString(LocKey.KRT key) => KRTKey = key;

    public LocString(LocKey.Game key) => GameKey = key;

    /// <summary>Creates the reference from a stored ID. An unknown ID gives an invalid reference.</summary>
    public LocString(int serializedLocId)
    {
        KRTKey = IdAsKRTKey(serializedLocId);
        GameKey = IdAsGameKey(serializedLocId);
    }

    public LocKey.KRT KRTKey { get; }

    public LocKey.Game GameKey { get; }

    public bool IsValid => KRTKey != LocKey.KRT.INVALID_KEY || GameKey != LocKey.Game.INVALID_KEY;

    public string Get() => KRTKey != 0 ? KRTLocalization.GetTranslatedValue(KRTKey) : KRTLocalization.GetTranslatedValue(GameKey);

    public string Get(params object?[] args) => string.Format(CultureInfo.CurrentCulture, Get(), args);

    public string GetEnglish() => KRTKey != 0 ? KRTLocalization.GetEnglishString(KRTKey) : KRTLocalization.GetEnglishString(GameKey);

    public string GetEnglish(params object?[] args) => string.Format(CultureInfo.CurrentCulture, GetEnglish(), args);

    /// <summary>Parses a full key name such as "Game.APPTITLE".</summary>
    public static LocString Parse(string name) =>
        TryParse(name, out LocString? text) ? text : throw new FormatException($"There is no text '{name}'.");

    public static bool TryParse(string name, [NotNullWhen(true)] out LocString? text)
    {
        text = TryGetId(name, out int id) ? new LocString(id) : null;
        return text is not null;
    }

    internal static bool TryGetId(ReadOnlySpan<char> name, out int id) => s_ids.TryGetValue(name, out id);

    public static LocKey.KRT IdAsKRTKey(int id) => Enum.IsDefined((LocKey.KRT)id) ? (LocKey.KRT)id : LocKey.KRT.INVALID_KEY;

    public static LocKey.Game IdAsGameKey(int id) => Enum.IsDefined((LocKey.Game)id) ? (LocKey.Game)id : LocKey.Game.INVALID_KEY;

    /// <summary>The key's full name, such as "KRT.DONE", or the ID's digits if it is unknown.</summary>
    public static string GetKeyName(int id) =>
        Enum.GetName((LocKey.KRT)id) is { } krt ? "KRT." + krt
        : Enum.GetName((LocKey.Game)id) is { } game ? "Game." + game
        : id.ToString(CultureInfo.InvariantCulture);

    /// <summary>The full name of a key of one type. Logs an error and returns an empty string if the ID is not of that type.</summary>
    public static string GetKeyName(int id, LocKey.Type type)
    {
        switch (type)
        {
            case LocKey.Type.KRT when Enum.GetName((LocKey.KRT)id) is { } krt:
                return "KRT." + krt;
            case LocKey.Type.Game when Enum.GetName((LocKey.Game)id) is { } game:
                return "Game." + game;
            default:
                Log.Error($"Error getting LocKey name for key {id} of type {type}");
                return "";
        }
    }

    public static List<int> GetKRTEnumVals() => [.. Enum.GetValues<LocKey.KRT>().Select(static key => (int)key)];

    /// <summary>Whether stored ids and the framework's keys differ, for tools that check data.</summary>
    public static bool AreKRTEnumsDifferent(IEnumerable<int> ids) => !GetKRTEnumVals().ToHashSet().SetEquals(ids);

    public override string ToString() => GetKeyName(KRTKey != 0 ? (int)KRTKey : (int)GameKey);

    private static Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> InitializeIds()
    {
        var ids = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (LocKey.KRT key in Enum.GetValues<LocKey.KRT>().Where(static key => key != 0))
            ids.Add("KRT." + Enum.GetName(key), (int)key);
        foreach (LocKey.Game key in Enum.GetValues<LocKey.Game>().Where(static key => key != 0))
            ids.Add("Game." + Enum.GetName(key), (int)key);
        return ids.GetAlternateLookup<ReadOnlySpan<char>>();
    }

    private sealed class Converter : JsonConverter<LocString>
    {
        public override LocString Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? new LocString(reader.GetInt32()) : Parse(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, LocString value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}
