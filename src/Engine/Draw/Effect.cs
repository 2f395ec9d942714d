using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Felt;

/// <summary>A number, or any between two: in effect files written as 5 or as [3, 8].</summary>
[JsonConverter(typeof(RangeReader))]
public readonly record struct FloatRange(float Low, float High)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public float Pick() => Low + (High - Low) * Engine.Random.NextSingle();

    private sealed class RangeReader : JsonConverter<FloatRange>
    {
        public override FloatRange Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number)
                return reader.GetSingle();
            float[]? pair = JsonSerializer.Deserialize<float[]>(ref reader, options);
            return pair is [var low, var high] ? new FloatRange(low, high) : throw new JsonException("A range is a number or [low, high].");
        }

        public override void Write(Utf8JsonWriter writer, FloatRange value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }
}

/// <summary>
/// How the particles of an <see cref="Emitter"/> look and move: a JSON file in "content/effects". Lengths are units of the
/// emitter's object, times are seconds, angles are degrees with 0 to the right and 90 upwards.
/// </summary>
public sealed record Effect
{
    private static readonly JsonSerializerOptions s_format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters =
        {
            new JsonTextConverter<Curve>(Curve.Parse),
            new JsonTextConverter<ColorCurve>(ColorCurve.Parse),
            new JsonTextConverter<Color>(Felt.Color.Parse),
        },
    };

    /// <summary>A picture below "content/art"; particles without one are plain squares.</summary>
    public string? Sprite { get; init; }

    /// <summary>How many appear at once when it plays.</summary>
    public FloatRange Burst { get; init; }

    /// <summary>How many appear in each second while it plays.</summary>
    public float Rate { get; init; }

    /// <summary>How long it plays; 0 goes on until it is stopped.</summary>
    public float Duration { get; init; }

    public FloatRange Life { get; init; } = 1;

    public FloatRange Speed { get; init; }

    /// <summary>The direction of flight.</summary>
    public FloatRange Angle { get; init; } = new(0, 360);

    /// <summary>The turn of the picture at the start, and how fast it changes.</summary>
    public FloatRange Turn { get; init; }

    public FloatRange Spin { get; init; }

    /// <summary>Upwards speed won in each second; negative numbers fall.</summary>
    public float Gravity { get; init; }

    /// <summary>The part of its speed that a particle loses in a second, roughly.</summary>
    public float Drag { get; init; }

    /// <summary>Particles appear anywhere within this distance.</summary>
    public float Radius { get; init; }

    /// <summary>The height of the picture.</summary>
    public FloatRange Size { get; init; } = 20;

    /// <summary>A factor for the size, over the life from 0 to 1.</summary>
    public Curve? Grow { get; init; }

    /// <summary>Over the life from 0 to 1.</summary>
    public ColorCurve? Color { get; init; }

    /// <summary>Each particle takes one of these colours.</summary>
    public IReadOnlyList<Color> Tints { get; init; } = [];

    /// <summary>Whether particles stay behind when the object moves.</summary>
    public bool Trail { get; init; }

    /// <exception cref="FormatException">The text is no effect.</exception>
    public static Effect Parse(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Effect>(json, s_format)!;
        }
        catch (JsonException e)
        {
            throw new FormatException(string.Create(CultureInfo.InvariantCulture, $"The effect cannot be read: {e.Message}"), e);
        }
    }
}
