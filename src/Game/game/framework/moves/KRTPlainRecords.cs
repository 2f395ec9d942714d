using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <summary>The JSON options for plain records: fields by name, in order of declaration, and characters as numbers.</summary>
public static class KRTPlainRecords
{
    public static JsonSerializerOptions Options { get; } = new() { IncludeFields = true, Converters = { new CharacterAsNumber() } };

    private sealed class CharacterAsNumber : JsonConverter<char>
    {
        public override char Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? reader.GetString()!.FirstOrDefault() : (char)reader.GetUInt16();

        public override void Write(Utf8JsonWriter writer, char value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }
}
