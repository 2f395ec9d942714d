using KRT.Animations;

namespace KRT.UI;

// The ways in and out.
public abstract partial class KRTUIManagerBase<T>
{
    private const float GAP_FROM_ANCHOR_FACTOR = 1.5f;

    /// <summary>Makes the way in or out that a recipe describes. Start it yourself.</summary>
    /// <param name="argUseCurrentValues">Whether it begins where the view is now, because it was on its way.</param>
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

    /// <summary>A slide between two places of the canvas; those at an edge lie so far outside that nothing shows.</summary>
    public KRTPositionTweener CreateUIMovementTweener(
        Transform argTarget, KRTAnchor argFromDirection, KRTAnchor argToDirection, bool argUseCurrentPos,
        KRTTweenerBase.OnTweenCompletedCallback? argOnComplete, KRTTweenerBase.TweenEasing argEasing, Curve? argCurve, float argDuration)
    {
        // A view that was made just now has no size yet.
        Layout.Update();
        Vector2 gap = argTarget is RectTransform rect ? CalculateViewSize(rect) / GAP_FROM_ANCHOR_FACTOR : default;
        Vector3 from = argUseCurrentPos ? argTarget.LocalPosition : new Vector3(GetCanvasPosition(argFromDirection, gap), 0);
        var to = new Vector3(GetCanvasPosition(argToDirection, gap), 0);
        return KRTPositionTweener.GetPooledTween(
            from, to, argTarget, argTweenInWorldSpace: false, argDuration, 0, argEasing, argOnComplete, KRTTweenerBase.PlayStyle.Once, argCurve);
    }

    public KRTEngineAnimationTweener? CreateEngineAnimationTweener(
        Transform argTarget, Clip? clipToPlay, KRTTweenerBase.OnTweenCompletedCallback? argOnComplete,
        KRTTweenerBase.TweenEasing argEasing, Curve? argCurve) =>
        KRTEngineAnimationTweener.GetPooledTween(
            argTarget.Object.Get<ClipPlayer>() ?? argTarget.Object.Add<ClipPlayer>(), clipToPlay, 0, argEasing, argOnComplete,
            KRTTweenerBase.PlayStyle.Once, argCurve);

    /// <summary>Has every view that is leaving gone at once.</summary>
    public void FinishCurrOutTweener()
    {
        foreach (KRTTweenerBase tweener in currentViewOutTweeners.ToArray())
            tweener.Remove();
    }

    private static Transform TargetOf(KRTIPresentableUIView view) => view.GetPresentationTarget().Live() ?? view.Object.Transform;

    /// <summary>Ends the way that a view is on, with all that waited for it. False when it stands still.</summary>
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
