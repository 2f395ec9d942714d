/*
 * Passes a band around a centre that may move between samples. Both stages keep their state in the
 * struct, so a copy would run on separately.
 */
namespace Wendrel.Tools.Sounds.Voices;

/// <summary>A band-pass filter of two stages in series, for steep slopes.</summary>
internal struct Band(double frequency, double octaves)
{
    private double _low1, _band1, _low2, _band2;

    /// <summary>May change while it runs.</summary>
    public double Frequency = frequency;

    public double Next(double input)
    {
        var cutoff = 2 * Math.Sin(Math.PI * Math.Clamp(Frequency, 20, Sound.Rate / 6.5) / Sound.Rate);
        var damping = Math.Clamp(octaves * 0.7, 0.05, 1.6);
        return Step(Step(input, ref _low1, ref _band1, cutoff, damping), ref _low2, ref _band2, cutoff, damping);
    }

    private static double Step(double input, ref double low, ref double band, double cutoff, double damping)
    {
        low += cutoff * band;
        var high = input - low - damping * band;
        band += cutoff * high;
        // At the centre the band is about 1 / damping times the input; this evens it out.
        return band * damping;
    }
}
