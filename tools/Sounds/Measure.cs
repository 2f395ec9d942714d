/*
 * Measures a rendered sound and names what is wrong with it for its recipe. Peak is taken from the
 * separate channels, loudness from their filtered energy, and the other levels and the spectrum
 * from their mono mix. The limits in the fault check are in the units of the measurements:
 * seconds, dB, Hz or plain sample values.
 */
namespace Wendrel.Tools.Sounds;

/// <summary>The measurements of a rendered sound.</summary>
/// <param name="Length">In seconds.</param>
/// <param name="Peak">The highest sample, in dB.</param>
/// <param name="Loudness">The perceived loudness of the loudest moment, in dB.</param>
/// <param name="Brightness">The spectral centroid, in Hz.</param>
/// <param name="Offset">The DC offset.</param>
/// <param name="Start">Seconds until it can be heard.</param>
/// <param name="Jump">The larger magnitude of the first and the last sample, which is heard as a click unless the sound loops.</param>
internal sealed record Measure(double Length, double Peak, double Loudness, double Brightness, double Offset, double Start, double Jump)
{
    /// <summary>
    /// The sound needs at least one sample, as the first and the last are read.
    /// </summary>
    public static Measure Of(Sound sound)
    {
        var mono = new double[sound.Length];
        double peak = 0, sum = 0;
        for (var i = 0; i < mono.Length; i++)
        {
            mono[i] = (sound.Left[i] + sound.Right[i]) / 2.0;
            sum += mono[i];
            // The mono mix would not do here: opposite samples in the two channels cancel out in
            // it.
            peak = Math.Max(peak, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i])));
        }
        // A thirtieth of the peak is about 29.5 dB below it. In silence nothing exceeds it and the
        // index is -1, but the peak of -120 dB is then reported as a fault.
        var start = Array.FindIndex(mono, sample => Math.Abs(sample) > peak / 30);
        return new Measure(
            (double)sound.Length / Sound.Rate, Decibel(peak), LoudnessOf(sound), BrightnessOf(mono), Math.Abs(sum / mono.Length),
            (double)start / Sound.Rate, Math.Max(Math.Abs(mono[0]), Math.Abs(mono[^1])));
    }

    /// <summary>
    /// Yields each fault that applies, so one sound can have several; none means that it passes.
    /// </summary>
    public IEnumerable<string> Faults(Recipe recipe)
    {
        if (Length is < 0.03 or > 4.5)
            yield return "length";
        if (recipe.Name == "shuffleSound" && Length > 2)
            yield return "holds up the deal";
        if (Peak is > -0.9 or < -26)
            yield return "peak";
        if (Math.Abs(Loudness - recipe.Loudness) > 1.5)
            yield return "squeezed";
        if (Offset > 0.002)
            yield return "offset";
        if (Start > 0.03)
            yield return "starts late";
        // A loop's end runs on into its beginning, so its edges may lie away from zero.
        if (recipe.Loop == 0 && Jump > 0.004)
            yield return "clicks";
        // Only values outside 120 to 4200 get here, so 1000 merely tells the low end from the high
        // one.
        if (Brightness is < 120 or > 4200)
            yield return Brightness < 1000 ? "dull" : "harsh";
    }

    /// <summary>The loudness of the loudest 60 ms. Low frequencies are attenuated, as the ear does.</summary>
    public static double LoudnessOf(Sound sound)
    {
        const int window = Sound.Rate * 60 / 1000;
        var energy = new double[sound.Length];
        foreach (var channel in (float[][])[sound.Left, sound.Right])
        {
            double low = 0;
            for (var i = 0; i < channel.Length; i++)
            {
                low += 0.03 * (channel[i] - low); // about 200 Hz
                // Taking away 60 % of the slow part leaves 40 % of a very low tone, about 8 dB
                // less, while high tones pass almost unchanged.
                var heard = channel[i] - 0.6 * low;
                energy[i] += heard * heard / 2;
            }
        }
        double sum = 0, most = 1e-12;
        for (var i = 0; i < energy.Length; i++)
        {
            // A running sum: the newest sample comes in and the one that left the window goes out,
            // so the window is not added up again at each step.
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            // Divides by the full window even when fewer samples are in it, so a sound shorter
            // than 60 ms counts as if silence filled the rest.
            most = Math.Max(most, sum / window);
        }
        return Decibel(Math.Sqrt(most));
    }

    /// <summary>The spectral centroid, over blocks of 2048 samples.</summary>
    private static double BrightnessOf(double[] samples)
    {
        // Has to be a power of two, because Transform halves and doubles its way through the
        // block.
        const int size = 2048;
        double weight = 0, total = 1e-20;
        var block = new System.Numerics.Complex[size];
        for (var start = 0; start < samples.Length; start += size)
        {
            for (var i = 0; i < size; i++)
            {
                // A Hann window fades the block out at both ends; hard cuts would smear energy
                // over the spectrum and raise the centroid.
                var window = 0.5 - 0.5 * Math.Cos(2 * Math.PI * (i + 0.5) / size);
                block[i] = start + i < samples.Length ? samples[start + i] * window : 0;
            }
            Transform(block);
            // Bin 0 is the DC offset, and the upper half mirrors the lower one for real input. Bin
            // i stands for i * Rate / size Hz.
            for (var i = 1; i < size / 2; i++)
            {
                var energy = block[i].Real * block[i].Real + block[i].Imaginary * block[i].Imaginary;
                weight += energy * i * Sound.Rate / size;
                total += energy;
            }
        }
        // The tiny initial total avoids 0 / 0, so silence gives 0 Hz.
        return weight / total;
    }

    /// <summary>The fast Fourier transform, in place.</summary>
    private static void Transform(System.Numerics.Complex[] values)
    {
        // Sorts the values by their bit-reversed index, with j counting in reversed bits: for 8
        // values, i = 1, 2, 3 gives j = 4, 2, 6. Swapping only when i < j keeps a pair from being
        // swapped back.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (values[i], values[j]) = (values[j], values[i]);
        }
        // Joins neighbouring transforms into ones of twice the length, from 2 up to the whole
        // block; this relies on the order made above.
        for (var length = 2; length <= values.Length; length <<= 1)
        {
            var turn = System.Numerics.Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (var i = 0; i < values.Length; i += length)
            {
                var factor = System.Numerics.Complex.One;
                for (var k = i; k < i + length / 2; k++)
                {
                    var other = values[k + length / 2] * factor;
                    values[k + length / 2] = values[k] - other;
                    values[k] += other;
                    factor *= turn;
                }
            }
        }
    }

    /// <summary>
    /// The floor of 1e-6 turns silence into -120 dB instead of minus infinity.
    /// </summary>
    private static double Decibel(double level) => 20 * Math.Log10(Math.Max(level, 1e-6));
}
