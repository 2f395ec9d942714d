using System.Diagnostics.CodeAnalysis;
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

    private Press? _press;

    /// <summary>The press before this one, if it was a click of the mouse that moved cards off a column.</summary>
    private Press? _uncoveringClick;

    private bool wasTouchDownLastFrame;
    private KRTCard? lastCardTouched;
    private double lastCardTouchedTime = double.NegativeInfinity;

    /// <summary>The cards that the first of two clicks has chosen.</summary>
    protected KRTTouchCardGroup? selectedCardGroup { get; private set; }

    protected static KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    private static IReadOnlyList<KRTCardStack> AllStacks => KRTGameManagerBase.instance?.GetAllStacksArray() ?? [];

    /// <summary>The current press may still act: it was not cancelled.</summary>
    [MemberNotNullWhen(true, nameof(_press))]
    private bool isTouchValid => _press is not null;

    public bool IsTouchingCardGroup() => _press is { touchingCardGroup: not null };

    public bool IsTouchingCard(KRTCard card) => _press is { touchingCardGroup: { } group } && group.cards.Contains(card);

    public bool IsDraggingCardGroup() => _press is { isCurrTouchADrag: true };

    public override void DoFirstUpdate()
    {
        wasTouchDownLastFrame = false;
        if (KRTUIManager.instance is { } ui)
            ui.DelHandleScreenSizeChanged += HandleScreenSizeChanged;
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

    /// <summary>Neither the press nor an earlier click holds a card any longer.</summary>
    public void LetGoOfCards()
    {
        CancelTouchingCardGroup();
        ClearSelectedCardGroup();
    }

    /// <summary>Drops a press on cards or on a pile: dragged cards lie in their places at once, and its release means nothing.</summary>
    public virtual void CancelTouchingCardGroup()
    {
        if (!isTouchValid || _press is { touchingCardGroup: null, touchingEmptyStack: null })
            return;
        if (_press is { isCurrTouchADrag: true, touchingCardGroup: { } group })
        {
            // Each to its own pile: the game may have moved one of them meanwhile.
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

    /// <summary>None on cards that are still on their way: they stay free, or everybody would think that they are held.</summary>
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
                Column = card.myStack is { type: KRTCardStack.StackType.TABLEAU } column ? column : null,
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
            // Stopping the cards may have made others act, even against this press.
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

    // The press lasts until its handlers have run: the sound of a move asks whether it was a drop.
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

    // With a mouse, a double click is the usual way to play one card. Its second click must not play the one beneath, unseen.
    private static bool IsSecondOfDoubleClick(Press? first, Press second) =>
        first is not null && second is { IsMouse: true, isCurrTouchADrag: false } && second.Column == first.Column &&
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
            if (press is { IsMouse: true, Column: { } column, currTouchStartCardHit: { } card } && card.myStack != column)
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

    private static bool IsTouchInsideGameUI(Vector2 place) => KRTUIManager.instance?.IsScreenPointBlockedByUI(place) ?? false;

    /// <summary>One press, from the button going down to its release: on cards, on an empty pile, or on neither.</summary>
    private sealed class Press(Vector2 start, Vector3 world)
    {
        /// <summary>In pixels of the window.</summary>
        public Vector2 currTouchStartPos { get; } = start;

        public double StartTime { get; } = Time.Seconds;

        public bool IsMouse { get; } = Input.Pointer.Id == Input.Mouse.Id;

        /// <summary>The tableau pile in which its cards lay when it began.</summary>
        public KRTCardStack? Column { get; init; }

        public Vector3 lastWorldTouchPos { get; set; } = world;

        public KRTCard? currTouchStartCardHit { get; init; }

        /// <summary>The cards that it picked up.</summary>
        public KRTTouchCardGroup? touchingCardGroup { get; init; }

        public bool isCurrTouchGroupRemovable { get; init; }

        public KRTCardStack? touchingEmptyStack { get; init; }

        public bool isCurrTouchADrag { get; set; }
    }
}
