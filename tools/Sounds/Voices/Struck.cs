namespace Wendrel.Tools.Sounds.Voices;

/// <summary>
/// A struck voice: a body that rings after a stroke, with a timbre defined by its partials. "hit" is the hardness of the mallet: a soft one
/// barely excites the upper partials.
/// </summary>
internal sealed class Struck(double ring, double hit, double click, params (double Ratio, double Level, double Ring)[] partials) : IVoice
{
    /// <summary>A marimba bar over its resonator: a warm, sustained note.</summary>
    public static readonly Struck Bar = new(0.9, 0.5, 0.25, (1, 1, 1), (1.003, 0.35, 0.8), (3.97, 0.5, 0.22), (9.6, 0.3, 0.08));

    /// <summary>A small hollow block: ticks, taps and knocks.</summary>
    public static readonly Struck Block = new(
        0.07, 0.6, 0.5, (1, 1, 1), (1.52, 0.55, 0.8), (2.31, 0.5, 0.6), (3.44, 0.35, 0.4), (4.9, 0.2, 0.3));

    /// <summary>The table under the cloth: a dull thud.</summary>
    public static readonly Struck Table = new(0.12, 0.3, 0.1, (1, 1, 1), (1.41, 0.7, 0.8), (1.98, 0.45, 0.6), (2.73, 0.3, 0.45));

    /// <summary>A thin metal tine on a wooden box: the bright note of rewards.</summary>
    public static readonly Struck Tine = new(1.4, 0.5, 0.15, (1, 1, 1), (2.004, 0.22, 0.7), (5.42, 0.3, 0.16), (10.6, 0.16, 0.07));

    public float[] Play(Layer layer, double frequency, Random random)
    {
        var hardness = layer["hit", hit];
        var length = layer["ring", ring];
        var (bendFrom, bendTo) = layer.Glide("bend", 0);
        var samples = new float[(int)((length * 1.1 + 0.01) * Sound.Rate)];

        foreach (var (ratio, level, partialRing) in partials)
        {
            var partial = frequency * ratio * (1 + (random.NextDouble() - 0.5) * (ratio > 1.1 ? 0.012 : 0));
            if (partial > Sound.Rate * 0.4)
                continue;
            // The higher a partial lies above the fundamental, the harder the mallet that it needs.
            var strength = level * Math.Pow(hardness, Math.Log2(ratio) * 0.9);
            var fade = Math.Pow(0.001, 1 / (length * partialRing * Sound.Rate));
            double phase = 0, amplitude = strength;
            for (var i = 0; i < samples.Length && amplitude > 1e-5; i++)
            {
                var bend = bendFrom + (bendTo - bendFrom) * i / samples.Length;
                phase += partial * Math.Pow(2, bend / 12) / Sound.Rate;
                samples[i] += (float)(Math.Sin(2 * Math.PI * phase) * amplitude * Math.Min(1, i / (0.0015 * Sound.Rate)));
                amplitude *= fade;
            }
        }

        AddClick(samples, frequency, click * hardness, random);
        return samples;
    }

    /// <summary>The touch of the mallet itself: a few milliseconds of noise.</summary>
    private static void AddClick(float[] samples, double frequency, double level, Random random)
    {
        var filter = new Band(Math.Clamp(frequency * 3, 900, 3200), 1.5);
        for (var i = 0; i < Math.Min(samples.Length, Sound.Rate / 100); i++)
        {
            var time = (double)i / Sound.Rate;
            var noise = filter.Next(random.NextDouble() * 2 - 1);
            samples[i] += (float)(noise * level * 2 * Math.Min(1, time / 0.0006) * Math.Exp(-time / 0.0016));
        }
    }
}
