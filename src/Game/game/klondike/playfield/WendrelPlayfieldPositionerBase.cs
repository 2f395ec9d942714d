/*
 * Sizes the cards and positions the piles for the window's present shape. LayoutCardStacks drives
 * the work: it measures the camera, rescales the deck, fills a values object with default widths,
 * lets the subclass's LayoutForOrientation add the positions, and copies the result onto the
 * piles. Layouts with side columns can finish through LayoutSideColumns. The toolbar and floating
 * button getters only return what the last layout stored, so they are meaningful once
 * LayoutCardStacks has run.
 */
using KRT.Common;
using KRT.Extensions;

namespace Wendrel;

/// <summary>What all Klondike positioners share: the card size, and the depth and spacing of the stacks.</summary>
public abstract class WendrelPlayfieldPositionerBase(WendrelPlayfield table) : KRTPlayfieldPositioner(table)
{
    public const float WENDREL_CARD_WIDTH_HEIGHT_RATIO = 100f / 149, BACKGROUND_Z = 300, BACKGROUND_ELEMENT_Z = 299;

    protected const float TOP_BUFFER = 0.01f;

    /// <summary>
    /// A spot's local depth is its target depth less the pile's, so a tableau spot at 100 + 199
    /// lands on 299. Foundation piles step down from 150 by 5, and their spots keep a fixed offset
    /// of 148.
    /// </summary>
    private const float TABLEAU_CARDS_Z_START = 100, FOUNDATION_CARDS_Z_START = 150, STOCK_CARDS_Z_START = 20, WASTE_CARDS_Z_START = 10,
        FOUNDATION_Z_STEP = 5, FOUNDATION_SPOT_DEPTH = 148;

    private Vector2 floatingButtonPlayfieldPosition;
    private PivotPreset floatingButtonPlayfieldPivot;
    private float toggleToolbarPositionY;

    private protected bool IsRightHanded => playfield.settings.handedness.value == KRTHandedness.Right;

    public override Vector2 GetFloatingButtonOffset() => floatingButtonPlayfieldPosition;

    public override PivotPreset GetFloatingButtonPivot() => floatingButtonPlayfieldPivot;

    public override float GetToolbarToggleWorldYPosition() => toggleToolbarPositionY;

    /// <summary>
    /// Seven columns of 1.048 card widths have to fit the shorter side: 750 / 7.336 is 102.2,
    /// floored to 102.
    /// </summary>
    public override float CalculateCardWidth(Rect camera) =>
        MathF.Floor(camera.SmallerDimension() / (GameLogic.NUM_TABLEAUSTACKS * 1.048f));

    public override void LayoutCardStacks()
    {
        Rect camera = playfield.GetCameraRect();
        // Has to run before LayoutForOrientation, because the layouts read cardRect.
        CalculateCardSize(camera);
        float shorter = camera.SmallerDimension(), height = cardRect.Height;
        // These are defaults that a layout may replace. The stack width is rounded up, so 750 *
        // 0.984375 / 7 = 105.5 becomes 106.
        var values = new WendrelPlayfieldLayoutValues
        {
            wasteXOffset = MathF.Floor(shorter / 20),
            stackWidth = MathF.Ceiling(shorter * 0.984375f / GameLogic.NUM_TABLEAUSTACKS),
        };
        Rect area = GetPlayfieldRect();
        LayoutForOrientation(area, values);
        toggleToolbarPositionY = values.toolbarToggleY;
        floatingButtonPlayfieldPosition = new Vector2(values.floatingButtonsX, values.floatingButtonsY);
        floatingButtonPlayfieldPivot = values.floatingButtonsPivot;
        // With a null array the comparison is false and the loop is skipped; the foundations below
        // work the same way.
        for (int i = 0; i < table.tableauStacks?.Length; i++)
        {
            WenTableauStack pile = table.tableauStacks[i];
            Place(
                pile, values.tableauXStart + (values.stackWidth + values.tableauXSpread) * i, values.tableauYStart, TABLEAU_CARDS_Z_START,
                BACKGROUND_ELEMENT_Z - TABLEAU_CARDS_Z_START);
            pile.cardFaceUpYOffset = MathF.Floor(height / GetCardFaceUpSpacingRatio());
            pile.cardFaceDownYOffset = MathF.Floor(height / GetCardFaceDownSpacingRatio());
            // The room from the first card's lower edge to the area's bottom: 600 - 0 - 75 = 525
            // for a card 150 high.
            pile.availableHeight = MathF.Floor(values.tableauYStart - area.Y - height / 2);
        }
        for (int i = 0; i < table.foundations?.Length; i++)
        {
            Place(
                table.foundations[i],
                values.foundationXStart + values.foundationXSpread * i, values.foundationYStart - values.foundationYSpread * i,
                FOUNDATION_CARDS_Z_START - FOUNDATION_Z_STEP * i, FOUNDATION_SPOT_DEPTH);
        }
        if (table.stock is { } stock)
            Place(stock, values.stockXStart, values.stockYStart, STOCK_CARDS_Z_START, BACKGROUND_ELEMENT_Z - STOCK_CARDS_Z_START);
        if (table.waste is not { } waste)
            return;
        waste.Transform.Position = GetPixelAlignedVector(values.wasteXStart, values.wasteYStart, WASTE_CARDS_Z_START);
        waste.xOffset = values.wasteXOffset;
    }

    // The spacing of a tableau stack's cards is the card height divided by these ratios.

    protected virtual float GetCardFaceDownSpacingRatio() => Window.IsTablet ? 20.816402f : 8.802084f;

    /// <summary>
    /// A larger ratio packs the cards tighter. On a phone a card 150 high is offset by 46 when face
    /// up and by 17 when face down.
    /// </summary>
    protected virtual float GetCardFaceUpSpacingRatio() => Window.IsTablet ? 3.0416667f : 3.25f;

    /// <summary>Computes the stacks' positions inside an area. The card size is already known.</summary>
    protected abstract void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values);

    /// <summary>
    /// Puts the tableau in the middle, the foundations in a column on one side, and the waste above the stock on the other.
    /// </summary>
    protected void LayoutSideColumns(Rect area, WendrelPlayfieldLayoutValues values)
    {
        // Needs foundationYStart, tableauYStart, tableauXSpread and stackWidth to be set already.
        // The fan is the width of three overlapping waste cards, such as 100 + 2 * 20 = 140.
        const int count = GameLogic.NUM_TABLEAUSTACKS;
        float card = cardRect.Width, half = card / 2, margin = MathF.Floor(area.Width / 80), fan = card + 2 * values.wasteXOffset;
        float width = MathF.Round(count * values.stackWidth + (count - 1) * values.tableauXSpread);
        values.toolbarToggleY = area.Center.Y;
        values.wasteYStart = values.foundationYStart;
        values.stockYStart = values.foundationYStart - MathF.Floor(1.25f * cardRect.Height);
        values.floatingButtonsY = values.tableauYStart + cardRect.Height / 2;
        if (IsRightHanded)
        {
            values.foundationXStart = area.X + margin + half;
            values.wasteXStart = area.Right - (margin + fan) + half;
            // Puts the stock below the last card of the fan, at the outer edge.
            values.stockXStart = values.wasteXStart + 2 * values.wasteXOffset;
            // Leaves equal gaps on both sides of the tableau. With card 100, width 760,
            // foundations at 60 and waste at 1140, the gap is (1080 - 860) / 2 = 110 and the first
            // column's center is 270.
            values.tableauXStart = values.foundationXStart + card + (values.wasteXStart - values.foundationXStart - (width + card)) / 2;
            values.floatingButtonsX = values.foundationXStart - half;
            values.floatingButtonsPivot = PivotPreset.TopLeft;
            return;
        }
        values.foundationXStart = area.Right - margin - half;
        values.wasteXStart = values.stockXStart = area.X + margin + half;
        float end = values.wasteXStart + fan;
        // The same centering, mirrored: the tableau sits midway between the fan's right edge, half
        // a card before end, and the foundations' left edge.
        values.tableauXStart = half + end + (values.foundationXStart - end - (width + card)) / 2;
        values.floatingButtonsX = values.foundationXStart + half;
        values.floatingButtonsPivot = PivotPreset.TopRight;
    }

    private void CalculateCardSize(Rect camera)
    {
        (cardRect, cardScale) = CalculateCardRectAndScalerForPlayfield(camera);
        foreach (KRTCard card in playfield.deck?.myCards ?? [])
            card.UpdateNormalScale(cardScale);
    }

    private void Place(KRTCardStack pile, float x, float y, float z, float spotDepth)
    {
        pile.Transform.Position = GetPixelAlignedVector(x, y, z);
        // The Z scale stays 1 so that the spot's local depth is not scaled along with the card.
        pile.Transform.LocalScale = new Vector3(cardScale, cardScale, 1);
        pile.background.Transform.LocalPosition = new Vector3(0, 0, spotDepth);
    }
}
