/*
 * Holds a stereo signal and the steps that build it up: mixing in mono voices, scaling, cutting
 * and saving. Samples may leave the range of -1 to 1 while voices add up, as nothing here limits
 * them before Quantize does so on saving. Both channels have the same length at all times, so
 * Length can rely on the left one.
 */
using System.Buffers.Binary;

namespace Wendrel.Tools.Sounds;

/// <summary>Two channels of samples between -1 and 1.</summary>
internal sealed class Sound(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; private set; } = new float[length];

    public float[] Right { get; private set; } = new float[length];

    public int Length => Left.Length;

    /// <summary>
    /// A length beyond the present one throws, so callers pass the minimum of both.
    /// </summary>
    public void Cut(int length)
    {
        Left = Left[..length];
        Right = Right[..length];
    }

    public void Scale(double factor)
    {
        for (var i = 0; i < Length; i++)
        {
            Left[i] *= (float)factor;
            Right[i] *= (float)factor;
        }
    }

    /// <summary>Mixes in a mono voice, panned between left (-1) and right (1).</summary>
    public void Mix(float[] voice, int start, double level, double pan)
    {
        // Keeps the power equal across the pan: at level 1 the squares of both gains add up to 2.
        // Pan 0 gives 1 and 1, pan -1 gives 1.41 and 0.
        var left = (float)(level * Math.Cos((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        var right = (float)(level * Math.Sin((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        // What runs past the end is dropped. The start must not be negative.
        for (var i = 0; i < voice.Length && start + i < Length; i++)
        {
            Left[start + i] += voice[i] * left;
            Right[start + i] += voice[i] * right;
        }
    }

    /// <summary>Writes a 16-bit WAV file.</summary>
    public void Save(string file)
    {
        const int header = 44;
        var bytes = new byte[header + Length * 4];
        var span = bytes.AsSpan();
        "RIFF"u8.CopyTo(span);
        // Counts only the bytes after this field.
        BinaryPrimitives.WriteInt32LittleEndian(span[4..], bytes.Length - 8);
        "WAVEfmt "u8.CopyTo(span[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(span[16..], 16);
        // Stands for uncompressed PCM.
        BinaryPrimitives.WriteInt16LittleEndian(span[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(span[22..], 2);
        BinaryPrimitives.WriteInt32LittleEndian(span[24..], Rate);
        BinaryPrimitives.WriteInt32LittleEndian(span[28..], Rate * 4);
        BinaryPrimitives.WriteInt16LittleEndian(span[32..], 4);
        BinaryPrimitives.WriteInt16LittleEndian(span[34..], 16);
        "data"u8.CopyTo(span[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(span[40..], Length * 4);
        for (var i = 0; i < Length; i++)
        {
            BinaryPrimitives.WriteInt16LittleEndian(span[(header + i * 4)..], Quantize(Left[i]));
            BinaryPrimitives.WriteInt16LittleEndian(span[(header + i * 4 + 2)..], Quantize(Right[i]));
        }
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>
    /// Without the clamp a loud sample could wrap round to the other sign: 1.2 becomes 39320,
    /// beyond the 32767 that a short holds.
    /// </summary>
    private static short Quantize(float sample) => (short)Math.Clamp(MathF.Round(sample * 32767), short.MinValue, short.MaxValue);
}
