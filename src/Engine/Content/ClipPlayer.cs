using System.Numerics;

namespace Felt;

/// <summary>
/// Samples clips onto its object and the descendants. The clip player has no clock: tweens drive it, and supply delay, easing, looping and
/// completion.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> _clips = new(StringComparer.Ordinal);
    private readonly Dictionary<Clip, SceneObject?[]> _targets = [];
    private readonly Dictionary<SceneObject, Place> _places = [];

    /// <summary>The position that a clip gave an object, and its offset from the authored position.</summary>
    private record struct Place(Vector2 Shown, Vector2 Offset);

    /// <summary>The name of the first clip added, unless another one is set.</summary>
    public string? Default { get; set; }

    public Clip? DefaultClip => Default is null ? null : Find(Default);

    public void Add(string name, Clip clip)
    {
        _clips[name] = clip;
        Default ??= name;
    }

    public Clip? Find(string name) => _clips.GetValueOrDefault(name);

    /// <summary>The clip's length in seconds; 0 when there is no such clip.</summary>
    public float Length(string name) => Find(name)?.Length ?? 0;

    /// <summary>Applies the clip at this fraction of its length, from 0 to 1.</summary>
    public void Sample(string name, float factor)
    {
        if (Find(name) is { } clip)
            Sample(clip, factor);
    }

    public void Sample(Clip clip, float factor)
    {
        if (!IsAlive)
            return;
        SceneObject?[] targets = Targets(clip);
        float time = factor * clip.Length;
        for (int i = 0; i < targets.Length; i++)
        {
            if (targets[i].Live() is { } target)
                Apply(target, clip.Tracks[i], time);
        }
    }

    private SceneObject?[] Targets(Clip clip)
    {
        if (_targets.TryGetValue(clip, out SceneObject?[]? known))
            return known;
        var targets = new SceneObject?[clip.Tracks.Length];
        for (int i = 0; i < targets.Length; i++)
        {
            targets[i] = Object.Find(clip.Tracks[i].Path);
            if (targets[i] is null)
                Log.Warning($"{this}: a clip moves '{clip.Tracks[i].Path}', which is not there.");
        }
        return _targets[clip] = targets;
    }

    private void Apply(SceneObject target, ClipTrack track, float time)
    {
        Transform transform = target.Transform;
        float value = track.Value?.At(time) ?? 0;
        switch (track.Property)
        {
            case ClipProperty.X:
                Move(target, Axis.X, value);
                break;
            case ClipProperty.Y:
                Move(target, Axis.Y, value);
                break;
            case ClipProperty.Scale:
                transform.LocalScale = transform.LocalScale with { X = value, Y = value };
                break;
            case ClipProperty.Sx:
                transform.LocalScale = transform.LocalScale with { X = value };
                break;
            case ClipProperty.Sy:
                transform.LocalScale = transform.LocalScale with { Y = value };
                break;
            case ClipProperty.Turn:
                transform.LocalAngles = transform.LocalAngles with { Z = value };
                break;
            case ClipProperty.Tx:
                transform.LocalAngles = transform.LocalAngles with { X = value };
                break;
            case ClipProperty.Ty:
                transform.LocalAngles = transform.LocalAngles with { Y = value };
                break;
            case ClipProperty.Alpha when target.Get<CanvasGroup>() is { } group:
                group.Alpha = value;
                break;
            case ClipProperty.Alpha when target.Get<Graphic>() is { } graphic:
                graphic.Color = graphic.Color.WithAlpha(value);
                break;
            case ClipProperty.Alpha:
                // A container draws nothing itself, so its descendants are faded.
                target.Add<CanvasGroup>().Alpha = value;
                break;
            case ClipProperty.Color when target.Get<Graphic>() is { } graphic:
                graphic.Color = track.Colors!.At(time);
                break;
            case ClipProperty.Active:
                target.Active = value >= 0.5f;
                break;
        }
    }

    // The authored position is the current one minus our offset. If other code has moved the object, its current position counts as
    // authored.
    private void Move(SceneObject target, Axis axis, float distance)
    {
        var rect = target.Transform as RectTransform;
        Vector3 local = target.Transform.LocalPosition;
        Vector2 now = rect?.AnchoredPosition ?? new Vector2(local.X, local.Y);
        Place place = _places.GetValueOrDefault(target);
        Vector2 offset = now == place.Shown ? place.Offset : default, authored = now - offset;
        offset[(int)axis] = distance;
        now = authored + offset;
        if (rect is not null)
            rect.AnchoredPosition = now;
        else
            target.Transform.LocalPosition = new Vector3(now, local.Z);
        _places[target] = new Place(now, offset);
    }
}
