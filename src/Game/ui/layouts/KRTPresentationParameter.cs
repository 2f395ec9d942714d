/*
 * Holds the settings for one presentation animation, with a constructor for each pairing of slide
 * or clip with built-in easing or curve. The constructors chain, and each adds the style or type
 * that marks which fields count. The fields stay public and mutable, so whoever changes one must
 * keep those markers consistent.
 */
using KRT.Animations;

namespace KRT.UI;

/// <summary>The animation with which a view is shown or dismissed: a slide between two anchors, or a clip.</summary>
public record struct KRTPresentationParameter
{
    /// <summary>
    /// Using new() or default zeroes the fields instead of applying these constants: the duration
    /// becomes 0 and the anchors 0, which names no KRTAnchor.
    /// </summary>
    public const float DEFAULT_DURATION = 0.2f;
    public const KRTAnchor DEFAULT_FROM_DIRECTION = KRTAnchor.Bottom;
    public const KRTAnchor DEFAULT_TO_DIRECTION = KRTAnchor.Center;

    public enum EasingStyle { KRT, EngineCurve }

    public enum AnimationType { Position, AnimationClip }

    public EasingStyle easingStyle;
    public Curve? tweenCurve;
    public KRTTweenerBase.TweenEasing tweenEasing;
    public AnimationType animationType;
    public float tweenDuration;
    public KRTAnchor fromDirection;
    public KRTAnchor toDirection;
    public Clip? animClip;

    public KRTPresentationParameter(float argDuration, KRTTweenerBase.TweenEasing argEasing, KRTAnchor argFrom, KRTAnchor argTo)
    {
        tweenDuration = argDuration;
        tweenEasing = argEasing;
        fromDirection = argFrom;
        toDirection = argTo;
    }

    public KRTPresentationParameter(float argDuration, Curve argCurve, KRTAnchor argFrom, KRTAnchor argTo)
        : this(argDuration, KRTTweenerBase.TweenEasing.Linear, argFrom, argTo)
    {
        // The chained constructor leaves the style at its zero value, KRT, and passes Linear
        // merely to fill the easing.
        easingStyle = EasingStyle.EngineCurve;
        tweenCurve = argCurve;
    }

    /// <summary>
    /// The default duration is a fallback, since GetDuration returns the clip's length unless
    /// animClip is null.
    /// </summary>
    public KRTPresentationParameter(Clip argClip, KRTTweenerBase.TweenEasing argEasing)
        : this(DEFAULT_DURATION, argEasing, DEFAULT_FROM_DIRECTION, DEFAULT_TO_DIRECTION)
    {
        animationType = AnimationType.AnimationClip;
        animClip = argClip;
    }

    public KRTPresentationParameter(Clip argClip, Curve argCurve) : this(argClip, KRTTweenerBase.TweenEasing.Linear)
    {
        easingStyle = EasingStyle.EngineCurve;
        tweenCurve = argCurve;
    }

    /// <summary>The duration in seconds.</summary>
    public readonly float GetDuration() =>
        animationType == AnimationType.AnimationClip && animClip is not null ? animClip.Length : tweenDuration;
}
