using System.Text;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Many small pictures in one texture, so that many objects are drawn at once. Making one is slow, so it can be kept in the data
/// folder, with a text that says of what it was made.
/// </summary>
public class KRTAtlas : IDisposable
{
    private const int ATLAS_BIN_VERSION = 1;

    // Keeps the neighbour's edge out of a picture that is shown smaller than it is.
    private const int GAP = 5;

    private readonly Dictionary<string, KRTAtlasSprite> atlasDictionary = new(StringComparer.Ordinal);
    private string? validationString;
    private Bitmap? _picture;

    /// <summary>Pictures put together in one, and where each lies in it.</summary>
    public sealed record Sheet(Bitmap Picture, IReadOnlyList<(string Name, Rect Uv)> Places) : IDisposable
    {
        public void Dispose() => Picture.Dispose();
    }

    public KRTAtlas(Texture? atlasTexture = null) => this.atlasTexture = atlasTexture;

    public Texture? atlasTexture { get; set; }

    public IReadOnlyDictionary<string, KRTAtlasSprite> Sprites => atlasDictionary;

    /// <summary>The sprite of that name; null, and an error in the log, when there is none.</summary>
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

    /// <summary>Whether the atlas was made of what this text describes.</summary>
    public bool Validate(string validation) => validationString == validation;

    public string? GetValidationString() => validationString;

    /// <summary>Makes the atlas anew of pictures with different names. They may be disposed afterwards.</summary>
    public void RegenerateAtlas(IReadOnlyList<(string Name, Bitmap Picture)> pictures, string validation) =>
        RegenerateAtlas(Compose(pictures), validation);

    /// <summary>Makes the atlas anew of a sheet, which it takes over.</summary>
    public void RegenerateAtlas(Sheet sheet, string validation)
    {
        atlasTexture = Texture.Replace(atlasTexture, sheet.Picture);
        _picture?.Dispose();
        _picture = sheet.Picture;
        atlasDictionary.Clear();
        foreach ((string name, Rect uv) in sheet.Places)
            Add(name, uv);
        validationString = validation;
    }

    /// <summary>The slow part of making an atlas, which any thread may do.</summary>
    public static Sheet Compose(IReadOnlyList<(string Name, Bitmap Picture)> pictures)
    {
        (Bitmap whole, KRTTexturePackerResults places) = Pack([.. pictures.Select(static entry => entry.Picture)]);
        return new Sheet(whole, [.. pictures.Select((entry, i) => (entry.Name, (Rect)places[i]))]);
    }

    /// <summary>Keeps a fresh atlas as two files, ".png" and ".dat". When that fails neither is left, and the error goes on.</summary>
    public void SaveToFile(string path)
    {
        if (_picture is null)
            throw new InvalidOperationException("Only an atlas that was just made can be saved.");
        Write(path, _picture.Encode(PictureFormat.Png), WriteIndex());
        _picture.Dispose();
        _picture = null;
    }

    /// <summary>
    /// Does the same without holding up the program: the picture is packed aside and written in a later frame. A failure is only logged,
    /// since a missing atlas is made anew.
    /// </summary>
    public void SaveInBackground(string path)
    {
        if (_picture is not { } picture)
            return;
        _picture = null;
        byte[] index = WriteIndex();
        DeleteAtlasFilesForPath(path);
        Task.Run(() =>
        {
            byte[] packed = picture.Encode(PictureFormat.Png);
            picture.Dispose();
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

    /// <summary>Takes over a kept atlas if it is whole and was made of what the text describes.</summary>
    public bool LoadFromFile(string path, string validation)
    {
        if (!Files.Exists(IndexFile(path)) || !Files.Exists(PictureFile(path)))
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
                sprites.Add(reader.ReadString(), new Rect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
            using Bitmap? picture = Bitmap.Decode(Files.Read(PictureFile(path)), whole: true);
            if (picture is null)
                return false;
            Dispose();
            atlasTexture = new Texture(picture);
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

    /// <summary>Says whether nothing is left.</summary>
    public static bool DeleteAtlasFilesForPath(string path)
    {
        try
        {
            Files.Delete(IndexFile(path));
            Files.Delete(PictureFile(path));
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
        _picture?.Dispose();
        _picture = null;
        GC.SuppressFinalize(this);
    }

    protected void Add(string name, Rect rect) => atlasDictionary.Add(name, new KRTAtlasSprite(this, name, rect));

    // Pictures that do not fit into the largest texture are halved until they do.
    private static (Bitmap Atlas, KRTTexturePackerResults Places) Pack(Bitmap[] pictures)
    {
        (Bitmap atlas, KRTTexturePackerResults places) = KRTTexturePacker.PackTextures(pictures, GAP);
        if (places.width > 0)
            return (atlas, places);
        atlas.Dispose();
        Bitmap[] halves = Array.ConvertAll(pictures, Halve);
        (atlas, places) = Pack(halves);
        Array.ForEach(halves, static half => half.Dispose());
        return (atlas, places);
    }

    private static Bitmap Halve(Bitmap picture)
    {
        var half = new Bitmap((picture.Width + 1) / 2, (picture.Height + 1) / 2);
        half.Draw(picture, Matrix3x2.CreateScale((float)half.Width / picture.Width, (float)half.Height / picture.Height));
        return half;
    }

    private static void Write(string path, byte[] picture, byte[] index)
    {
        // The index vouches for the picture: it goes first and comes last, so that it never lies beside another one.
        DeleteAtlasFilesForPath(path);
        try
        {
            Files.Write(PictureFile(path), picture);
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

    private static string PictureFile(string path) => Path.ChangeExtension(path, ".png");
}
