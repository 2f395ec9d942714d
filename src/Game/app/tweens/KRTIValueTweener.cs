namespace KRT.Animations;

public interface KRTIValueTweener<T> : KRTITweener
{
    T from { get; set; }

    T to { get; set; }

    /// <summary>What was last written.</summary>
    T value { get; }
}
