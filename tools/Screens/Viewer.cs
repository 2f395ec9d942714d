/*
 * Draws a screen once for each window shape, writes each picture as a PNG and joins them on one
 * sheet. Each picture gets a newly reset engine, a simulated host and an offscreen renderer, while
 * one hidden window serves them all until the viewer is disposed. The simulation runs for a fixed
 * time before the frame is read back, and logged errors pile up in one set across all pictures.
 * The options have to be set at construction, as they shape both the screens and the file names.
 */
namespace Wendrel.Tools.Screens;

/// <summary>The viewer draws screens with their sample data, in typical window sizes.</summary>
internal sealed class Viewer : IDisposable
{
    private sealed record Shape(string Name, int Width, int Height, float Density);

    /// <summary>
    /// Frames is the run before the picture is taken, 40 / 60 or about 0.67 seconds; Gap is the
    /// space in pixels around the pictures on the sheet.
    /// </summary>
    private const int Frames = 40, Gap = 24;

    /// <summary>
    /// The names are what "--only" is compared with, and they become part of the file names.
    /// </summary>
    private static readonly Shape[] s_shapes =
    [
        new("desktop", 1600, 1000, 96), new("desktop-tall", 900, 1400, 96),
        new("tablet", 2048, 1536, 264), new("tablet-tall", 1536, 2048, 264),
        new("phone", 2340, 1080, 420), new("phone-tall", 1080, 2340, 420),
    ];

    private readonly SdlWindow _window = OffscreenRenderer.OpenWindow("Screens");

    /// <summary>The errors that the screens have logged so far.</summary>
    public HashSet<string> Errors { get; } = [];

    public bool Dark { get; init; }

    public string Language { get; init; } = "en";

    /// <summary>Lengthens every text, as other languages do.</summary>
    public bool Long { get; init; }

    public void Draw(string name, string folder, string? only)
    {
        // Keeps variants from overwriting each other: dark, long and German give "-dark-long-de",
        // while plain English adds nothing.
        string ending = (Dark ? "-dark" : "") + (Long ? "-long" : "") + (Language == "en" ? "" : "-" + Language);
        var pictures = new List<Bitmap>();
        foreach (Shape shape in s_shapes)
        {
            if (only is not null && shape.Name != only)
                continue;
            Bitmap picture = Draw(name, shape);
            File.WriteAllBytes(Path.Combine(folder, $"{name}-{shape.Name}{ending}.png"), picture.Encode(PictureFormat.Png));
            pictures.Add(picture);
        }
        using Bitmap sheet = Join(pictures);
        string file = $"{name}{ending}.png";
        File.WriteAllBytes(Path.Combine(folder, file), sheet.Encode(PictureFormat.Png));
        Console.WriteLine(file);
        pictures.ForEach(static p => p.Dispose());
    }

    public void Dispose() => _window.Dispose();

    private Bitmap Draw(string name, Shape shape)
    {
        // Static engine state outlives a picture, so it is reset before each start.
        Engine.Reset();
        var simulation = new Simulation(new StartOptions { Screen = (shape.Width, shape.Height, shape.Density) });
        using var renderer = new OffscreenRenderer(new GlRenderer(_window));
        Engine.Start(new Host
        {
            Window = simulation.Window,
            Renderer = renderer,
            Sound = simulation.Sound,
            Clock = simulation.Clock,
            Files = simulation.Files,
            Platform = simulation.Platform,
            // "Errors" collects the errors in it, without the expected ones.
            Log = TextWriter.Null,
        });
        // The log is hooked up after the start and before the screen is built, so that errors from
        // building it are collected.
        SampleScreens.SetUp(Errors);
        KRT.Localization.KRTLocalization.SetLanguage(Language);
        // Has to precede the lookup of "felt" below, which is read once and stored in the image.
        Theme.Dark = Dark;

        Canvas canvas = Canvas.Create("viewer", 0);
        var cloth = new SceneObject("cloth", canvas.Object);
        cloth.Rect.SetSize(canvas.Rect.Size);
        cloth.Add<Image>().Color = Theme.Color("felt");
        SceneObject screen = OverflowCheck.CreateSample("screens/" + name, canvas);
        simulation.Step();
        if (Long)
            screen.AllBelow<Label>(inactive: true).ForEach(Lengthen);
        simulation.Run(Frames / 60.0);
        // The frame is read before the renderer's disposal at the end of the method deletes its
        // texture.
        return renderer.ReadFrame();
    }

    /// <summary>
    /// Repeats the first 40 % of the text: "New game" has 8 characters, 8 * 0.4 is cut to 3, and
    /// the result is "New game New". Texts without a letter, such as "12:30", stay as they are.
    /// </summary>
    private static void Lengthen(Label label)
    {
        string text = label.Text;
        if (text.Any(char.IsLetter))
            label.Text = text + " " + text[..Math.Min(text.Length, (int)(text.Length * 0.4f))].Trim();
    }

    /// <summary>All windows on one sheet: the wide ones above, the tall ones below.</summary>
    private static Bitmap Join(List<Bitmap> pictures)
    {
        List<Bitmap>[] rows = [[.. pictures.Where(static p => p.Width > p.Height)], [.. pictures.Where(static p => p.Width <= p.Height)]];
        int width = rows.Max(static row => row.Sum(p => ScaledWidth(p) + Gap)) + Gap;
        // Empty rows are left out, as their height is taken from their first picture. With all six
        // shapes this is 520 + 24 + 900 + 24 + 24 = 1492.
        int height = rows.Where(static row => row.Count > 0).Sum(static row => RowHeight(row[0]) + Gap) + Gap;
        var sheet = new Bitmap(width, height);
        sheet.Clear(new Color(0.5f, 0.53f, 0.52f));
        float y = height;
        foreach (List<Bitmap> row in rows.Where(static row => row.Count > 0))
        {
            // y is the lower edge of a row and counts upwards, so the first row lands on top: 1492
            // - 544 = 948, then 948 - 924 = 24.
            y -= RowHeight(row[0]) + Gap;
            float x = Gap;
            foreach (Bitmap picture in row)
            {
                // Scaling comes first, or the offset would shrink too. The cast avoids an integer
                // division, which would give 0 for 520 / 1000.
                sheet.Draw(picture, Matrix3x2.CreateScale(RowHeight(picture) / (float)picture.Height) * Matrix3x2.CreateTranslation(x, y));
                x += ScaledWidth(picture) + Gap;
            }
        }
        return sheet;
    }

    private static int RowHeight(Bitmap picture) => picture.Width > picture.Height ? 520 : 900;

    /// <summary>
    /// Multiplies before dividing, to keep the integer result: 1600 * 520 / 1000 = 832.
    /// </summary>
    private static int ScaledWidth(Bitmap picture) => picture.Width * RowHeight(picture) / picture.Height;
}
