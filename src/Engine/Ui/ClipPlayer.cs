namespace Felt;

/// <summary>The clips of an object, by name. It has no clock: tweens drive it.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> _clips = new(StringComparer.Ordinal);

    /// <summary>The first one added.</summary>
    public string? Default { get; set; }

    public void Add(string name, Clip clip)
    {
        _clips[name] = clip;
        Default ??= name;
    }

    public float Length(string name) => _clips.TryGetValue(name, out Clip? clip) ? clip.Length : 0;
}
