namespace Felt;

/// <summary>A sound from the content folder. Its samples are loaded on first use and can be unloaded.</summary>
/// <param name="read">Returns the bytes of a WAV file.</param>
public sealed class Sound(string name, Func<byte[]> read)
{
    private SoundWave? _wave;
    private float? _length;

    public string Name => name;

    /// <summary>In seconds; stays known after <see cref="Unload"/>.</summary>
    public float Length => _length ?? (float)Wave.Length;

    public bool Loaded => _wave is not null;

    internal SoundWave Wave
    {
        get
        {
            Load();
            return _wave!;
        }
    }

    public void Load()
    {
        if (_wave is not null)
            return;
        _wave = SoundWave.Read(read());
        _length = (float)_wave.Length;
    }

    /// <summary>Releases the samples; voices that are playing them continue.</summary>
    public void Unload() => _wave = null;

    public override string ToString() => name;
}
