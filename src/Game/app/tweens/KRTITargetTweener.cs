namespace KRT.Animations;

/// <summary>A tween that the manager can look up by its target.</summary>
public interface KRTITargetTweener<T> : KRTITweener where T : class
{
    T? target { get; }
}
