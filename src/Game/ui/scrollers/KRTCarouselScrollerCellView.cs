namespace KRT.UI;

/// <summary>A cell of a carousel.</summary>
public class KRTCarouselScrollerCellView : Component;
