using KRT.Animations;

namespace KRT.UI;

// The show and dismiss tweens.
public abstract partial class KRTUIManagerBase<T>
{
    private const float GAP_FROM_ANCHOR_FACTOR = 1.5f;

    /// <summary>Creates the show or dismiss tween for a presentation parameter. The caller starts it.</summary>
    /// <param name="argUseCurrentValues">Whether to start at the view's current position, because another tween was interrupted.</param>
    public KRTTweenerBase? CreateTweener(
        KRTIPresentableUIView argView, KRTPresentationParameter argParameter, bool argUseCurrentValues,
        KRTTweenerBase.OnTweenCompletedCallback? argOnComplete) =>
        CreateTweener(TargetOf(argView), argParameter, argUseCurrentValues, argOnComplete);

    public KRTTweenerBase? CreateTweener(
        Transform argTarget, KRTPresentationParameter argParameter, bool argUseCurrentValues,
        KRTTweenerBase.OnTweenCompletedCallback? argOnComplete)
    {
        Curve? curve = argParameter.easingStyle == KRTPresentationParameter.EasingStyle.EngineCurve ? argParameter.tweenCurve : null;
        return argParameter.animationType == KRTPresentationParameter.AnimationType.AnimationClip
            ? CreateEngineAnimationTweener(argTarget, argParameter.animClip, argOnComplete, argParameter.tweenEasing, curve)
            : CreateUIMovementTweener(
                argTarget, argParameter.fromDirection, argParameter.toDirection, argUseCurrentValues, argOnComplete,
                argParameter.tweenEasing, curve, argParameter.tweenDuration);
    }

    /// <summary>Creates a slide between two anchors. An edge anchor is far enough outside the canvas to hide the view.</summary>
    public KRTPositionTweener CreateUIMovementTweener(
        Transform argTarget, KRTAnchor argFromDirection, KRTAnchor argToDirection, bool argUseCurrentPos,
        KRTTweenerBase.OnTweenCompletedCallback? argOnComplete, KRTTweenerBase.TweenEasing argEasing, Curve? argCurve, float argDuration)
    {
        // A newly created view has no size until it is laid out.
        Layout.Update();
        Vector2 gap = argTarget is RectTransform rect ? CalculateViewSize(rect) / GAP_FROM_ANCHOR_FACTOR : default;
        Vector3 from = argUseCurrentPos ? argTarget.LocalPosition : new Vector3(GetCanvasPosition(argFromDirection, gap), 0);
        var to = new Vector3(GetCanvasPosition(argToDirection, gap), 0);
        return KRTPositionTweener.GetPooledTween(
            from, to, argTarget, argTweenInWorldSpace: false, argDuration, 0, argEasing, argOnComplete,
            KRTTweenerBase.PlayStyle.Once, argCurve);
    }

    public KRTEngineAnimationTweener? CreateEngineAnimationTweener(
        Transform argTarget, Clip? clipToPlay, KRTTweenerBase.OnTweenCompletedCallback? argOnComplete,
        KRTTweenerBase.TweenEasing argEasing, Curve? argCurve) =>
        KRTEngineAnimationTweener.GetPooledTween(
            argTarget.Object.Get<ClipPlayer>() ?? argTarget.Object.Add<ClipPlayer>(), clipToPlay, 0, argEasing, argOnComplete,
            KRTTweenerBase.PlayStyle.Once, argCurve);

    /// <summary>Completes every running dismiss tween at once.</summary>
    public void FinishCurrOutTweener()
    {
        foreach (KRTTweenerBase tweener in currentViewOutTweeners.ToArray())
            tweener.Remove();
    }

    private static Transform TargetOf(KRTIPresentableUIView view) => view.GetPresentationTarget().Live() ?? view.Object.Transform;

    /// <summary>Ends a view's show or dismiss tween and runs its completion callback. Returns false if it has none.</summary>
    private bool RemoveTweenerOfView(KRTIPresentableUIView view, bool tweenValueToEnd)
    {
        Transform target = TargetOf(view);
        KRTTweenerBase? tweener = currentViewOutTweeners.Find(t => Moves(t, target));
        if (tweener is null && viewTweenerIn is { } showing && Moves(showing, target))
            tweener = showing;
        tweener?.Remove(tweenValueToEnd);
        return tweener is not null;
    }

    private static bool Moves(KRTTweenerBase tweener, Transform target) => target == tweener switch
    {
        KRTEngineAnimationTweener clip => clip.target?.Transform,
        KRTITargetTweener<Transform> transform => transform.target,
        _ => null,
    };
}
