using KRT.Core;
using KRT.Loading;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Turns the pointer into moves of cards. It finds the cards under it, tells a click from a drag and asks the piles what they
/// allow; a game decides what a click, a drop or a click on the bare table means.
/// </summary>
public abstract partial class KRTTouchInputManager : KRTSingletonManagerBehaviour<KRTTouchInputManager>
{
    /// <summary>In inches, so that it is the same for every hand.</summary>
    private const float DRAG_TAP_DIST_THRESHOLD = 0.0920245f;

    private const float DOUBLE_TAP_MAX_INTERVAL = 0.5f;

    private bool wasTouchDownLastFrame, isCurrTouchADrag, isCurrTouchGroupRemovable, isTouchValid;
    private Vector2 currTouchStartPos;
    private KRTCard? currTouchStartCardHit, lastCardTouched;
    private KRTCardStack? touchingEmptyStack;
    private Vector3 lastWorldTouchPos;
    private double lastCardTouchedTime = double.NegativeInfinity;

    /// <summary>The cards that this press picked up.</summary>
    protected KRTTouchCardGroup? touchingCardGroup { get; set; }

    /// <summary>The cards that the first of two clicks has chosen.</summary>
    protected KRTTouchCardGroup? selectedCardGroup { get; private set; }

    protected static KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    private static IReadOnlyList<KRTCardStack> AllStacks => gameLogicBase?.allStacks ?? [];

    public bool IsTouchingCardGroup() => touchingCardGroup is not null;

    public bool IsTouchingCard(KRTCard card) => touchingCardGroup?.cards.Contains(card) ?? false;

    public bool IsDraggingCardGroup() => touchingCardGroup is not null && isCurrTouchADrag;

    public override void DoFirstUpdate()
    {
        wasTouchDownLastFrame = false;
        if (KRTUIManager.instance is { } ui)
            ui.DelHandleScreenSizeChanged += CancelTouchingCardGroup;
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        Pointer pointer = Input.Pointer;
        bool down = pointer.Phase is PointerPhase.Began or PointerPhase.Held && !KRTLoadingScreenController.isCoveringGame;
        if (down && !wasTouchDownLastFrame)
            TouchStarted(pointer.Position);
        else if (!down && wasTouchDownLastFrame)
            TouchEnded(pointer.Position);
        wasTouchDownLastFrame = down;
        if (down)
            TouchHappening(pointer.Position);
        else
            OnNoTouch();
    }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>Lets go of the cards; dragged ones lie in their old places at once, and the rest of the press means nothing.</summary>
    public virtual void CancelTouchingCardGroup()
    {
        isTouchValid &= !isCurrTouchADrag;
        if (touchingCardGroup is { } group && isCurrTouchADrag && group.sourceStack is { } home)
        {
            for (int i = 0; i < group.cards.Count; i++)
                group.cards[i].Transform.LocalPosition = GetDestPositionForCard(group, i, home);
        }
        touchingCardGroup = null;
        isCurrTouchADrag = false;
    }

    public virtual void ClearSelectedCardGroup()
    {
        foreach (KRTCard card in selectedCardGroup?.cards ?? [])
            card.SetSelected(false);
        selectedCardGroup = null;
    }

    private void TouchStarted(Vector2 place)
    {
        Vector3 world = ToWorld(place);
        currTouchStartPos = place;
        lastWorldTouchPos = world;
        isTouchValid = true;
        if (CanCardsBeTouchedRightNow())
        {
            touchingCardGroup = null;
            touchingEmptyStack = null;
            isCurrTouchADrag = false;
            currTouchStartCardHit = IsTouchInsideGameUI(place) ? null : GetCardHitByTouch(world);
            if (currTouchStartCardHit is { } card)
                touchingCardGroup = CreateCardGroupForCardTouched(world, card);
            if (touchingCardGroup is { } group)
            {
                isCurrTouchGroupRemovable = group.sourceStack?.CanRemove(group) ?? false;
                isTouchValid = CanCardsBeMoved(group);
                // Cards that are still on their way stay free, or everybody would think that they are held.
                if (!isTouchValid)
                    touchingCardGroup = null;
            }
            else if (!IsTouchInsideGameUI(place))
            {
                touchingEmptyStack = FindStackAt(world);
            }
        }
        OnTouchStarted(world);
    }

    private void TouchHappening(Vector2 place)
    {
        Vector3 world = ToWorld(place);
        if (isTouchValid && touchingCardGroup is { } group)
        {
            if (IsCurrTouchBecomingADrag(place))
                StartDrag(world, group);
            // Stopping the cards may have made others act, even against this press.
            if (isCurrTouchADrag && isCurrTouchGroupRemovable && touchingCardGroup == group)
            {
                group.MoveDraggedCards(world);
                OnCardsDragMoved(world, group);
            }
        }
        OnTouch(world);
        lastWorldTouchPos = world;
    }

    private void StartDrag(Vector3 world, KRTTouchCardGroup group)
    {
        if (!IsCardDraggingEnabled() || !isCurrTouchGroupRemovable)
        {
            isTouchValid = false;
            touchingCardGroup = null;
            touchingEmptyStack = null;
            return;
        }
        isCurrTouchADrag = true;
        group.SetDragPositions(lastWorldTouchPos);
        OnCardsDragStarted(world, group);
        BringCardGroupToFront(group);
        ClearSelectedCardGroup();
    }

    private void TouchEnded(Vector2 place)
    {
        if (!isTouchValid)
            return;
        Vector3 world = ToWorld(place);
        if (touchingCardGroup is { } group)
        {
            touchingCardGroup = null;
            if (isCurrTouchADrag)
                OnCardsDragEnded(world, group);
            else
                EndTap(world, group);
            isCurrTouchADrag = false;
        }
        else if (touchingEmptyStack is { } pile)
        {
            touchingEmptyStack = null;
            if (pile.GetHitRect().Contains(new Vector2(world.X, world.Y)))
                EndTapOnEmptyStack(world, pile);
            ClearSelectedCardGroup();
        }
        else
        {
            if (!IsTouchInsideGameUI(currTouchStartPos) && !OnDragEndedOnPlayfield(currTouchStartPos, place) && !IsTouchInsideGameUI(place))
                OnTouchEndedOnPlayfield(world);
            ClearSelectedCardGroup();
        }
        OnTouchEnded(world);
        isTouchValid = false;
    }

    private void EndTap(Vector3 world, KRTTouchCardGroup group)
    {
        KRTCard? released = GetCardHitByTouch(world);
        if (!IsLegalTouchEnd(released, currTouchStartCardHit))
            return;
        // A card that this very click turns over was not clicked itself: the next click on it is its first.
        KRTCard? touched = released is { sideShown: KRTCard.Side.Front } ? released : null;
        KRTTapToMoveOption option = GetCurrTapToMoveOption();
        if (option != KRTTapToMoveOption.Auto && group.sourceStack?.type != KRTCardStack.StackType.STOCK)
        {
            if (released is not null && Time.Seconds - lastCardTouchedTime < DOUBLE_TAP_MAX_INTERVAL && released == lastCardTouched &&
                released == released.myStack?.GetTopCard() && OnDoubleTapToFoundation(released))
                ClearSelectedCardGroup();
            else if (option == KRTTapToMoveOption.On)
                DoTapToMoveOnTouchingCardGroupEnded(world, group);
        }
        else
        {
            OnCardsTapped(world, group);
            ClearSelectedCardGroup();
        }
        if (touched is not null)
            (lastCardTouched, lastCardTouchedTime) = (touched, Time.Seconds);
    }

    private void EndTapOnEmptyStack(Vector3 world, KRTCardStack pile)
    {
        KRTTapToMoveOption option = GetCurrTapToMoveOption();
        if (option == KRTTapToMoveOption.Auto || pile.type == KRTCardStack.StackType.STOCK)
            OnEmptyStackTapped(world, pile);
        else if (option == KRTTapToMoveOption.On && selectedCardGroup is { } selected)
            OnAttemptMoveSelectedCardGroup(world, selected, pile);
    }

    private void DoTapToMoveOnTouchingCardGroupEnded(Vector3 world, KRTTouchCardGroup group)
    {
        if (selectedCardGroup is not { } selected)
        {
            OnSelectCardGroup(world, group);
        }
        else if (selected.sourceStack != group.sourceStack)
        {
            if (group.sourceStack is { } destination)
                OnAttemptMoveSelectedCardGroup(world, selected, destination);
            ClearSelectedCardGroup();
        }
        else if (selected.cards.Count == group.cards.Count)
        {
            ClearSelectedCardGroup();
        }
        else
        {
            OnSelectCardGroup(world, group);
        }
    }

    private bool IsCurrTouchBecomingADrag(Vector2 place)
    {
        if (isCurrTouchADrag)
            return false;
        Vector2 way = place - currTouchStartPos;
        return KRTUtil.GetScreenVectorLengthInches(way.X, way.Y) > DRAG_TAP_DIST_THRESHOLD * (IsCardDraggingEnabled() ? 1 : 2);
    }

    private static KRTCardStack? FindStackAt(Vector3 world)
    {
        foreach (KRTCardStack pile in AllStacks)
        {
            if (pile.GetHitRect().Contains(new Vector2(world.X, world.Y)))
                return pile;
        }
        return null;
    }

    private static Vector3 ToWorld(Vector2 place) => new(Window.ToWorld(place), 0);

    private static bool IsTouchInsideGameUI(Vector2 place) => KRTUIManager.instance?.IsScreenPointBlockedByUI(place) ?? false;
}
