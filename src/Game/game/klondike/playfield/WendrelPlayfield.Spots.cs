/*
 * Paints the pictures that mark empty stacks and hands them to the stacks as backgrounds.
 * ShowSpots is the full refresh: PaintSpots renders the design at the current card size if needed,
 * then ShowSpot assigns a picture to each group's material. The stock switches between two
 * pictures, and its choice is remembered so that a refresh keeps it.
 */
using KRT.Common;

namespace Wendrel;

// Card spots: the sprites that mark empty stacks.
public partial class WendrelPlayfield
{
    /// <summary>
    /// The numeric values index cardSpotAssets, so their order must match the design's resource
    /// file names.
    /// </summary>
    private enum StackBackgroundType { Tableau, Foundation, StockReshuffle, StockX }

    private const int TABLEAU_MATERIAL_INDEX = 0, FOUNDATION_MATERIAL_INDEX = 1, STOCK_MATERIAL_INDEX = 2;

    /// <summary>A spot is a little smaller than a card, so that a card covers it.</summary>
    private const float SPOT_SIZE = 0.98f;

    /// <summary>
    /// One material per group; the two stock pictures take turns on the third.
    /// </summary>
    private readonly Material[] cardSpotMaterials = [new(), new(), new()];
    private readonly List<Texture?> cardSpotAssets = [];
    private KRTCardStackBackgroundDefinition? currCardStackDefinition;
    private Vector2 _spotPixels;
    private bool _isStockRedXVisible;

    /// <summary>In card heights.</summary>
    public Vector2 cardSpotBackgroundDimensions => _spotPixels / GetCardScale();

    /// <summary>Shows or hides the red X that marks a stock that cannot be recycled.</summary>
    public void SetStockRedXVisible(bool visible)
    {
        _isStockRedXVisible = visible;
        StackBackgroundType type = visible ? StackBackgroundType.StockX : StackBackgroundType.StockReshuffle;
        ShowSpot(STOCK_MATERIAL_INDEX, type, stock is null ? [] : [stock]);
    }

    public override void ChangeCardSpotBackground(KRTCardStackBackgroundDefinition design)
    {
        if (design == currCardStackDefinition)
            return;
        currCardStackDefinition = design;
        // Clearing the size makes PaintSpots see a difference and render the new design even
        // though the cards have not changed size.
        _spotPixels = default;
        _isStockRedXVisible = false;
        ShowSpots();
    }

    private void ShowSpots()
    {
        PaintSpots();
        ShowSpot(TABLEAU_MATERIAL_INDEX, StackBackgroundType.Tableau, tableauStacks ?? []);
        ShowSpot(FOUNDATION_MATERIAL_INDEX, StackBackgroundType.Foundation, foundations ?? []);
        SetStockRedXVisible(_isStockRedXVisible);
    }

    private void ShowSpot(int material, StackBackgroundType type, IReadOnlyList<KRTCardStack> piles)
    {
        if (!presenter.hasWindow)
            return;
        // A picture that is missing from the list gives an empty texture instead of an index
        // error.
        cardSpotMaterials[material].Texture = (int)type < cardSpotAssets.Count ? cardSpotAssets[(int)type] : null;
        foreach (KRTCardStack pile in piles)
            pile.SetBackground(cardSpotMaterials[material], cardSpotBackgroundDimensions, KRTUtil.DEFAULT_UV_RECT);
    }

    // A margin of whole pixels to the card's edges keeps the outlines sharp.
    private void PaintSpots()
    {
        Vector2 card = GetCurrentCardRect().Size;
        // A card of 200 by 300 pixels gets margins of 2 and 3 on each side, so the spot is 196 by
        // 294.
        Vector2 pixels = card - 2 * Vector2.Round(card * (1 - SPOT_SIZE) / 2);
        // Layout updates call this often; an unchanged size ends here, before any file is read.
        if (pixels == _spotPixels || pixels.Y <= 0 || currCardStackDefinition is not { } design || !presenter.hasWindow)
            return;
        _spotPixels = pixels;
        foreach (Texture? old in cardSpotAssets)
            old?.Dispose();
        cardSpotAssets.Clear();
        foreach (string name in design.GetResourceFileNames())
        {
            byte[]? file = name.Length > 0 ? design.ReadPicture(name) : null;
            using Bitmap? picture = file is null ? null : new Drawing(file).Paint((int)pixels.X, (int)pixels.Y);
            // A missing picture still takes a place as null, so that later pictures keep their
            // indexes.
            cardSpotAssets.Add(picture is null ? null : new Texture(picture));
        }
    }
}
