/*
 * Carries two-dimensional values through the three-dimensional base tween. Init widens the
 * endpoints with a z of 0, and the sealed Write drops z again before it calls the Vector2 version
 * that subclasses implement.
 */
namespace KRT.Animations;

/// <summary>The base of tweens that change a Vector2 of a rect transform. The manager looks them up by that transform.</summary>
public abstract class KRTRectTweenerBase : KRTTransformTweenerBase
{
    protected RectTransform? rectTransform { get; private set; }

    public void Init(
        Vector2 argFrom, Vector2 argTo, RectTransform? argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null)
    {
        Init(
            new Vector3(argFrom, 0), new Vector3(argTo, 0), argTarget, argTweenInWorldSpace: false,
            argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle,
            argAnimCurve);
        rectTransform = argTarget;
    }

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        rectTransform = null;
    }

    /// <summary>
    /// Uses the typed reference instead of the transform it receives. The Vector2 Init gives both
    /// the same object, so tweens must be set up through it.
    /// </summary>
    protected sealed override void Write(Transform transform, Vector3 vector) =>
        Write(rectTransform!, new Vector2(vector.X, vector.Y));

    protected abstract void Write(RectTransform rect, Vector2 vector);
}
