namespace KRT.UI;

/// <summary>One page: a picture and what it tells.</summary>
public class KRTPaginatedPopupPage : Component
{
    public CanvasGroup _group = null!;
    public Label _pageText = null!;
    public Image pageImage = null!;
    public KRTTextButton? _pageButton;
}
