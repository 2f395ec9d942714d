namespace KRT.Animations;

/// <summary>A tween that the manager can find by the object it writes into.</summary>
public interface KRTITargetTweener<T> : KRTITweener where T : class
{
    T? target { get; }
}
