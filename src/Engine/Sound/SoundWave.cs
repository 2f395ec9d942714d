/*
 * Holds 16-bit samples in memory and reads them from a WAV file. Read walks the chunks in order,
 * takes channels and rate from "fmt ", skips chunks it has no use for and returns at the first
 * "data" chunk after a format; other input ends in an InvalidDataException.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Felt;

/// <summary>A sound wave: the samples of a sound, with interleaved channels.</summary>
public sealed record SoundWave(short[] Samples, int Channels, int Rate)
{
    /// <summary>
    /// Samples counts both channels: 96000 in stereo at 48000 Hz last 1 s.
    /// </summary>
    public double Length => Samples.Length / (double)Channels / Rate;

    /// <summary>Reads a 16-bit WAV file.</summary>
    public static SoundWave Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || Name(file) != "RIFF" || Name(file[8..]) != "WAVE")
            throw new InvalidDataException("This is no WAV file.");
        int channels = 0, rate = 0;
        for (ReadOnlySpan<byte> rest = file[12..]; rest.Length >= 8;)
        {
            string name = Name(rest);
            long size = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            // A size beyond the end of the file is cut to the bytes that are there.
            ReadOnlySpan<byte> part = rest.Slice(8, (int)Math.Min(size, rest.Length - 8));
            if (name == "fmt " && part.Length >= 16)
            {
                channels = BinaryPrimitives.ReadUInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                if (BinaryPrimitives.ReadUInt16LittleEndian(part[14..]) != 16 || channels is not (1 or 2) || rate is < 4000 or > 200_000)
                    throw new InvalidDataException("Only WAV files of 16 bit with one or two channels are played.");
            }
            else if (name == "data" && channels > 0)
            {
                // Drops an incomplete last frame: 10 bytes in stereo give 10 / 4 * 2 = 4 samples.
                int whole = part.Length / (2 * channels) * channels;
                return new SoundWave(MemoryMarshal.Cast<byte, short>(part)[..whole].ToArray(), channels, rate);
            }
            // Chunks are padded to even length: size 5 advances by 14.
            rest = rest[(int)Math.Min(8 + size + (size & 1), rest.Length)..];
        }
        throw new InvalidDataException("The WAV file has no samples.");

        static string Name(ReadOnlySpan<byte> chunk) => Encoding.ASCII.GetString(chunk[..4]);
    }
}
