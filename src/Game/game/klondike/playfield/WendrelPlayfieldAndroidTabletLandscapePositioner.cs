/*
 * Sizes cards and places the stacks for wide, roomy windows, taking the card size from the window
 * and deriving the spacing from the card; LayoutSideColumns completes the values.
 */
namespace Wendrel;

/// <summary>The landscape positioner for tablets and desktop windows.</summary>
public sealed class WendrelPlayfieldAndroidTabletLandscapePositioner(WendrelPlayfield playfield) : WendrelPlayfieldPositionerBase(playfield)
{
    /// <summary>
    /// The tighter of the width and height limits wins, rounded down to whole units: a width of
    /// 1000 allows 87.
    /// </summary>
    public override float CalculateCardWidth(Rect camera) =>
        MathF.Floor(Math.Min(camera.Width * 0.0875f, WENDREL_CARD_WIDTH_HEIGHT_RATIO * camera.Height * 0.185f));

    protected override float GetCardFaceDownSpacingRatio() => 8;

    protected override void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values)
    {
        float height = cardRect.Height, half = height / 2;
        values.stackWidth = cardRect.Width;
        values.tableauXSpread = 0.1f * cardRect.Width;
        values.tableauYStart = area.Top - TOP_BUFFER * area.Height - half;
        values.foundationYSpread = MathF.Floor(1.09375f * height);
        // The foundations are centered between the header and the lower edge of the window.
        float column = (GameLogic.NUM_FOUNDATIONSTACKS - 1) * values.foundationYSpread + height;
        // With a height of 800, a top offset of 100 and a column of 500, 200 remain, so 100 lie
        // above the first card.
        values.foundationYStart = area.Top - half - 0.5f * (cameraRect.Height - GetPlayfieldTopOffset() - column);
        LayoutSideColumns(area, values);
    }
}
