namespace KRT.UI;

/// <summary>Provides a carousel's cells and decorates them by their distance from its middle.</summary>
public interface KRTICarouselScrollerDelegate
{
    int GetNumberOfCells();

    float GetCellViewSize(int argDataIndex);

    SceneObject GetCellView(int argDataIndex);

    /// <param name="argDistance">From 0 in the middle to 1 at the edge and beyond.</param>
    void DecorateCellView(KRTCarouselScroller argScroller, SceneObject argCell, float argDistance, int argDataIndex, int argCellIndex);
}
