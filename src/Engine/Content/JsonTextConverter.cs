using System.Text.Json;
using System.Text.Json.Serialization;

namespace Felt;

/// <summary>A JSON converter for values that are authored as strings, such as a color or the name of other content.</summary>
public sealed class JsonTextConverter<T>(Func<string, T> parse) : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        parse(reader.GetString() ?? "");

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
}
