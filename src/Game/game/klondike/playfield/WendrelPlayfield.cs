/*
 * Builds the Klondike stacks, deals cards into them and keeps cards and spots in place as the
 * window changes. CreateStacksBasedOnLayout must run before AddDealCardsToStacks, which does
 * nothing without tableau stacks. Positions and card scale come from the positioner for the
 * current orientation, made in the first update. PositionAllCards places everything at once and
 * leaves the stock to PositionStockCards, which can also slide its cards.
 */
using KRT.Animations;
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>The Klondike playfield: seven tableau stacks, four foundations, stock and waste.</summary>
public partial class WendrelPlayfield : KRTLayoutPlayfield, KRTISaveable
{
    private const float STOCK_SLIDE_SECONDS = 0.25f;

    /// <summary>
    /// Both are null until DoFirstUpdate has run; GetCardScale returns 1 until then.
    /// </summary>
    private WendrelPlayfieldPositionerBase? portraitPositioner, landscapePositioner;

    /// <summary>
    /// Evaluated at each access, so turning the window switches the positioner without further
    /// calls.
    /// </summary>
    public override KRTPlayfieldPositioner? positioner => Window.IsPortrait ? portraitPositioner : landscapePositioner;

    public override KRTPlayfieldPositioner? GetPositionerForOrientation(KRTLayout.LayoutOrientations orientation) =>
        orientation == KRTLayout.LayoutOrientations.Portrait ? portraitPositioner : landscapePositioner;

    public override void DoFirstUpdate()
    {
        base.DoFirstUpdate();
        portraitPositioner = new WendrelPlayfieldPortraitPositioner(this);
        landscapePositioner = Window.IsTablet
            ? new WendrelPlayfieldAndroidTabletLandscapePositioner(this)
            : new WendrelPlayfieldPhoneLandscapePositioner(this);
    }

    public WenTableauStack[]? tableauStacks { get; private set; }

    public WenFoundationStack[]? foundations { get; private set; }

    public StockCardStack? stock { get; private set; }

    public WasteCardStack? waste { get; private set; }

    public override float GetCardWidthHeightRatio() => WendrelPlayfieldPositionerBase.WENDREL_CARD_WIDTH_HEIGHT_RATIO;

    public float GetCardScale() => positioner?.cardScale ?? 1;

    public override IReadOnlyList<KRTCardStack>? GetWinningAnimationFoundationCardStacks() => foundations;

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        // Runs after the base update, so that covering is judged by the positions which that
        // update leaves behind.
        CoverShadows();
        foreach (KRTSuitParticleSystem effect in suitEffects)
            effect.DoUpdate(timeVals);
    }

    public override bool UpdatePlayfield()
    {
        bool done = base.UpdatePlayfield();
        // A changed layout can change the card size, which the spots have to follow.
        ShowSpots();
        return done;
    }

    public override void LayoutCardStacks()
    {
        base.LayoutCardStacks();
        ShowSpots();
    }

    /// <summary>Klondike has a single layout, so the argument is ignored.</summary>
    public override void CreateStacksBasedOnLayout(KRTLayoutsReader.Layout? layout)
    {
        // The old stacks go first, since the fields below are about to be overwritten.
        DestroyAllStacks();
        waste = Create<WasteCardStack>("WasteStack");
        stock = Create<StockCardStack>("StockStack");
        tableauStacks = [.. Enumerable.Range(0, GameLogic.NUM_TABLEAUSTACKS).Select(i => Create<WenTableauStack>("TableauStack" + i))];
        foundations = [.. Enumerable.Range(0, GameLogic.NUM_FOUNDATIONSTACKS).Select(i => Create<WenFoundationStack>("Foundation" + i))];
        // This order defines the stack indexes: tableaus 0 to 6, foundations 7 to 10, stock 11,
        // waste 12. It must agree with STOCK_STACK_INDEX and WASTE_STACK_INDEX, and saved cards
        // and moves refer to stacks by these numbers.
        allStacks = [.. tableauStacks, .. foundations, stock, waste];
        for (int i = 0; i < allStacks.Length; i++)
            allStacks[i].stackIndex = i;
        ShowSpots();
    }

    public override void DestroyAllStacks()
    {
        base.DestroyAllStacks();
        // Other methods test these fields for null to learn whether a table exists, so they must
        // not keep destroyed stacks.
        tableauStacks = null;
        foundations = null;
        stock = null;
        waste = null;
    }

    /// <summary>Adds the deal's cards row by row to the tableau, and the rest to the stock.</summary>
    public override void AddDealCardsToStacks(KRTDealBase deal)
    {
        if (tableauStacks is null || deck is null)
            return;
        // Set before the first card is added, so the stacks never receive this deal's cards under
        // the previous deal's rule.
        TakeRuleOf(deal);
        int next = 0;
        if (deal is WendrelDeal { type: KRTDealBase.Type.SpecialEvent, specialEventRule: SpecialEventRuleLayout rule })
        {
            for (int i = 0; i < tableauStacks.Length; i++)
            {
                // This rule fills one stack completely before the next, unlike the normal deal, so
                // the same deck order gives a different table.
                for (int count = rule.cardsInStacks[i]; count > 0; count--)
                    tableauStacks[i].AddAlways(deal.GetCard(next++));
            }
        }
        else
        {
            // Row 0 gives a card to stacks 0 to 6, row 1 to stacks 1 to 6, and so on. Stack i ends
            // with i + 1 cards, 28 in all.
            for (int row = 0; row < tableauStacks.Length; row++)
            {
                for (int i = row; i < tableauStacks.Length; i++)
                    tableauStacks[i].AddAlways(deal.GetCard(next++));
            }
        }
        // Continues where the tableau stopped: after a normal deal of 28 cards, the remaining 24
        // of 52 go to the stock.
        while (next < deck.myCards.Count)
            stock!.AddAlways(deal.GetCard(next++));
        if (deal.type != KRTDealBase.Type.Tutorial)
            presenter.SaveSoon();
    }

    /// <summary>Passes the deal's face-up rule, if it has one, to the tableau stacks.</summary>
    public void TakeRuleOf(KRTDealBase? deal)
    {
        // Any other deal yields null, which also clears a rule left by an earlier deal.
        SpecialEventRuleFaceUp? rule =
            deal is WendrelDeal { type: KRTDealBase.Type.SpecialEvent, specialEventRule: SpecialEventRuleFaceUp faceUp } ? faceUp : null;
        foreach (WenTableauStack tableau in tableauStacks ?? [])
            tableau.faceUpRule = rule;
    }

    public override void PositionAllCards()
    {
        // Running tweens would move the cards away again after they are placed. Their completion
        // callbacks still run, so work that waits for a landing is not lost.
        foreach (KRTCard card in deck?.myCards ?? [])
            card.CancelAllAnimations(tweenValueToEnd: false, callOnComplete: true);
        foreach (KRTCardStack pile in allStacks ?? [])
        {
            // Stock cards must end face down, whereas the flip below turns cards face up;
            // PositionStockCards handles them.
            if (pile is StockCardStack)
                continue;
            for (int i = 0; i < pile.cards.Count; i++)
            {
                KRTCard card = pile.cards[i];
                card.Transform.LocalPosition = pile.GetPositionForCardIndex(i);
                // Waste and foundation cards are turned face up. A tableau card is turned only if
                // its stack wants it face up; otherwise it keeps its present side.
                if (pile is not WenTableauStack tableau || tableau.GetSideForCardIndex(i) == KRTCard.Side.Front)
                    card.FlipToSide(KRTCard.Side.Front, animate: false);
            }
        }
        PositionStockCards(animate: false);
    }

    /// <param name="isUndo">The top card is coming back from the waste: it keeps its depth until it has landed.</param>
    public void PositionStockCards(bool animate, bool isUndo = false)
    {
        if (stock is not { } pile)
            return;
        for (int i = 0; i < pile.cards.Count; i++)
        {
            KRTCard card = pile.cards[i];
            Vector3 place = pile.GetPositionForCardIndex(i);
            // Only the last card, the top one, can keep its depth; the cards below it slide to
            // their full position.
            if (animate)
                Slide(card.Transform, place, keepDepth: isUndo && i == pile.cards.Count - 1);
            else
                card.Transform.LocalPosition = place;
            card.FlipToSide(KRTCard.Side.Back, animate: false);
        }
    }

    // The playfield saves nothing: the cards' positions belong to the game state.

    public virtual void SaveMyData(KRTIStorageWriter writer) { }

    public virtual void LoadMyData(KRTIStorageReader reader) { }

    private static void Slide(Transform card, Vector3 place, bool keepDepth)
    {
        Vector3 start = card.LocalPosition;
        // With keepDepth, a card that starts at Z 5 and belongs at Z 1 travels at 5 and takes 1 on
        // completion. The callback sets the exact target in either case.
        KRTPositionTweener.GetPooledTween(
            start, keepDepth ? place with { Z = start.Z } : place, card, argDuration: STOCK_SLIDE_SECONDS,
            argEasingStyle: KRTTweenerBase.TweenEasing.CubeOut, argOnComplete: () => card.LocalPosition = place).Start();
    }

    /// <summary>
    /// The playfield is assigned in the setup callback, so the caller gets a stack that already
    /// knows its table.
    /// </summary>
    private T Create<T>(string name) where T : KRTCardStack, new() =>
        new SceneObject(name, Object).Add<T>(pile => pile.playfield = this);
}
