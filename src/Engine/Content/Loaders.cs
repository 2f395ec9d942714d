using System.Text;

namespace Felt;

public static partial class Content
{
    /// <summary>Creates an object from a file's bytes. The path is the one that was requested.</summary>
    public delegate object Reader(byte[] bytes, string path);

    /// <param name="FromFile">The reader gets the full path and no bytes, and reads the file itself when it needs to.</param>
    private sealed record Loader(string[] Extensions, Reader Read, bool FromFile = false);

    // One loader for each type. The game adds its own with Register.
    private static readonly Static<Dictionary<Type, Loader>> s_loaders = new(static () => new()
    {
        [typeof(byte[])] = new([""], static (bytes, _) => bytes),
        [typeof(Sound)] = new(
            [".wav"], static (_, file) => new Sound(Path.GetFileNameWithoutExtension(file), () => File.ReadAllBytes(file)), FromFile: true),
        [typeof(Drawing)] = new([".svg"], static (bytes, _) => new Drawing(bytes)),
        [typeof(Sprite)] = new(
            [".svg", ".png", ".jpg"],
            static (bytes, _) => bytes is [(byte)'<', ..] ? new Sprite(new Drawing(bytes)) : new Sprite(ReadTexture(bytes))),
        [typeof(Texture)] = new([".svg", ".png", ".jpg"], static (bytes, _) => ReadTexture(bytes)),
        [typeof(Clip)] = new([".txt"], static (bytes, _) => Clip.Parse(Encoding.UTF8.GetString(bytes))),
        [typeof(Curve)] = new([".txt"], static (bytes, _) => Curve.Parse(Encoding.UTF8.GetString(bytes))),
        [typeof(Effect)] = new([".json"], static (bytes, _) => Effect.Parse(Encoding.UTF8.GetString(bytes))),
        [typeof(string)] = new(["", ".txt", ".xml", ".json", ".csv"], static (bytes, _) => Encoding.UTF8.GetString(bytes)),
        [typeof(Template)] = new([".xml"], static (_, path) => Screens.Load(path)),
    });

    /// <summary>
    /// Registers a loader for <see cref="Load{T}"/>. The first extension for which a file exists wins; "" uses the path unchanged.
    /// </summary>
    public static void Register<T>(string[] extensions, Func<byte[], string, T> read) where T : class =>
        s_loaders.Value![typeof(T)] = new(extensions, (bytes, path) => read(bytes, path));

    private static Texture ReadTexture(byte[] bytes)
    {
        using Bitmap bitmap = Bitmap.Decode(bytes) ?? throw new FormatException("The file is no picture.");
        return new Texture(bitmap);
    }
}
