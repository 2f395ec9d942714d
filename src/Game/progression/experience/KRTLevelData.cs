using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <param name="experiencePointThreshold">What has to be gathered within the level before to reach this one.</param>
[JsonConverter(typeof(AsNumber))]
public readonly record struct KRTLevelData(uint experiencePointThreshold)
{
    // Authored tables stay readable as rows of bare numbers.
    private sealed class AsNumber : JsonConverter<KRTLevelData>
    {
        public override KRTLevelData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => new(reader.GetUInt32());

        public override void Write(Utf8JsonWriter writer, KRTLevelData value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value.experiencePointThreshold);
    }
}
