using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Felt;

/// <summary>A fixed number, or a range to pick a random one from. Effect files write it as 5 or as [3, 8].</summary>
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
/// A particle effect: how the particles of an <see cref="Emitter"/> look and move, read from a JSON file in "content/effects". Lengths are
/// in units of the emitter's object, times in seconds, angles in degrees with 0 to the right and 90 upwards.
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

    /// <summary>The path of a sprite below "content/art"; when null, particles are plain squares.</summary>
    public string? Sprite { get; init; }

    /// <summary>The number of particles emitted at once when playing starts.</summary>
    public FloatRange Burst { get; init; }

    /// <summary>Particles emitted per second while playing.</summary>
    public float Rate { get; init; }

    /// <summary>How long particles are emitted; 0 continues until the emitter is stopped.</summary>
    public float Duration { get; init; }

    public FloatRange Life { get; init; } = 1;

    public FloatRange Speed { get; init; }

    /// <summary>The direction of flight.</summary>
    public FloatRange Angle { get; init; } = new(0, 360);

    /// <summary>The sprite's initial rotation; <see cref="Spin"/> is its change per second.</summary>
    public FloatRange Turn { get; init; }

    public FloatRange Spin { get; init; }

    /// <summary>The upward acceleration; negative values make particles fall.</summary>
    public float Gravity { get; init; }

    /// <summary>Roughly the fraction of its speed that a particle loses per second.</summary>
    public float Drag { get; init; }

    /// <summary>Particles start at a random point within this distance of the emitter.</summary>
    public float Radius { get; init; }

    /// <summary>The sprite's height.</summary>
    public FloatRange Size { get; init; } = 20;

    /// <summary>A size factor over the particle's lifetime, from 0 to 1.</summary>
    public Curve? Grow { get; init; }

    /// <summary>The color over the particle's lifetime, from 0 to 1.</summary>
    public ColorCurve? Color { get; init; }

    /// <summary>Each particle is tinted with a random one of these colors.</summary>
    public IReadOnlyList<Color> Tints { get; init; } = [];

    /// <summary>Whether particles stay behind when the object moves.</summary>
    public bool Trail { get; init; }

    /// <exception cref="FormatException">The text is not a valid effect.</exception>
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
