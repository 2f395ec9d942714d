using KRT.Common;
using KRT.UI;

namespace Wendrel;

// The pictures of empty piles.
public partial class WendrelPlayfield
{
    private enum StackBackgroundType { Tableau, Foundation, StockReshuffle, StockX }

    private static readonly Vector2 s_spotSize = new(0.98f * 100 / 149, 0.98f);

    private readonly Material[] cardSpotMaterials = [new(), new(), new()];
    private readonly List<Texture?> cardSpotAssets = [];
    private KRTCardStackBackgroundDefinition? currCardStackDefinition;

    /// <summary>Whether the stock says that it cannot be turned over any more.</summary>
    public void SetStockRedXVisible(bool visible) =>
        ShowSpot(2, visible ? StackBackgroundType.StockX : StackBackgroundType.StockReshuffle, stock is null ? [] : [stock]);

    public override void ChangeCardSpotBackground(KRTCardStackBackgroundDefinition design)
    {
        if (design == currCardStackDefinition || !Engine.IsRunning)
            return;
        currCardStackDefinition = design;
        foreach (Texture? texture in cardSpotAssets)
            texture?.Dispose();
        cardSpotAssets.Clear();
        int height = (int)GetCardSizePixelsForOrientation(KRT.UI.KRTLayout.LayoutOrientations.Landscape).Y;
        foreach (string name in design.backgroundAssetNames)
            cardSpotAssets.Add(Load($"{design.assetBundleName}/{name}.svg", Math.Max(1, height)));
        ShowSpots();
    }

    private void ShowSpots()
    {
        ShowSpot(0, StackBackgroundType.Tableau, tableauStacks ?? []);
        ShowSpot(1, StackBackgroundType.Foundation, foundations ?? []);
        SetStockRedXVisible(false);
    }

    private void ShowSpot(int material, StackBackgroundType type, IReadOnlyList<KRTCardStack> piles)
    {
        if ((int)type >= cardSpotAssets.Count || cardSpotAssets[(int)type] is not { } texture)
            return;
        cardSpotMaterials[material].Texture = texture;
        foreach (KRTCardStack pile in piles)
            pile.SetBackground(cardSpotMaterials[material], s_spotSize, new Rect(0, 0, 1, 1));
    }

    private static Texture? Load(string path, int height)
    {
        if (Content.Load<byte[]>(path) is not { } svg)
            return null;
        using Bitmap picture = new Drawing(svg).Paint(height);
        return new Texture(picture);
    }
}
