namespace KRT.Animations;

public interface KRTIValueTweener<T> : KRTITweener
{
    T from { get; set; }

    T to { get; set; }

    /// <summary>The most recently computed value.</summary>
    T value { get; }
}
