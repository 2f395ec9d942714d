namespace KRT.UI;

/// <summary>One page of a paginated popup: an image and a text.</summary>
public class KRTPaginatedPopupPage : Component
{
    public CanvasGroup _group = null!;
    public Label _pageText = null!;
    public Image pageImage = null!;

    /// <summary>An optional button that closes the popup. It replaces Next on this page.</summary>
    public KRTTextButton? _pageButton;

    /// <summary>Loads the image's sprite while the page is active. Only pages whose sprite is chosen at run time have one.</summary>
    public KRTRawImageResourceLoader? pageRawImageLoader;

    public CanvasGroup group => _group;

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
