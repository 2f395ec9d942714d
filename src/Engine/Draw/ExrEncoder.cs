/*
 * Turns a bitmap into the bytes of an EXR file, built up in memory. Encode writes the header, then
 * a table of row offsets, then the rows, and the table is right only if it starts exactly where
 * the header ends. Within a row the channels follow one another instead of alternating by pixel,
 * so a row's colors are fetched once and Sample picks one channel from them in each pass.
 */
using System.Text;

namespace Felt;

/// <summary>Writes an EXR file in its simplest form: uncompressed rows of half floats, in linear light with premultiplied alpha.</summary>
internal static class ExrEncoder
{
    private const int Magic = 20000630, Version = 2, HalfPixels = 1;

    // The format requires channels in alphabetical order.
    private const string Channels = "ABGR";

    public static byte[] Encode(Bitmap picture)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        WriteHeader(writer, picture.Width, picture.Height);

        // Each row begins with its number and its length, and a table holds the rows' offsets.
        int rowBytes = picture.Width * Channels.Length * sizeof(ushort);
        // The offsets are known before any row is written because uncompressed rows are equally
        // long. At width 2 a row has 2 * 4 * 2 = 16 bytes of samples and takes 24 with its two
        // leading ints.
        long firstRow = stream.Position + picture.Height * sizeof(long);
        for (long row = 0; row < picture.Height; row++)
            writer.Write(firstRow + row * (2 * sizeof(int) + rowBytes));

        var colors = new Color[picture.Width];
        for (int row = 0; row < picture.Height; row++)
        {
            writer.Write(row);
            writer.Write(rowBytes);
            // The file's row 0 is the top one, so it takes the bitmap's last row.
            for (int x = 0; x < colors.Length; x++)
                colors[x] = picture[x, picture.Height - 1 - row];
            foreach (char channel in Channels)
            {
                foreach (Color color in colors)
                    writer.Write((Half)Sample(color, channel));
            }
        }
        return stream.ToArray();
    }

    private static void WriteHeader(BinaryWriter writer, int width, int height)
    {
        writer.Write(Magic);
        writer.Write(Version);

        // A channel is its name, its pixel type, four unused bytes and its sampling steps in x and y.
        Attribute("channels", "chlist", Channels.Length * 18 + 1);
        // Each channel takes 18 bytes: a letter, its closing zero and four ints. With one byte to
        // end the list, that gives the announced 4 * 18 + 1 = 73.
        foreach (char channel in Channels)
        {
            Text(channel.ToString());
            Numbers(HalfPixels, 0, 1, 1);
        }
        Text("");

        Attribute("compression", "compression", 1);
        writer.Write((byte)0);
        Attribute("dataWindow", "box2i", 16);
        // The box names its last pixel, not its size: a width of 4 gives 0 to 3.
        Numbers(0, 0, width - 1, height - 1);
        Attribute("displayWindow", "box2i", 16);
        Numbers(0, 0, width - 1, height - 1);
        Attribute("lineOrder", "lineOrder", 1);
        writer.Write((byte)0);
        Attribute("pixelAspectRatio", "float", 4);
        writer.Write(1f);
        Attribute("screenWindowCenter", "v2f", 8);
        writer.Write(0f);
        writer.Write(0f);
        Attribute("screenWindowWidth", "float", 4);
        writer.Write(1f);
        Text("");

        // The byte count must equal what the caller writes next, or readers lose their place.
        void Attribute(string name, string type, int bytes)
        {
            Text(name);
            Text(type);
            writer.Write(bytes);
        }

        void Text(string text) => writer.Write(Encoding.ASCII.GetBytes(text + '\0'));

        void Numbers(params ReadOnlySpan<int> numbers)
        {
            foreach (int number in numbers)
                writer.Write(number);
        }
    }

    /// <summary>
    /// Colors are made linear before alpha multiplies them; alpha is no sRGB value and passes
    /// unchanged.
    /// </summary>
    private static float Sample(Color color, char channel) => channel switch
    {
        'R' => ToLinear(color.R) * color.A,
        'G' => ToLinear(color.G) * color.A,
        'B' => ToLinear(color.B) * color.A,
        _ => color.A,
    };

    /// <summary>
    /// The sRGB curve is straight near black and a power above that: 0.5 becomes about 0.21.
    /// </summary>
    private static float ToLinear(float srgb) => srgb <= 0.04045f ? srgb / 12.92f : MathF.Pow((srgb + 0.055f) / 1.055f, 2.4f);
}
