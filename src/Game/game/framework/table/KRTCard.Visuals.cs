using KRT.Animations;

namespace KRT.Common;

// How a card looks and moves.
public partial class KRTCard
{
    /// <summary>The card's size at rest.</summary>
    public float normalScale { get; private set; } = 1;

    public bool IsAnimatingFlip() => false;

    /// <summary>Turns the card to a side; gives the tween that ends the turn, none when there is nothing to see.</summary>
    public KRTTweenerBase? FlipToSide(Side side, bool animate)
    {
        sideShown = side;
        FlipToSideRotationOnly(side);
        return null;
    }

    public void FlipToSideRotationOnly(Side side) => Transform.LocalAngles = new Vector3(0, side == Side.Back ? 180 : 0, 0);

    public void CancelAllAnimations(bool tweenValueToEnd, bool callOnComplete) =>
        KRTTweenManager.instance?.RemoveTweenersForTarget(Transform, tweenValueToEnd, callOnComplete);

    public bool IsMoving() => KRTTweenManager.instance?.HasTweenersForTarget(Transform) ?? false;

    public void DoInvalidMoveShake(bool bringToFront) { }

    private void UpdateWipeAnimation(KRTTimeVals timeVals) { }
}
