using System.Numerics;

namespace Felt;

/// <summary>
/// Shows moments of clips on its object and those below. It has no clock: tweens drive it, so delay, easing, looping and
/// completion are theirs.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, Clip> _clips = new(StringComparer.Ordinal);
    private readonly Dictionary<Clip, SceneObject?[]> _targets = [];
    private readonly Dictionary<SceneObject, Place> _places = [];

    /// <summary>Where a clip has put an object, and how far that is from its authored place.</summary>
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

    /// <summary>Seconds; 0 when there is no such clip.</summary>
    public float Length(string name) => Find(name)?.Length ?? 0;

    /// <summary>Shows the clip as it is after this part of its length, from 0 to 1.</summary>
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
                // A container draws nothing itself: it fades what lies below it.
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

    // The authored place is the one without our offset. When somebody else has moved the object, it is where it stands now.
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
