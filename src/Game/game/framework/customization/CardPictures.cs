using System.Collections.Concurrent;

namespace KRT.Common;

/// <summary>
/// Paints the card sprites of one set of designs. Parsed SVG drawings are cached, so that repainting at another size is fast.
/// </summary>
internal static class CardPictures
{
    /// <summary>The transparent rim around each card sprite, in pixels: without it the edges of rotated cards are jagged.</summary>
    public const int RIM = 1;

    private static readonly ParallelOptions s_backgroundThreads = new() { MaxDegreeOfParallelism = 2 };

    private static readonly Static<ConcurrentDictionary<byte[], Lazy<Drawing>>> s_drawings = new(static () => []);

    /// <summary>
    /// Reads the files of all faces, the back, the shadow and an optional custom image. The returned function paints them at their size on
    /// the table and may run on any thread. Missing files are left out.
    /// </summary>
    public static Func<KRTAtlas.Sheet> Painting(
        Vector2 cardSize, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? further)
    {
        List<(string Name, byte[] File, Vector2 Size)> files = Read(cardSize, face, back, shadow, further);
        var drawings = s_drawings.Value!;
        return () => PaintAll(drawings, files);
    }

    private static KRTAtlas.Sheet PaintAll(
        ConcurrentDictionary<byte[], Lazy<Drawing>> drawings, List<(string Name, byte[] File, Vector2 Size)> files)
    {
        var pictures = new Bitmap?[files.Count];
        // Parsing a court card takes as long as a whole frame, so several threads share the work.
        Parallel.For(0, files.Count, PaintWorkers.ParallelOptions, i => pictures[i] = Paint(drawings, files[i].File, files[i].Size));
        // Evict the drawings of designs that are no longer in use.
        var used = new HashSet<byte[]>(files.Select(static file => file.File));
        foreach (byte[] file in drawings.Keys)
        {
            if (!used.Contains(file))
                drawings.TryRemove(file, out _);
        }
        KRTAtlas.Sheet sheet = KRTAtlas.Compose(
            [.. files.Zip(pictures).Where(static p => p.Second is not null).Select(static p => (p.First.Name, p.Second!))]);
        foreach (Bitmap? picture in pictures)
            picture?.Dispose();
        return sheet;
    }

    /// <summary>Parses the drawings on background threads.</summary>
    public static void Prepare(KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        List<(string, byte[] File, Vector2)> files = Read(default, face, back, shadow, null);
        var drawings = s_drawings.Value!;
        Task.Run(() => Parallel.ForEach(files, s_backgroundThreads, file =>
        {
            if (IsDrawing(file.File))
                Draw(drawings, file.File).Prepare();
        }));
    }

    private static List<(string Name, byte[] File, Vector2 Size)> Read(
        Vector2 cardSize, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? further)
    {
        var files = new List<(string, byte[], Vector2)>();
        foreach (string name in face.GetResourceFileNames())
            Add(face, name, name, cardSize);
        Add(back, back.resourceName, back.GetDefaultAssetName(), cardSize);
        // A width of 0 keeps the aspect ratio of the shadow's drawing.
        var shadowSize = new Vector2(0, cardSize.Y * KRTPlayfieldPositioner.CARD_SHADOW_HEIGHT_PHONE);
        Add(shadow, shadow.resourceName, shadow.GetDefaultAssetName(), shadowSize);
        if (further is not null)
            Add(further, further.resourceName, further.GetDefaultAssetName(), cardSize);
        return files;

        void Add(KRTResourceDefinition design, string name, string? picture, Vector2 size)
        {
            if (picture is not null && design.ReadPicture(picture) is { } file)
                files.Add((name, file, size));
            else
                Log.Warning($"The design \"{design.name}\" has no picture \"{picture}\".");
        }
    }

    private static Bitmap? Paint(ConcurrentDictionary<byte[], Lazy<Drawing>> drawings, byte[] file, Vector2 size)
    {
        int width = (int)MathF.Round(size.X), height = Math.Max(1, (int)MathF.Round(size.Y));
        if (width == 0)
            return Draw(drawings, file).Paint(height);
        using Bitmap? card = IsDrawing(file) ? Draw(drawings, file).Paint(width, height) : Bitmap.Decode(file, height);
        if (card is null)
            return null;
        var rimmed = new Bitmap(card.Width + 2 * RIM, card.Height + 2 * RIM);
        rimmed.Draw(card, Matrix3x2.CreateTranslation(RIM, RIM));
        return rimmed;
    }

    private static bool IsDrawing(byte[] file) => file is [(byte)'<', ..];

    private static Drawing Draw(ConcurrentDictionary<byte[], Lazy<Drawing>> drawings, byte[] file) =>
        drawings.GetOrAdd(file, static svg => new Lazy<Drawing>(() => new Drawing(svg))).Value;
}
