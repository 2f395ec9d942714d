/*
 * Reads fixed-size values from a BinaryReader, checking through Has that enough bytes remain
 * before each read. A value that does not fit is not read in part: with 3 bytes left,
 * ReadInt32Safe returns the default and the position stays put.
 */
namespace KRT.Common;

/// <summary>Reads binary values, returning the default if the stream ends early.</summary>
public static class StreamExtensions
{
    public static byte ReadByteSafe(this BinaryReader reader, byte defaultValue) => Has(reader, 1) ? reader.ReadByte() : defaultValue;

    public static int ReadInt32Safe(this BinaryReader reader, int defaultValue) => Has(reader, 4) ? reader.ReadInt32() : defaultValue;

    public static uint ReadUInt32Safe(this BinaryReader reader, uint defaultValue) => Has(reader, 4) ? reader.ReadUInt32() : defaultValue;

    public static float ReadSingleSafe(this BinaryReader reader, float defaultValue) => Has(reader, 4) ? reader.ReadSingle() : defaultValue;

    public static double ReadDoubleSafe(this BinaryReader reader, double defaultValue) =>
        Has(reader, 8) ? reader.ReadDouble() : defaultValue;

    public static bool ReadBooleanSafe(this BinaryReader reader, bool defaultValue) => Has(reader, 1) ? reader.ReadBoolean() : defaultValue;

    /// <summary>Returns each byte widened to a uint.</summary>
    public static uint[] ReadBytesSafe(this BinaryReader reader, int count, byte defaultValue)
    {
        // Always yields count entries: with count 4 and 2 bytes left, the last two hold the
        // default. A negative count throws here.
        var bytes = new uint[count];
        for (int i = 0; i < count; i++)
            bytes[i] = reader.ReadByteSafe(defaultValue);
        return bytes;
    }

    /// <summary>
    /// Needs a seekable stream, since Length and Position throw on others.
    /// </summary>
    private static bool Has(BinaryReader reader, int count) => reader.BaseStream.Length - reader.BaseStream.Position >= count;
}
