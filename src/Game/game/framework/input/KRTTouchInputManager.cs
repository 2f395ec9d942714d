using System.Diagnostics.CodeAnalysis;
using KRT.Core;
using KRT.Loading;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The touch input manager turns pointer input into card moves. It finds the cards under the pointer, tells a tap (a click, to the player)
/// from a drag and asks the stacks what they allow. A subclass decides what a tap, a drop or a tap on the empty playfield does.
/// </summary>
public abstract partial class KRTTouchInputManager : KRTSingletonManagerBehaviour<KRTTouchInputManager>
{
    /// <summary>In inches, so that it does not depend on the screen's density.</summary>
    private const float DRAG_TAP_DIST_THRESHOLD = 0.0920245f;

    private const float DOUBLE_TAP_MAX_INTERVAL = 0.5f;

    private Press? _press;

    /// <summary>The previous press, if it was a mouse tap that moved cards off a stack other than the stock.</summary>
    private Press? _uncoveringClick;

    private bool wasTouchDownLastFrame;
    private KRTCard? lastCardTouched;
    private double lastCardTouchedTime = double.NegativeInfinity;

    /// <summary>The cards selected by the first of two taps.</summary>
    protected KRTTouchCardGroup? selectedCardGroup { get; private set; }

    protected static KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    private static IReadOnlyList<KRTCardStack> AllStacks => KRTGameManagerBase.instance.GetAllStacksArray();

    /// <summary>Whether there is a current press that has not been cancelled.</summary>
    [MemberNotNullWhen(true, nameof(_press))]
    private bool isTouchValid => _press is not null;

    public bool IsTouchingCardGroup() => _press is { touchingCardGroup: not null };

    public bool IsTouchingCard(KRTCard card) => _press is { touchingCardGroup: { } group } && group.cards.Contains(card);

    public bool IsDraggingCardGroup() => _press is { isCurrTouchADrag: true };

    public override void DoFirstUpdate()
    {
        wasTouchDownLastFrame = false;
        KRTUIManager.instance.DelHandleScreenSizeChanged += HandleScreenSizeChanged;
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (!CanCardsBeTouchedRightNow())
            LetGoOfCards();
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

    /// <summary>Cancels the current press and clears the selection.</summary>
    public void LetGoOfCards()
    {
        CancelTouchingCardGroup();
        ClearSelectedCardGroup();
    }

    /// <summary>Cancels a press on cards or on a stack: dragged cards snap back, and the release is ignored.</summary>
    public virtual void CancelTouchingCardGroup()
    {
        if (!isTouchValid || _press is { touchingCardGroup: null, touchingEmptyStack: null })
            return;
        if (_press is { isCurrTouchADrag: true, touchingCardGroup: { } group })
        {
            // Each card returns to its own stack: the game may have moved one of them during the drag.
            foreach (KRTCard card in group.cards)
            {
                if (card.myStack is { } pile)
                    card.Transform.LocalPosition = pile.GetPositionForCard(card);
            }
        }
        _press = null;
    }

    public virtual void ClearSelectedCardGroup()
    {
        if (selectedCardGroup is not { } group)
            return;
        foreach (KRTCard card in group.cards)
            card.SetSelected(false);
        selectedCardGroup = null;
    }

    private void HandleScreenSizeChanged() => CancelTouchingCardGroup();

    private void TouchStarted(Vector2 place)
    {
        Vector3 world = ToWorld(place);
        _press = CreatePress(place, world);
        OnTouchStarted(world);
    }

    /// <summary>Returns null for cards that are still moving, so that they are not reported as being touched.</summary>
    private Press? CreatePress(Vector2 place, Vector3 world)
    {
        if (!CanCardsBeTouchedRightNow() || IsTouchInsideGameUI(place))
            return new Press(place, world);
        if (GetCardHitByTouch(world) is not { } card || CreateCardGroupForCardTouched(world, card) is not { } group)
            return new Press(place, world) { touchingEmptyStack = FindStackAt(world) };
        return CanCardsBeMoved(group)
            ? new Press(place, world)
            {
                currTouchStartCardHit = card,
                touchingCardGroup = group,
                isCurrTouchGroupRemovable = group.sourceStack?.CanRemove(group) == true,
                Pile = card.myStack is { type: not KRTCardStack.StackType.STOCK } pile ? pile : null,
            }
            : null;
    }

    private void TouchHappening(Vector2 place)
    {
        Vector3 world = ToWorld(place);
        if (_press is { touchingCardGroup: { } group } press)
        {
            if (IsCurrTouchBecomingADrag(press, place))
                StartDrag(press, world, group);
            // Starting the drag runs the callbacks of cancelled tweens, which may have cancelled this press.
            if (press.isCurrTouchADrag && _press == press)
            {
                group.MoveDraggedCards(world);
                OnCardsDragMoved(world, group);
            }
            press.lastWorldTouchPos = world;
        }
        OnTouch(world);
    }

    private void StartDrag(Press press, Vector3 world, KRTTouchCardGroup group)
    {
        if (!IsCardDraggingEnabled() || !press.isCurrTouchGroupRemovable)
        {
            CancelTouchingCardGroup();
            return;
        }
        press.isCurrTouchADrag = true;
        group.SetDragPositions(press.lastWorldTouchPos);
        OnCardsDragStarted(world, group);
        BringCardGroupToFront(group);
        ClearSelectedCardGroup();
    }

    // The press is cleared only after its handlers have run: the move's sound depends on whether it was a drag.
    private void TouchEnded(Vector2 place)
    {
        Press? uncoveringClick = _uncoveringClick;
        _uncoveringClick = null;
        if (!isTouchValid)
            return;
        Press press = _press;
        try
        {
            if (IsSecondOfDoubleClick(uncoveringClick, press))
                OnTouchEnded(ToWorld(place));
            else
                Release(press, place);
        }
        finally
        {
            _press = null;
        }
    }

    // Mouse users often double-click to play one card. The second tap must not play the card that the first one uncovered.
    private static bool IsSecondOfDoubleClick(Press? first, Press second) =>
        first is not null && second is { IsMouse: true, isCurrTouchADrag: false } && second.Pile == first.Pile &&
        second.StartTime - first.StartTime < DOUBLE_TAP_MAX_INTERVAL &&
        Vector2.Distance(first.currTouchStartPos, second.currTouchStartPos) <= Input.DragThreshold;

    private void Release(Press press, Vector2 place)
    {
        Vector3 world = ToWorld(place);
        if (press.touchingCardGroup is { } group)
        {
            if (press.isCurrTouchADrag)
                OnCardsDragEnded(world, group);
            else
                EndTap(press, world, group);
        }
        else if (press.touchingEmptyStack is { } pile)
        {
            if (pile.GetHitRect().Contains(new Vector2(world.X, world.Y)))
                EndTapOnEmptyStack(world, pile);
            ClearSelectedCardGroup();
        }
        else
        {
            if (!IsTouchInsideGameUI(press.currTouchStartPos))
                EndOnPlayfield(press.currTouchStartPos, place);
            ClearSelectedCardGroup();
        }
        OnTouchEnded(world);
    }

    private void EndOnPlayfield(Vector2 start, Vector2 end)
    {
        bool wasSwipe = OnDragEndedOnPlayfield(start, end);
        if (!wasSwipe && !IsTouchInsideGameUI(end))
            OnTouchEndedOnPlayfield(ToWorld(end));
    }

    private void EndTap(Press press, Vector3 world, KRTTouchCardGroup group)
    {
        KRTCard? released = GetCardHitByTouch(world);
        if (!IsLegalTouchEnd(released, press.currTouchStartCardHit))
            return;
        // A tap that flips a card face up does not count as the first half of a double tap.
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
            if (press is { IsMouse: true, Pile: { } pile, currTouchStartCardHit: { } card } && card.myStack != pile)
                _uncoveringClick = press;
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

    private bool IsCurrTouchBecomingADrag(Press press, Vector2 place)
    {
        if (press.isCurrTouchADrag)
            return false;
        Vector2 way = place - press.currTouchStartPos;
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

    private static bool IsTouchInsideGameUI(Vector2 place) => KRTUIManager.instance.IsScreenPointBlockedByUI(place);

    /// <summary>One press, from button down to release: on cards, on an empty stack, or on neither.</summary>
    private sealed class Press(Vector2 start, Vector3 world)
    {
        /// <summary>In window pixels.</summary>
        public Vector2 currTouchStartPos { get; } = start;

        public double StartTime { get; } = Time.Seconds;

        public bool IsMouse { get; } = Input.Pointer.Id == Input.Mouse.Id;

        /// <summary>The stack that held the pressed cards when the press began. Null for the stock, where each tap counts.</summary>
        public KRTCardStack? Pile { get; init; }

        public Vector3 lastWorldTouchPos { get; set; } = world;

        public KRTCard? currTouchStartCardHit { get; init; }

        /// <summary>The cards that the press picked up.</summary>
        public KRTTouchCardGroup? touchingCardGroup { get; init; }

        public bool isCurrTouchGroupRemovable { get; init; }

        public KRTCardStack? touchingEmptyStack { get; init; }

        public bool isCurrTouchADrag { get; set; }
    }
}
