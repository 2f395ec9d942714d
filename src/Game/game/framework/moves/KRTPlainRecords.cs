using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>How plain records become JSON: fields by their names, in order of declaration, characters as numbers.</summary>
public static class KRTPlainRecords
{
    public static JsonSerializerOptions Options { get; } = new() { IncludeFields = true, Converters = { new CharacterAsNumber() } };

    private sealed class CharacterAsNumber : JsonConverter<char>
    {
        public override char Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? reader.GetString() is { Length: > 0 } text ? text[0] : '\0' : (char)reader.GetUInt16();

        public override void Write(Utf8JsonWriter writer, char value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }
}
