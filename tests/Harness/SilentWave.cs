/*
 * Builds a WAV file in memory, a 44-byte header and then zeros as 16-bit mono samples, so the
 * requested seconds alone set its size.
 */
namespace Wendrel.Tests;

/// <summary>A sound file in which nothing is heard, for tests of how long sounds last.</summary>
internal static class SilentWave
{
    public static byte[] Of(int seconds)
    {
        const int rate = 8000;
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("RIFF"u8);
        // Counts the bytes after this field: 2 seconds give 32000 of samples and 32036 here.
        writer.Write(36 + seconds * rate * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(seconds * rate * 2);
        writer.Write(new byte[seconds * rate * 2]);
        return stream.ToArray();
    }
}
