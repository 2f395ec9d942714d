/*
 * Controls how a card looks: its scale, rotation, shown side, vertex colors, and the flip, shake
 * and color wipe animations. Flips and shakes are pooled tweens on the card's Transform, while the
 * color wipe keeps its own timer, which UpdateWipeAnimation advances. The resting state lives in
 * normalScale, normalRotationZ and sideShown, and resets and cancelled animations return to it.
 * Selection, wipes and direct tinting all write the same vertex colors, so the last one to run
 * wins.
 */
using KRT.Animations;

namespace KRT.Common;

// A card's appearance and animations.
public partial class KRTCard
{
    public const float FLIP_DURATION = 0.23f;

    private const int NUMBER_OF_TIMES_TO_SHAKE = 2;
    private const float SHAKE_DURATION = 0.175f, SHAKE_DISTANCE_PHONE = 0.075f, SHAKE_DISTANCE_TABLET = 0.065f;
    private const float SELECTED_COLOR_VALUE = 0.41f;

    /// <summary>
    /// The tweens come from a pool, so their cleanup handlers clear these references. Otherwise a
    /// later EndFlip could end a tween that is already in use elsewhere.
    /// </summary>
    private KRTScaleTweener? _flipFirst, _flipSecond;
    /// <summary>
    /// animatingFlip lasts from the start of a flip, including its delay, until the second half
    /// completes or the flip is ended or cancelled.
    /// </summary>
    private bool selected, animatingFlip;
    /// <summary>
    /// SetNormalRotationZ wraps the angle before storing it: -90 becomes 270 and 450 becomes 90.
    /// </summary>
    private float normalRotationZ;

    private bool horizColorWipeActive;
    private float horizColorWipeElapsed, horizColorWipeDuration;
    private Color horizColorWipeStartColor, horizColorWipeEndColor;

    public void SetCardGeometry(KRTMeshComponents components) => cardComponents = components;

    public void SetShadowGeometry(KRTMeshComponents components) => shadowComponents = components;

    /// <summary>Copies rank, suit, scale, mesh and shown side from one card to another.</summary>
    /// <param name="makeMaterialCopies">Gives the target its own material, so that it can be tinted independently.</param>
    public static void CopyCard(KRTCard source, KRTCard target, bool makeMaterialCopies)
    {
        target.SetRankAndSuit(source.rank, source.suit);
        // Set directly and not through UpdateNormalScale, which would also reset the current
        // scale. That one is copied separately, as it can differ from the resting scale during an
        // animation.
        target.normalScale = source.normalScale;
        target.Transform.LocalScale = source.Transform.LocalScale;
        KRTMeshComponents.CopyMeshComponents(source.cardComponents, target.cardComponents, makeMaterialCopies);
        // Uses the target's own resting rotation, which is not copied from the source.
        target.FlipToSide(source.sideShown, animate: false);
    }

    /// <summary>The card's scale at rest.</summary>
    public float normalScale { get; private set; } = 1;

    public Vector3 GetNormalScale() => new(normalScale, normalScale, 1);

    public void UpdateNormalScale(float scale)
    {
        // An unchanged scale returns early, so a running flip keeps its current scale.
        if (scale == normalScale)
            return;
        normalScale = scale;
        ResetScaleToNormal();
    }

    public void ResetScaleToNormal() => Transform.LocalScale = GetNormalScale();

    /// <summary>Sets the card's resting rotation about the Z axis.</summary>
    public void SetNormalRotationZ(float degrees) =>
        normalRotationZ = degrees < 0 ? 360 - -degrees % 360 : degrees >= 360 ? degrees % 360 : degrees;

    /// <summary>
    /// Turns the Transform without changing sideShown, so ResetRotation can undo it.
    /// </summary>
    public void FlipToSideRotationOnly(Side side) => SetRotation(GetRotationForSide(side));

    public Vector3 GetNormalRotation() => GetRotationForSide(sideShown);

    public void SetRotation(Vector3 angles) => Transform.LocalAngles = angles;

    public void ResetRotation() => SetRotation(GetNormalRotation());

    public bool IsAnimatingFlip() => animatingFlip;

    /// <summary>
    /// Flips the card to a side: it narrows, turns over and widens again. Returns the tween that ends the flip, or null if nothing is
    /// animated.
    /// </summary>
    public KRTTweenerBase? FlipToSide(
        Side side, bool animate, float animDelay = 0, float flipDuration = FLIP_DURATION, float midYScale = 1,
        KRTTweenerBase.TweenEasing tweenFirst = KRTTweenerBase.TweenEasing.Linear,
        KRTTweenerBase.TweenEasing tweenSecond = KRTTweenerBase.TweenEasing.Linear, bool forceFlip = false)
    {
        // A card already on the requested side has nothing to flip. An animated request lets a
        // running flip to that side go on, while an immediate one goes past this check to cut the
        // flip short.
        if (!forceFlip && side == sideShown && (animate || !animatingFlip))
        {
            // The side may have been set in the data only, so apply its rotation.
            if (!animate)
                ResetRotation();
            return null;
        }
        // Changes before the animation starts, so sideShown already names the new side while the
        // old one is still visible.
        sideShown = side;
        // Ends the previous flip without its callbacks, so its midpoint can't later turn the card
        // to the old side.
        EndFlip();
        if (!animate)
        {
            FlipToSideRotationOnly(side);
            return null;
        }
        // The narrowest point is a tenth of the normal width, not 0. With a normalScale of 0.8 the
        // card shrinks to a width of 0.08.
        var edge = new Vector3(0.1f * normalScale, midYScale * normalScale, 1);
        // The first half starts from the current scale and turns the card when it is narrowest,
        // where the change of side shows least.
        _flipFirst = KRTScaleTweener.GetPooledTween(
            Transform.LocalScale, edge, Transform, argTweenInWorldSpace: false, flipDuration / 2, animDelay, tweenFirst,
            () => FlipToSideRotationOnly(side));
        _flipFirst.onTweenCleanup += _ => _flipFirst = null;
        _flipFirst.Start();
        // Both halves start now, and the second waits out the first through its delay. With a
        // duration of 0.23 and an animDelay of 0.1, each half takes 0.115 and the second begins at
        // 0.215.
        _flipSecond = KRTScaleTweener.GetPooledTween(
            edge, GetNormalScale(), Transform, argTweenInWorldSpace: false, flipDuration / 2, animDelay + flipDuration / 2, tweenSecond,
            () => animatingFlip = false);
        _flipSecond.onTweenCleanup += _ => _flipSecond = null;
        _flipSecond.Start();
        animatingFlip = true;
        return _flipSecond;
    }

    public void CancelAllAnimations(bool tweenValueToEnd, bool callOnComplete)
    {
        KRTTweenManager.instance.RemoveTweenersForTarget(
            Transform, argTweenValueToEnd: tweenValueToEnd, argCallOnComplete: callOnComplete);
        // The tweens may have been removed partway and without callbacks, so scale, flag and
        // rotation are put right by hand. As sideShown is already the new side, a cancelled flip
        // ends there. The wipe is no tween and needs its own stop.
        ResetScaleToNormal();
        animatingFlip = false;
        ResetRotation();
        StopHorizColorWipeAnimation(tweenValueToEnd);
    }

    /// <summary>Whether the card has an unfinished position tween.</summary>
    public bool IsMoving()
    {
        KRTTweenManager tweens = KRTTweenManager.instance;
        if (!tweens.HasTweenersForTarget(Transform))
            return false;
        // Scale tweens such as flips don't count, nor do position tweens that are completed but
        // still registered.
        return tweens.GetTweenersForTarget(Transform).Exists(static tween => tween is KRTPositionTweener { tweenCompleted: false });
    }

    public Vector3 GetLocalPositionAfterAnimationCompletes()
    {
        foreach (KRTTweenerBase tween in KRTTweenManager.instance.GetTweenersForTarget(Transform))
        {
            // Only tweens that come to an end have a final position: Once stops at its target, and
            // PingPongOnce returns to where it began. Without such a tween, the current position
            // is the answer.
            if (tween is KRTPositionTweener { tweenCompleted: false } move &&
                move.style is KRTTweenerBase.PlayStyle.Once or KRTTweenerBase.PlayStyle.PingPongOnce)
                return move.style == KRTTweenerBase.PlayStyle.Once ? move.to : move.from;
        }
        return Transform.LocalPosition;
    }

    /// <summary>Shakes the card sideways to show that a move is invalid.</summary>
    public void DoInvalidMoveShake(bool bringToFront)
    {
        if (myStack is not { } pile)
            return;
        KRTTweenManager tweens = KRTTweenManager.instance;
        // The lowest card in the pile has none below it, so the index stays at 0 and the card is
        // compared with itself.
        KRTCard below = pile[Math.Max(0, pile.GetCardIndex(this) - 1)] ?? this;
        // A smaller Z is nearer the front. A card below at Z 2 gives 1.9, and one at 8 gives 4.9
        // because of the cap at 5.
        float front = Math.Min(5, below.Transform.LocalPosition.Z) - 0.1f;
        // Removed before the Z change and the shake, so that an earlier move can't overwrite
        // either.
        tweens.RemoveTweenersForTarget(Transform);
        if (bringToFront)
            Transform.LocalPosition = Transform.LocalPosition with { Z = front };
        // Scales with the card: at a scale of 0.8 on a phone, the distance is 0.075 * 0.8 = 0.06.
        float distance = (Window.IsTablet ? SHAKE_DISTANCE_TABLET : SHAKE_DISTANCE_PHONE) * Transform.LocalScale.X;
        KRTShakeTween shake = KRTShakeTween.GetPooledTween(
            NUMBER_OF_TIMES_TO_SHAKE, new Vector3(distance, 0, 0), Transform, SHAKE_DURATION);
        if (bringToFront)
        {
            shake.onTweenCompleted += () =>
            {
                // The pile is read again on completion, since the card may have changed piles or
                // left them during the shake. Only Z is restored.
                if (myStack is { } home)
                    Transform.LocalPosition = Transform.LocalPosition with { Z = home.GetPositionForCard(this).Z };
            };
        }
        shake.Start();
    }

    public void SetSelected(bool selected)
    {
        if (this.selected == selected)
            return;
        this.selected = selected;
        UpdateVertexColors();
    }

    /// <summary>
    /// Replaces any other tint or gradient on the card with gray or white.
    /// </summary>
    public void UpdateVertexColors() =>
        SetVertexColor(selected ? new Color(SELECTED_COLOR_VALUE, SELECTED_COLOR_VALUE, SELECTED_COLOR_VALUE) : Color.White);

    public Color GetLeftVertexColor() => GetVertexColor(0);

    /// <summary>
    /// Vertex 2 is the first right-hand vertex in the layout that SetVertexColorPerSide writes.
    /// </summary>
    public Color GetRightVertexColor() => GetVertexColor(2);

    /// <summary>All cards share one shadow mesh, so this tints every card's shadow.</summary>
    public void SetShadowVertColor(Color color)
    {
        if (shadowComponents?.mesh is { } mesh)
            KRTUtil.SetVertexColor(mesh, color);
    }

    public void SetVertexColor(Color color) => SetVertexColorPerSide(color, color);

    /// <summary>Tints the card with a gradient from its left edge to its right edge.</summary>
    public void SetVertexColorPerSide(Color left, Color right)
    {
        if (cardComponents?.mesh is not { } mesh || mesh.Colors.Length == 0)
            return;
        Span<Color> colors = mesh.Colors;
        // Vertices come in groups of four, the first two on the left and the last two on the
        // right. In a mesh of 8, vertices 0, 1, 4 and 5 get the left color.
        for (int i = 0; i < colors.Length; i++)
            colors[i] = i % 4 < 2 ? left : right;
        // The colors were written straight into the array, so the mesh has to be told.
        mesh.Changed();
    }

    public void StartHorizColorWipeAnimation(Color startColor, Color endColor, float duration, float delay)
    {
        (horizColorWipeStartColor, horizColorWipeEndColor) = (startColor, endColor);
        (horizColorWipeDuration, horizColorWipeElapsed, horizColorWipeActive) = (duration, -delay, true);
    }

    public void StopHorizColorWipeAnimation(bool applyEndColor)
    {
        // An inactive wipe applies no color, so a repeated stop leaves later tints alone.
        if (horizColorWipeActive && applyEndColor)
            SetVertexColor(horizColorWipeEndColor);
        horizColorWipeActive = false;
    }

    private void UpdateWipeAnimation(KRTTimeVals timeVals)
    {
        if (!horizColorWipeActive)
            return;
        // Starts at minus the delay. Until it passes 0, Blend clamps to 0 and the card shows the
        // start color.
        horizColorWipeElapsed += timeVals.deltaGameTime;
        float half = horizColorWipeDuration / 2;
        // Checking for the end first also means that a duration of 0 finishes here once the delay
        // is over, before any division of 0 by 0.
        if (horizColorWipeElapsed >= horizColorWipeDuration)
            StopHorizColorWipeAnimation(true);
        else
            SetVertexColorPerSide(Blend(horizColorWipeElapsed / half), Blend((horizColorWipeElapsed - half) / half));

        // The left edge changes during the first half and the right edge during the second. With a
        // duration of 1 and 0.75 elapsed, the left is at the end color and the right is halfway.
        Color Blend(float part) => Color.Lerp(horizColorWipeStartColor, horizColorWipeEndColor, Math.Clamp(part, 0, 1));
    }

    private Color GetVertexColor(int vertex) =>
        cardComponents?.mesh is { } mesh && vertex < mesh.Colors.Length ? mesh.Colors[vertex] : Color.Clear;

    /// <summary>
    /// The back is a half turn about Y, which mirrors a Z rotation, so the angle is negated to keep
    /// the tilt.
    /// </summary>
    private Vector3 GetRotationForSide(Side side) =>
        side == Side.Back ? new Vector3(0, 180, -normalRotationZ) : new Vector3(0, 0, normalRotationZ);

    private void EndFlip()
    {
        if (!animatingFlip)
            return;
        // The order matters: the first half ends at the narrow scale, and the second then sets the
        // normal one.
        _flipFirst?.EndTween(argTweenValueToEnd: true, argCallOnComplete: false);
        _flipSecond?.EndTween(argTweenValueToEnd: true, argCallOnComplete: false);
        animatingFlip = false;
    }
}
