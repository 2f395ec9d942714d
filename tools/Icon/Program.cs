using SkiaSharp;
using Svg.Skia;

if (args is not [var source, var target])
{
    Console.WriteLine("""
        Renders a square drawing as a Windows icon.

          Icon DRAWING.svg OUT.ico
        """);
    return 2;
}

using var svg = new SKSvg();
SKPicture drawing = svg.Load(source) ?? throw new InvalidDataException($"{source} is no SVG drawing.");

// The sizes that Windows asks for at its common display scales.
int[] sizes = [16, 20, 24, 32, 40, 48, 64, 256];
byte[][] images = [.. sizes.Select(size => RenderPng(drawing, size))];

// An icon file is a header, a directory entry for each image, and then the images.
const int HeaderLength = 6, EntryLength = 16;
using var file = new BinaryWriter(File.Create(target));
file.Write((ushort)0); // reserved
file.Write((ushort)1); // an icon, not a cursor
file.Write((ushort)sizes.Length);
int offset = HeaderLength + EntryLength * sizes.Length;
foreach ((int size, byte[] image) in sizes.Zip(images))
{
    byte side = (byte)(size % 256); // 0 stands for 256
    file.Write([side, side, 0, 0]); // width, height, no palette, reserved
    file.Write((ushort)1); // color planes
    file.Write((ushort)32); // bits per pixel
    file.Write(image.Length);
    file.Write(offset);
    offset += image.Length;
}
foreach (byte[] image in images)
    file.Write(image);
return 0;

static byte[] RenderPng(SKPicture drawing, int size)
{
    using var bitmap = new SKBitmap(size, size);
    using var canvas = new SKCanvas(bitmap);
    canvas.Clear(SKColors.Transparent);
    canvas.Scale(size / drawing.CullRect.Width);
    canvas.DrawPicture(drawing);
    using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
    return png.ToArray();
}
