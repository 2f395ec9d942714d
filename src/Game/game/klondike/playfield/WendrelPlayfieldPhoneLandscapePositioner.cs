/*
 * Lays out the landscape table on phones: it sets the tableau's height, the column gaps and the
 * foundations' vertical spacing, then calls the base's LayoutSideColumns, which derives the
 * remaining positions from them.
 */
namespace Wendrel;

/// <summary>The landscape positioner for phones.</summary>
public sealed class WendrelPlayfieldPhoneLandscapePositioner(WendrelPlayfield playfield) : WendrelPlayfieldPositionerBase(playfield)
{
    private const float TOO_SQUARE = 1.48f;

    private bool IsTooSquare => cameraRect.Width / cameraRect.Height < TOO_SQUARE;

    public override float CalculateCardWidth(Rect camera) =>
        camera.Width / camera.Height < TOO_SQUARE ? camera.Width * 0.0875f : base.CalculateCardWidth(camera);

    protected override void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values)
    {
        const int count = GameLogic.NUM_FOUNDATIONSTACKS;
        float height = cardRect.Height, half = height / 2;
        values.tableauYStart = area.Top - TOP_BUFFER * area.Height - half;
        values.tableauXSpread = MathF.Floor(area.Width / 142);
        // The foundations start below the header's button and end at the lower edge of the window.
        float top = values.tableauYStart + half - GetHeaderButtonHeight(), room = top - cameraRect.Y;
        // Spare height is shared among the gaps, held between 3 and 9.375 percent of a card. Four
        // cards of 100 in a room of 430 give (430 - 20 - 400) / 3 = 3.33.
        float gap = Math.Clamp((room - 0.2f * height - count * height) / (count - 1), 0.03f * height, 0.09375f * height);
        values.foundationYSpread = MathF.Floor(gap + height);
        values.foundationYStart = MathF.Floor(top - half - 0.5f * Math.Max(room - count * height - (count - 1) * gap, 0.2f * height));
        // The default stack width comes from the shorter side and would exceed the smaller card
        // used at this ratio, spreading the columns too far.
        if (IsTooSquare)
            values.stackWidth = cardRect.Width;
        LayoutSideColumns(area, values);
    }

    private float GetHeaderButtonHeight() => ConvertCanvasSpaceScalarToPlayfieldSpace(
        playfield.presenter.margins.HeaderButton);
}
