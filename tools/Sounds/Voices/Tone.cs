/*
 * Builds a note from a sine, two overtones and filtered noise, under one envelope.
 */
namespace Wendrel.Tools.Sounds.Voices;

/// <summary>The tone voice: a sustained, breathy note like a wooden flute, for swells and glides.</summary>
internal sealed class Tone : IVoice
{
    public float[] Play(Layer layer, double frequency, Random random)
    {
        var envelope = new Envelope(layer, 0.04, 0.05, 0.3);
        var samples = new float[(int)(envelope.Length * Sound.Rate)];
        var (from, to) = layer.Glide("bend", 0);
        var bright = layer["hit", 0.3];
        var breath = new Band(frequency * 2, 1);
        var phase = 0.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (double)i / Sound.Rate;
            // In semitones, with a vibrato of 0.08 at 5 Hz on top of the glide.
            var bend = from + (to - from) * i / samples.Length + 0.08 * Math.Sin(2 * Math.PI * 5 * time);
            // Summed step by step, because frequency times time would make the wave jump as the
            // pitch moves. A bend of 12 doubles the step.
            phase += frequency * Math.Pow(2, bend / 12) / Sound.Rate;
            var angle = 2 * Math.PI * phase;
            var wave = Math.Sin(angle) + bright * 0.5 * Math.Sin(2 * angle) + bright * bright * 0.5 * Math.Sin(3 * angle);
            samples[i] = (float)((wave * 0.8 + breath.Next(random.NextDouble() * 2 - 1) * 0.15) * envelope.At(time));
        }
        return samples;
    }
}
