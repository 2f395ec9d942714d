namespace Wendrel;

/// <summary>A wide phone.</summary>
public sealed class WendrelPlayfieldPhoneLandscapePositioner(WendrelPlayfield playfield) : WendrelPlayfieldPositionerBase(playfield)
{
    private const float TOO_SQUARE = 1.48f, HEADER_BUTTON_HEIGHT = 160;

    public override float CalculateCardWidth(Rect camera) =>
        camera.Width / camera.Height < TOO_SQUARE ? camera.Width * 0.0875f : base.CalculateCardWidth(camera);

    protected override void LayoutForOrientation(Rect area, WendrelPlayfieldLayoutValues values)
    {
        const int count = GameLogic.NUM_FOUNDATIONSTACKS;
        float height = cardRect.Height, half = height / 2;
        values.tableauYStart = area.Top - TOP_BUFFER * area.Height - half;
        values.tableauXSpread = MathF.Floor(area.Width / 142);
        float top = values.tableauYStart + half - HEADER_BUTTON_HEIGHT * CanvasScale, room = top - cameraRect.Y;
        float gap = Math.Clamp((room - 0.2f * height - count * height) / (count - 1), 0.03f * height, 0.09375f * height);
        values.foundationYSpread = MathF.Floor(gap + height);
        values.foundationYStart = MathF.Floor(top - half - 0.5f * Math.Max(room - count * height - (count - 1) * gap, 0.2f * height));
        values.toolbarToggleY = area.Center.Y;
        values.wasteYStart = values.foundationYStart;
        values.stockYStart = values.foundationYStart - MathF.Floor(1.25f * height);
        if (cameraRect.Width / cameraRect.Height < TOO_SQUARE)
            values.stackWidth = cardRect.Width;
        LayoutSideColumns(area, values);
    }
}
