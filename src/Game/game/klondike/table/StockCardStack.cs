using KRT.Common;

namespace Wendrel;

/// <summary>The stock: the cards still to be drawn. They are drawn by a tap on the stack and cannot be dragged.</summary>
public sealed class StockCardStack : KRTCardStack
{
    private const float CARDS_Z_ORDER_OFFSET = 0.1f;

    public override int MaxCardShadowStackCount => 4;

    protected override void OnCreate() => type = StackType.STOCK;

    public override bool CanAdd(KRTTouchCardGroup group) => false;

    public override bool CanRemove(KRTCard card) => card == GetTopCard();

    public override bool CanRemove(KRTTouchCardGroup group) => false;

    public override Vector3 GetPositionForCardIndex(int index) =>
        index < 0 ? Transform.LocalPosition : Transform.LocalPosition - new Vector3(0, 0, CARDS_Z_ORDER_OFFSET * index);

    public override Rect GetHitRect() => StackSpots.CardSizedAround(this);
}
