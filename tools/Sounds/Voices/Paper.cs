namespace Wendrel.Tools.Sounds.Voices;

/// <summary>
/// The paper voice, for sliding cards and air: noise in a band that may glide. With "grain" it consists of that many impulses per second,
/// like a rough edge drawn over cloth.
/// </summary>
internal sealed class Paper : IVoice
{
    public float[] Play(Layer layer, double frequency, Random random)
    {
        var envelope = new Envelope(layer, 0.004, 0, 0.08);
        var samples = new float[(int)(envelope.Length * Sound.Rate)];
        var (from, to) = layer.Glide("band", 2000);
        var grain = layer["grain", 0];
        var filter = new Band(from, layer["width", 1.5]);
        // Narrow and sparse noise is quieter: bring all of it to about the same level.
        var level = 1.6 * Math.Sqrt(8000 / Math.Max(400, Math.Sqrt(from * to))) * (grain > 0 ? Math.Sqrt(Sound.Rate / grain) * 0.6 : 1);

        for (var i = 0; i < samples.Length; i++)
        {
            filter.Frequency = from * Math.Pow(to / from, Math.Min(1, (double)i / samples.Length));
            var noise = grain > 0 && random.NextDouble() > grain / Sound.Rate ? 0 : random.NextDouble() * 2 - 1;
            samples[i] = (float)(filter.Next(noise) * envelope.At((double)i / Sound.Rate) * level);
        }
        return samples;
    }
}
