namespace KRT.UI;

/// <summary>One page: a picture and what it tells.</summary>
public class KRTPaginatedPopupPage : Component
{
    public CanvasGroup _group = null!;
    public Label _pageText = null!;
    public Image pageImage = null!;

    /// <summary>A page may end the reading with a button of its own, which then stands in the place of Next.</summary>
    public KRTTextButton? _pageButton;

    public KRTTextButton? pageButton => _pageButton;

    public string pageText { get => _pageText.Text; set => _pageText.Text = value; }

    public string pageButtonLabelText
    {
        get => _pageButton?.label.Text ?? "";
        set
        {
            if (_pageButton is { } button)
                button.label.Text = value;
        }
    }
}
