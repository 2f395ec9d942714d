using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Felt;

/// <summary>
/// A vector drawing, read from SVG. Reading takes longer than painting, so keep it. Works on any thread.
/// </summary>
public sealed class Drawing
{
    private readonly SKPicture _picture;
    private readonly SKRect _area;

    /// <exception cref="FormatException">The bytes are no SVG.</exception>
    public Drawing(ReadOnlySpan<byte> svg)
    {
        using var stream = new MemoryStream(svg.ToArray());
        using var reader = new SKSvg();
        try
        {
            // The reader takes its picture along when it is disposed, a copy of the recording stays.
            using SKPicture? read = reader.Load(stream);
            using var recorder = new SKPictureRecorder();
            _area = read?.CullRect ?? throw new FormatException("The drawing is empty.");
            recorder.BeginRecording(_area).DrawPicture(read);
            _picture = recorder.EndRecording();
            stream.Position = 0;
            Slice = ReadSlice(stream);
        }
        catch (XmlException e)
        {
            throw new FormatException("The drawing is no SVG.", e);
        }
    }

    /// <summary>In the drawing's own units.</summary>
    public Vector2 Size => new(_area.Width, _area.Height);

    /// <summary>The root's "data-slice", see <see cref="Sprite.Slice"/>.</summary>
    public float Slice { get; }

    /// <summary>Paints it over a whole bitmap of this size.</summary>
    public Bitmap Paint(int width, int height)
    {
        var bitmap = new Bitmap(width, height);
        using var canvas = new SKCanvas(bitmap.Pixels);
        canvas.Scale(width / _area.Width, height / _area.Height);
        canvas.Translate(-_area.Left, -_area.Top);
        canvas.DrawPicture(_picture);
        return bitmap;
    }

    /// <summary>The same at a height, with the drawing's own shape.</summary>
    public Bitmap Paint(int height) => Paint(Math.Max(1, (int)MathF.Round(height * _area.Width / _area.Height)), height);

    private static float ReadSlice(Stream svg)
    {
        using var reader = XmlReader.Create(svg, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        return reader.GetAttribute("data-slice") is { } slice ? XmlConvert.ToSingle(slice) : 0;
    }
}
