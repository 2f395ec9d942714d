using KRT.Core;

namespace KRT.Common;

/// <summary>Turns the pointer into moves of cards.</summary>
public abstract class KRTTouchInputManager : KRTSingletonManagerBehaviour<KRTTouchInputManager>
{
    protected KRTTouchCardGroup? touchingCardGroup { get; set; }

    public bool IsTouchingCardGroup() => touchingCardGroup is not null;

    public bool IsTouchingCard(KRTCard card) => touchingCardGroup?.cards.Contains(card) ?? false;

    public abstract bool IsDraggingCardGroup();

    public abstract void CancelTouchingCardGroup();

    public abstract void ClearSelectedCardGroup();
}
