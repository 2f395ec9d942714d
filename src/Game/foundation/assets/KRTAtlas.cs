using System.Text;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// An atlas: many sprites in one texture, so that they can be drawn in one batch. Generating one is slow, so it can be cached in the data
/// folder, with a validation string that describes its sources.
/// </summary>
public class KRTAtlas : IDisposable
{
    private const int ATLAS_BIN_VERSION = 1;

    // The gap between sprites, so that neighbours do not bleed in when a sprite is drawn scaled down.
    private const int GAP = 5;

    private readonly Dictionary<string, KRTAtlasSprite> atlasDictionary = new(StringComparer.Ordinal);
    private string? validationString;
    private Bitmap? _bitmap;

    /// <summary>A packed bitmap and the UV rectangle of each sprite in it.</summary>
    public sealed record Sheet(Bitmap Picture, IReadOnlyList<(string Name, Rect Uv)> Places) : IDisposable
    {
        public void Dispose() => Picture.Dispose();
    }

    public KRTAtlas(Texture? atlasTexture = null) => this.atlasTexture = atlasTexture;

    public Texture? atlasTexture { get; set; }

    public IReadOnlyDictionary<string, KRTAtlasSprite> Sprites => atlasDictionary;

    /// <summary>The sprite with this name. Logs an error and returns null if there is none.</summary>
    public KRTAtlasSprite? this[string spriteName]
    {
        get
        {
            if (atlasDictionary.TryGetValue(spriteName, out KRTAtlasSprite? sprite))
                return sprite;
            Log.Error($"Unable to load sprite name from atlas: {spriteName} Count: {atlasDictionary.Count}");
            return null;
        }
    }

    public bool ContainsSprite(string spriteName) => atlasDictionary.ContainsKey(spriteName);

    /// <summary>Whether the atlas has this validation string.</summary>
    public bool Validate(string validation) => validationString == validation;

    public string? GetValidationString() => validationString;

    /// <summary>Regenerates the atlas from uniquely named bitmaps, which the caller may dispose afterwards.</summary>
    public void RegenerateAtlas(IReadOnlyList<(string Name, Bitmap Picture)> bitmaps, string validation) =>
        RegenerateAtlas(Compose(bitmaps), validation);

    /// <summary>Regenerates the atlas from a sheet and takes ownership of its bitmap.</summary>
    public void RegenerateAtlas(Sheet sheet, string validation)
    {
        atlasTexture = Texture.Replace(atlasTexture, sheet.Picture);
        _bitmap?.Dispose();
        _bitmap = sheet.Picture;
        atlasDictionary.Clear();
        foreach ((string name, Rect uv) in sheet.Places)
            Add(name, uv);
        validationString = validation;
    }

    /// <summary>Packs the bitmaps. This is the slow part of generating an atlas, and can run on any thread.</summary>
    public static Sheet Compose(IReadOnlyList<(string Name, Bitmap Picture)> bitmaps)
    {
        (Bitmap whole, KRTTexturePackerResults places) = Pack([.. bitmaps.Select(static entry => entry.Picture)]);
        return new Sheet(whole, [.. bitmaps.Select((entry, i) => (entry.Name, (Rect)places[i]))]);
    }

    /// <summary>
    /// Saves a newly generated atlas as a ".png" and a ".dat" file. On failure both are deleted and the exception is rethrown.
    /// </summary>
    public void SaveToFile(string path)
    {
        if (_bitmap is null)
            throw new InvalidOperationException("Only an atlas that was just made can be saved.");
        Write(path, _bitmap.Encode(PictureFormat.Png), WriteIndex());
        _bitmap.Dispose();
        _bitmap = null;
    }

    /// <summary>
    /// Like <see cref="SaveToFile"/>, but encodes the bitmap on a background thread and writes it in a later frame. A failure is only
    /// logged, since a missing atlas is regenerated.
    /// </summary>
    public void SaveInBackground(string path)
    {
        if (_bitmap is not { } bitmap)
            return;
        _bitmap = null;
        byte[] index = WriteIndex();
        DeleteAtlasFilesForPath(path);
        Task.Run(() =>
        {
            byte[] packed = bitmap.Encode(PictureFormat.Png);
            bitmap.Dispose();
            Engine.Post(() =>
            {
                try
                {
                    Write(path, packed, index);
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException)
                {
                    Log.Warning($"The atlas {path} was not kept: {e.Message}");
                }
            });
        });
    }

    /// <summary>Loads a cached atlas if its files are intact and its validation string matches.</summary>
    public bool LoadFromFile(string path, string validation)
    {
        if (!Files.Exists(IndexFile(path)) || !Files.Exists(BitmapFile(path)))
            return false;
        try
        {
            using var reader = new BinaryReader(new MemoryStream(Files.Read(IndexFile(path))), Encoding.UTF8);
            if (reader.ReadInt32() != ATLAS_BIN_VERSION)
                return false;
            validationString = reader.ReadString();
            if (!Validate(validation))
                return false;
            var sprites = new Dictionary<string, Rect>(StringComparer.Ordinal);
            for (int left = reader.ReadInt32(); left > 0; left--)
            {
                string spriteName = reader.ReadString();
                sprites.Add(spriteName, new Rect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
            }
            using Bitmap? bitmap = Bitmap.Decode(Files.Read(BitmapFile(path)), whole: true);
            if (bitmap is null)
                return false;
            Dispose();
            atlasTexture = new Texture(bitmap);
            foreach ((string name, Rect rect) in sprites)
                Add(name, rect);
            validationString = validation;
            return true;
        }
        catch (Exception e) when (e is IOException or ArgumentException or FormatException or UnauthorizedAccessException)
        {
            Log.Warning($"The atlas {path} cannot be read and has to be made anew: {e.Message}");
            return false;
        }
    }

    /// <summary>Returns whether both files are gone.</summary>
    public static bool DeleteAtlasFilesForPath(string path)
    {
        try
        {
            Files.Delete(IndexFile(path));
            Files.Delete(BitmapFile(path));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public virtual void Dispose()
    {
        atlasDictionary.Clear();
        atlasTexture?.Dispose();
        atlasTexture = null;
        _bitmap?.Dispose();
        _bitmap = null;
        GC.SuppressFinalize(this);
    }

    protected void Add(string name, Rect rect) => atlasDictionary.Add(name, new KRTAtlasSprite(this, name, rect));

    // If the bitmaps do not fit into the largest texture, all are halved until they do.
    private static (Bitmap Atlas, KRTTexturePackerResults Places) Pack(Bitmap[] bitmaps)
    {
        (Bitmap atlas, KRTTexturePackerResults places) = KRTTexturePacker.PackTextures(bitmaps, GAP);
        if (places.width > 0)
            return (atlas, places);
        atlas.Dispose();
        Bitmap[] halves = Array.ConvertAll(bitmaps, Halve);
        (atlas, places) = Pack(halves);
        Array.ForEach(halves, static half => half.Dispose());
        return (atlas, places);
    }

    private static Bitmap Halve(Bitmap bitmap)
    {
        var half = new Bitmap((bitmap.Width + 1) / 2, (bitmap.Height + 1) / 2);
        half.Draw(bitmap, Matrix3x2.CreateScale((float)half.Width / bitmap.Width, (float)half.Height / bitmap.Height));
        return half;
    }

    private static void Write(string path, byte[] bitmap, byte[] index)
    {
        // The index is deleted first and written last, so that it never sits beside a bitmap that it does not describe.
        DeleteAtlasFilesForPath(path);
        try
        {
            Files.Write(BitmapFile(path), bitmap);
            Files.Write(IndexFile(path), index);
        }
        catch
        {
            DeleteAtlasFilesForPath(path);
            throw;
        }
    }

    private byte[] WriteIndex()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(ATLAS_BIN_VERSION);
        writer.Write(validationString ?? "");
        writer.Write(atlasDictionary.Count);
        foreach (KRTAtlasSprite sprite in atlasDictionary.Values)
        {
            writer.Write(sprite.spriteName);
            writer.Write(sprite.spriteRect.X);
            writer.Write(sprite.spriteRect.Y);
            writer.Write(sprite.spriteRect.Width);
            writer.Write(sprite.spriteRect.Height);
        }
        writer.Flush();
        return stream.ToArray();
    }

    private static string IndexFile(string path) => Path.ChangeExtension(path, ".dat");

    private static string BitmapFile(string path) => Path.ChangeExtension(path, ".png");
}
