/*
 * Lets code adjust the timing, easing, play style and completion callback of a tween without
 * knowing its concrete type.
 */
using KRT.Common;

namespace KRT.Animations;

public interface KRTITweener : KRTIUpdatable
{
    KRTTweenerBase.PlayStyle style { get; set; }

    KRTTweenerBase.TweenEasing easing { get; set; }

    Curve? animationCurve { get; set; }

    float delay { get; set; }

    float duration { get; set; }

    void SetOnTweenCompleted(KRTTweenerBase.OnTweenCompletedCallback? argOnCompletedCallback);
}
