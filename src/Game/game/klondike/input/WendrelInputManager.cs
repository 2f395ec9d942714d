/*
 * Handles touches on cards, piles and the bare playfield. The card handlers work out a source, a
 * destination and a count, and Move wraps them in a normal move stamped with the current gameplay
 * time for HandleMoveMade. Draws go to PerformStockFlip instead. A tap has no destination of its
 * own, so the code looks for a foundation first and then a tableau. Touches that hit no card can
 * show or hide the toolbar, but only while CanToolbarBeToggledRightNow allows it.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>
/// The Klondike input manager turns taps and drags into moves. It changes no stack itself: every move goes through the game logic.
/// </summary>
public sealed class WendrelInputManager : KRTTouchInputManager
{
    /// <summary>The vertical length, in inches, of a swipe that shows or hides the toolbar.</summary>
    private const float TOOLBAR_SWIPE_DRAG_THRESHOLD = 0.4601227f;

    /// <summary>
    /// The cast throws when the shared instance is another kind of input manager.
    /// </summary>
    public static WendrelInputManager gameInstance => (WendrelInputManager)instance;

    private static GameLogic Logic => GameLogic.gameInstance;

    private static WendrelUserSettings Settings => GameManager.AsGM.gameSettings;

    public override KRTTapToMoveOption GetCurrTapToMoveOption() => Settings.tapToMoveOption;

    public static bool CanToolbarBeToggledRightNow() =>
        KRTUIManager.instance.displayedViews.Count == 0 && Logic.gameState == KRTGameLogic.State.Normal &&
        !Logic.IsGameBeingReplayed && !Logic.IsDoingWinningSequence() && !Logic.isAutoCompleteRunning;

    /// <summary>The waste's top card can be picked up while it is still moving.</summary>
    protected override bool CanCardsBeMoved(KRTTouchCardGroup group) =>
        group.sourceStack?.type == KRTCardStack.StackType.WASTE || base.CanCardsBeMoved(group);

    /// <summary>
    /// Dragging counts as enabled while there are no settings yet.
    /// </summary>
    protected override bool IsCardDraggingEnabled() => Settings?.cardDraggingEnabled ?? true;

    /// <summary>
    /// Only the start matters: a touch that began on a card may end over another card or none.
    /// </summary>
    protected override bool IsLegalTouchEnd(KRTCard? released, KRTCard? started) => started is not null;

    protected override void OnCardsDragStarted(Vector3 world, KRTTouchCardGroup group)
    {
        base.OnCardsDragStarted(world, group);
        Logic.hintManager.CancelHints();
    }

    protected override void OnCardsDragEnded(Vector3 world, KRTTouchCardGroup group)
    {
        if (group.sourceStack is not { } source)
            return;
        // Without a drop stack the group is sent back to its source. No move is made, so the game
        // logic hears nothing of it.
        if (FindDropStack(group) is { } destination)
            Move(source, destination, group.cards.Count);
        else
            MoveCardGroupToDestStack(group, source);
    }

    protected override bool OnDoubleTapToFoundation(KRTCard card)
    {
        // False means nothing was moved: the card lies on no stack, may not leave it, or fits no
        // foundation.
        if (card.myStack is not { } source || !source.CanRemove(card) || FindFoundation(card) is not { } home)
            return false;
        Move(source, home, 1);
        return true;
    }

    protected override void OnCardsTapped(Vector3 world, KRTTouchCardGroup group)
    {
        if (group.GetBottomCard() is not { myStack: { } source } card)
            return;
        // A tap on the stock is a draw and must leave here, before the search below treats the
        // card as one to be placed.
        if (source.type == KRTCardStack.StackType.STOCK)
        {
            Logic.PerformStockFlip();
            return;
        }
        // The tapped card takes along all cards on top of it: index 4 in a stack of 7 gives 3.
        int count = source.cards.Count - source.GetCardIndex(card);
        KRTCardStack? destination = null;
        // Only a single card may go to a foundation; a longer run is offered to the tableaus
        // alone. A card that may not be removed keeps the destination null.
        if (source.CanRemove(card))
            destination = count == 1 && FindFoundation(card) is { } home ? home : FindTableau(card);
        // With no destination, a face-up card and those on it shake, while a face-down card gives
        // no response.
        if (destination is not null)
        {
            Move(source, destination, count);
            KRTGameManagerBase.instance.tapMovePrompt?.TrackTapMove();
        }
        else if (card.sideShown == KRTCard.Side.Front)
            Logic.ShakeCards(source, count);
    }

    protected override void OnAttemptMoveSelectedCardGroup(Vector3 world, KRTTouchCardGroup group, KRTCardStack destination)
    {
        // Both ends are checked here, and an illegal choice is dropped without a move or a shake.
        if (group.sourceStack is { } source && source.CanRemove(group) && destination.CanAdd(group))
            Move(source, destination, group.cards.Count);
    }

    protected override void OnEmptyStackTapped(Vector3 world, KRTCardStack pile)
    {
        if (pile.type != KRTCardStack.StackType.STOCK || Logic.playfield is not { waste: { } waste, stock: { } stock })
            return;
        // A filled waste goes back as one move of its full count. With both piles empty the tap
        // does nothing.
        if (!waste.IsEmpty)
            Move(waste, stock, waste.cards.Count);
        else if (!stock.IsEmpty)
            Logic.PerformStockFlip();
    }

    protected override bool OnDragEndedOnPlayfield(Vector2 start, Vector2 end)
    {
        float way = end.Y - start.Y;
        // Only the vertical part is measured, so a long sideways swipe falls short. Missing
        // settings count as swiping turned off.
        if (Settings?.swipeToToggleToolbar != true || !CanToolbarBeToggledRightNow() ||
            KRTUtil.GetScreenVectorLengthInches(0, way) < TOOLBAR_SWIPE_DRAG_THRESHOLD)
            return false;
        // Y grows upwards, so an upward swipe shows the toolbar and a downward one hides it.
        KRTUIManager.instance.SetToolbarShowing(way > 0);
        return true;
    }

    protected override void OnTouchEndedOnPlayfield(Vector3 world)
    {
        // Tap and swipe exclude each other: a tap toggles only while the swipe setting is off or
        // the settings are missing.
        if (CanToolbarBeToggledRightNow() && Settings is not { swipeToToggleToolbar: true } && ShouldTouchPointToggleTooblar(world))
            WendrelUIManager.gameInstance.ToggleToolbar();
    }

    /// <summary>While no game is in progress, a tap anywhere on the playfield toggles the toolbar.</summary>
    public static bool ShouldTouchPointToggleTooblar(Vector3 world) =>
        !Logic.IsGameInProgress || world.Y < Logic.playfield.GetWorldYToolbarTogglePosition();

    /// <summary>
    /// The canvas has its origin in the centre. On a height of 2000, a header 1000 wide and 200
    /// high starts at x -500 and y 800 and reaches the top edge at 1000. No header gives an empty
    /// rectangle.
    /// </summary>
    public override Rect GetUntouchableHeaderRect() => KRTUIManager.instance.inGameHeader is { } header
        ? new Rect(-header.GetWidth() / 2, GetCanvasHeight() / 2 - header.GetHeight(), header.GetWidth(), header.GetHeight()) : default;

    /// <summary>
    /// Sits on the bottom edge, and is empty while the toolbar is hidden, so that strip takes
    /// touches again.
    /// </summary>
    public override Rect GetUntouchableFooterRect() => KRTUIManager.instance.toolBar is { } toolbar && toolbar.IsToolbarShowing()
        ? new Rect(-toolbar.GetWidth() / 2, -GetCanvasHeight() / 2, toolbar.GetWidth(), toolbar.GetHeight()) : default;

    // A hit anywhere on the stock, a foundation or the waste's fan selects that stack's top card.
    protected override KRTCard? GetCardHit(Vector3 world, List<KRTCard> cards)
    {
        foreach (KRTCard card in cards)
        {
            // The first card on a stock, foundation or tableau decides. Waste cards match no case,
            // so the loop passes over them and the waste is judged by its hit rectangle below.
            switch (card.myStack?.type)
            {
                case KRTCardStack.StackType.STOCK or KRTCardStack.StackType.FOUNDATION: return card.myStack.GetTopCard();
                case KRTCardStack.StackType.TABLEAU: return card;
            }
        }
        if (Logic.playfield.waste is { } waste && waste.GetHitRect().Contains(new Vector2(world.X, world.Y)))
            return waste.GetTopCard();
        return null;
    }

    /// <summary>
    /// Scales the canvas's short side by the window's shape: a 1000 by 2000 window gives twice the
    /// short side, a 2000 by 1000 window gives the short side itself.
    /// </summary>
    private static float GetCanvasHeight() => Canvas.ShortSide * Window.Height / Math.Min(Window.Width, Window.Height);

    /// <summary>
    /// When several foundations accept the card, the first in the array wins. A missing array
    /// counts as no foundations.
    /// </summary>
    private static WenFoundationStack? FindFoundation(KRTCard card) =>
        Array.Find(Logic.playfield.foundations ?? [], pile => pile.CanAdd(card));

    /// <summary>
    /// The card's own stack is left out, so a tap cannot choose the place where the card already
    /// lies.
    /// </summary>
    private static WenTableauStack? FindTableau(KRTCard card) =>
        Array.Find(Logic.playfield.tableauStacks ?? [], pile => pile != card.myStack && pile.CanAdd(card));

    private static void Move(KRTCardStack from, KRTCardStack to, int count) =>
        Logic.HandleMoveMade(new KRTMoveData(from, to, count, Logic.gameplayTime, (int)GameLogic.MoveType.Normal, isUndo: false));
}
