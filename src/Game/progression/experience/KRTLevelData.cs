using System.Text.Json;
using System.Text.Json.Serialization;

namespace KRT.Common;

/// <param name="experiencePointThreshold">The experience needed to reach this level from the previous one.</param>
[JsonConverter(typeof(AsNumber))]
public readonly record struct KRTLevelData(uint experiencePointThreshold)
{
    // Serialized as a bare number, so that authored tables stay readable.
    private sealed class AsNumber : JsonConverter<KRTLevelData>
    {
        public override KRTLevelData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => new(reader.GetUInt32());

        public override void Write(Utf8JsonWriter writer, KRTLevelData value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value.experiencePointThreshold);
    }
}
