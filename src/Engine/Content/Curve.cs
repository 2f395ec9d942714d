using System.Globalization;

namespace Felt;

/// <summary>One key of a <see cref="Curve"/>, with its incoming and outgoing slopes.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A curve: a value over time, given by keys sorted by time. Outside the keys it holds the first or last value.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params ReadOnlySpan<CurveKey> keys) => _keys = keys.ToArray();

    public int Count => _keys.Length;

    public ReadOnlySpan<CurveKey> Keys => _keys;

    /// <summary>The time of the last key.</summary>
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    public float At(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        int next = 1;
        while (next < _keys.Length && _keys[next].Time <= time)
            next++;
        if (next == _keys.Length)
            return _keys[^1].Value;
        ref readonly CurveKey a = ref _keys[next - 1], b = ref _keys[next];
        // An infinite slope means a step.
        if (!float.IsFinite(a.Out) || !float.IsFinite(b.In))
            return a.Value;
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }

    /// <summary>
    /// Parses keys written as "time:value" and separated by spaces. The curve is smooth without overshoot unless the text begins with
    /// "line" or "step"; "time:value:in:out" sets a key's slopes.
    /// </summary>
    public static Curve Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        bool line = words is ["line", ..], step = words is ["step", ..];
        var keys = new CurveKey[words.Length - (line || step ? 1 : 0)];
        var free = new bool[keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            string[] parts = words[words.Length - keys.Length + i].Split(':');
            if (parts.Length is not (2 or 4))
                throw new FormatException($"'{text}' is no curve: keys are time:value or time:value:in:out.");
            free[i] = parts.Length == 2;
            keys[i] = free[i] ? new CurveKey(Number(parts[0]), Number(parts[1]))
                : new CurveKey(Number(parts[0]), Number(parts[1]), Number(parts[2]), Number(parts[3]));
            if (i > 0 && keys[i].Time <= keys[i - 1].Time)
                throw new FormatException($"'{text}' is no curve: its times must grow.");
        }
        for (int i = 0; i < keys.Length; i++)
        {
            if (!free[i])
                continue;
            float before = i > 0 ? Slope(keys[i - 1], keys[i]) : 0, after = i < keys.Length - 1 ? Slope(keys[i], keys[i + 1]) : 0;
            // The harmonic mean keeps each segment between the values of its keys; at a turning point the slope is zero.
            float smooth = before * after <= 0 ? 0 : 2 * before * after / (before + after);
            keys[i] = step ? keys[i] with { In = float.PositiveInfinity, Out = float.PositiveInfinity }
                : line ? keys[i] with { In = before, Out = after }
                : keys[i] with { In = smooth, Out = smooth };
        }
        return new Curve(keys);

        static float Slope(CurveKey a, CurveKey b) => (b.Value - a.Value) / (b.Time - a.Time);
        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
    }
}
