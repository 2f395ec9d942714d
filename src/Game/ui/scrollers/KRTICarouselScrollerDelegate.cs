namespace KRT.UI;

/// <summary>Knows the cells of a carousel and draws them by how near they are to its middle.</summary>
public interface KRTICarouselScrollerDelegate
{
    int GetNumberOfCells();

    float GetCellViewSize(int argDataIndex);

    SceneObject GetCellView(int argDataIndex);

    /// <param name="argDistance">From 0 in the middle to 1 at the edge and beyond.</param>
    void DecorateCellView(KRTCarouselScroller argScroller, SceneObject argCell, float argDistance, int argDataIndex, int argCellIndex);
}
