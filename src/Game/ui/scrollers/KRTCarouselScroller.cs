namespace KRT.UI;

/// <summary>A row of cells of which the middle one stands out.</summary>
public class KRTCarouselScroller : ListView;
