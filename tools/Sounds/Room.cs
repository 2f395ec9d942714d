/*
 * Adds reverb to a sound in place. Add feeds a fresh room sample by sample; Next reads the oldest
 * value of each delay line, mixes the four and writes the result into the same slot, to be heard
 * one line length later.
 */
namespace Wendrel.Tools.Sounds;

/// <summary>The reverb of a small room: four delay lines that feed each other, low-pass filtered on each reflection.</summary>
internal sealed class Room
{
    private const double Ring = 0.5;

    /// <summary>
    /// From about 14 to 32 ms. The lengths share no factor, so their echoes seldom coincide.
    /// </summary>
    private readonly float[][] _delays = [.. new[] { 601, 839, 1063, 1399 }.Select(length => new float[length])];
    private readonly double[] _dull = new double[4];
    private int _time;

    /// <summary>The length of the reverb tail in seconds.</summary>
    public const double Tail = 0.45;

    public static void Add(Sound sound, double level)
    {
        if (level <= 0)
            return;
        var room = new Room();
        for (var i = 0; i < sound.Length; i++)
        {
            var (left, right) = room.Next(sound.Left[i], sound.Right[i]);
            sound.Left[i] += (float)(left * level);
            sound.Right[i] += (float)(right * level);
        }
    }

    private (double Left, double Right) Next(double left, double right)
    {
        Span<double> heard = stackalloc double[4];
        var sum = 0.0;
        for (var i = 0; i < 4; i++)
        {
            heard[i] = _delays[i][_time % _delays[i].Length];
            sum += heard[i];
        }
        for (var i = 0; i < 4; i++)
        {
            var delay = _delays[i];
            // Subtracting half the sum spreads each echo over the lines and keeps the energy. The
            // power gives lines of any length the same decay of 60 dB in Ring seconds: 601 samples
            // keep 0.83 per pass, 1399 keep 0.65.
            var back = (heard[i] - sum / 2) * Math.Pow(0.001, delay.Length / (Ring * Sound.Rate));
            _dull[i] += 0.45 * (back + (i % 2 == 0 ? left : right) - _dull[i]);
            delay[_time % delay.Length] = (float)_dull[i];
        }
        _time++;
        return (heard[0] + heard[2], heard[1] + heard[3]);
    }
}
