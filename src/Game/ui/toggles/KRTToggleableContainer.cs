/*
 * Slides a panel between a shown and a hidden position, and can fade a canvas group along with it.
 * SetVisibility stops the running tweens, starts the fade, and finds the end position by moving
 * the panel there and reading where it is. It then puts the panel back and starts the slide.
 * FindTarget picks the rectangle to align with, and Masked limits movement to the allowed axis.
 * Each call starts from the panel's present position, so a slide can be reversed halfway.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Extensions;

namespace KRT.UI;

/// <summary>Shows or hides a panel by sliding one of its points to a point of another rectangle.</summary>
public class KRTToggleableContainer : Component
{
    public enum ContainerType { RootCanvas, Parent, RectTransform }

    public enum ConstraintType { Unconstrained, Horizontal, Vertical }

    /// <summary>The container's position when it is shown, or when it is hidden.</summary>
    public sealed class ContainerConfig
    {
        public ContainerType targetContainer = ContainerType.Parent;
        public PivotPreset localPivot = PivotPreset.MiddleCenter;
        public PivotPreset targetPivot = PivotPreset.MiddleCenter;
        public ConstraintType constraint;

        [Unbound("Only for the container type RectTransform.")]
        public RectTransform? targetRectTransform;
    }

    // In seconds; a shorter duration means no animation.
    private const float ROUNDING_ERROR = 0.001f;

    /// <summary>
    /// The running tweens, or null. Tweens come from a pool, so a reference is dropped when its
    /// tween ends; a kept one could later stop a tween that has been given to another user.
    /// </summary>
    private KRTTweenerBase? _slide, _fade;

    public ContainerConfig showParameters = null!;
    public ContainerConfig hideParameters = null!;
    public float toggleAnimationDuration = 0.25f;
    public CanvasGroup? fadeCanvasGroup;

    /// <summary>The most recently requested visibility.</summary>
    public bool isShowing { get; private set; }

    /// <summary>
    /// The tweener works with three dimensions and the anchored position has two, so Z is 0 when
    /// read and dropped when written.
    /// </summary>
    private Vector3 AnchoredPosition
    {
        get => new(Rect.AnchoredPosition, 0);
        set => Rect.AnchoredPosition = new Vector2(value.X, value.Y);
    }

    public void SetVisibility(bool argShow, bool argAnimate, KRTTweenerBase.OnTweenCompletedCallback? argOnComplete = null)
    {
        isShowing = argShow;
        bool animate = argAnimate && toggleAnimationDuration > ROUNDING_ERROR;
        // A running slide would pull the panel back.
        Stop(ref _slide, callOnComplete: true);
        // The interrupted slide calls its callback, so the earlier caller still hears of the end.
        // The fade has no caller to tell and ends silently.
        Stop(ref _fade, callOnComplete: false);
        if (fadeCanvasGroup.Live() is { } group)
            Fade(group, argShow ? 1 : 0, animate);
        ContainerConfig config = argShow ? showParameters : hideParameters;
        // The alignment below measures rectangles, so pending layout changes have to be applied
        // first.
        Layout.Update();
        // The slide uses anchored positions, so that it stays correct if the window is resized meanwhile.
        Vector3 from = AnchoredPosition;
        Vector2 way = Rect.AlignToContainer(FindTarget(config), config.localPivot, config.targetPivot);
        // Really moves the panel to its end position. Without animation that is the result;
        // otherwise the position is read back as an anchored one and undone below. With
        // Horizontal, a way of (300, 40) moves the panel by 300 sideways and leaves its height
        // alone.
        Transform.Position += Masked(new Vector3(way, 0), config.constraint);
        if (!animate)
        {
            // Without animation the callback runs before SetVisibility returns.
            argOnComplete?.Invoke();
            return;
        }
        Vector3 to = AnchoredPosition;
        AnchoredPosition = from;
        // Each step adds only the allowed part of the distance to the present position, so the
        // other axis stays free for other code. From (10, 5) with a tween value of (30, 9),
        // Horizontal gives (30, 5).
        KRTTweenerBase slide = KRTVector3Tweener.GetPooledTween(
            from, to, place => AnchoredPosition += Masked(place - AnchoredPosition, config.constraint), toggleAnimationDuration, 0,
            KRTTweenerBase.TweenEasing.IOSEaseInOut);
        slide.SetOnTweenCompleted(() =>
        {
            // A later call may have put another tween in the field, which must not be cleared
            // here.
            if (_slide == slide)
                _slide = null;
            argOnComplete?.Invoke();
        });
        _slide = slide;
        slide.Start();
    }

    private void Fade(CanvasGroup group, float alpha, bool animate)
    {
        if (!animate)
        {
            group.Alpha = alpha;
            return;
        }
        // Starts from the present alpha, so that reversing a half-finished fade does not make it
        // jump.
        KRTTweenerBase fade = KRTCanvasGroupAlphaTweener.GetPooledTween(
            group.Alpha, alpha, group, toggleAnimationDuration, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut);
        fade.SetOnTweenCompleted(() =>
        {
            if (_fade == fade)
                _fade = null;
        });
        _fade = fade;
        fade.Start();
    }

    private static void Stop(ref KRTTweenerBase? tween, bool callOnComplete)
    {
        KRTTweenerBase? running = tween;
        // Cleared before Remove, because Remove can run the completion callback, and code called
        // from there must find the field empty.
        tween = null;
        running?.Remove(argTweenValueToEnd: false, argCallOnComplete: callOnComplete);
    }

    /// <summary>
    /// RootCanvas leads to the UI root directly. The other types fall back to it after logging an
    /// error, so the caller gets a rectangle in these cases too.
    /// </summary>
    private RectTransform FindTarget(ContainerConfig config)
    {
        switch (config.targetContainer)
        {
            case ContainerType.RootCanvas:
                break;
            case ContainerType.Parent:
                if (Object.Parent?.Transform is RectTransform parent)
                    return parent;
                KRTLogger.LogError("Target container is set to parent but parent transform is null");
                break;
            case ContainerType.RectTransform:
                if (config.targetRectTransform.Live() is { } target)
                    return target;
                KRTLogger.LogError("Target container is set to RectTransform but Target RectTransform is null");
                break;
            default:
                KRTLogger.LogErrorFormat("Unsupported ContainerType: {0}", config.targetContainer);
                break;
        }
        return KRTUIManager.instance.uiRoot;
    }

    /// <summary>
    /// Keeps the part of a movement that the constraint allows; an unknown constraint allows none.
    /// </summary>
    private static Vector3 Masked(Vector3 way, ConstraintType constraint) => constraint switch
    {
        ConstraintType.Unconstrained => way,
        ConstraintType.Horizontal => new Vector3(way.X, 0, 0),
        ConstraintType.Vertical => new Vector3(0, way.Y, 0),
        _ => default,
    };
}
