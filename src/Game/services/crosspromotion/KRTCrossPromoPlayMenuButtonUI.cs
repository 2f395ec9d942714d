/*
 * Passes a promo's looks and click action on to the widgets of one button. The background,
 * secondary icon and click area are optional, and their setters do nothing where a layout lacks
 * them.
 */
using KRT.UI;

namespace KRT.CrossPromotion;

/// <summary>The cross-promotion button in one layout of the play menu.</summary>
public class KRTCrossPromoPlayMenuButtonUI : Component
{
    public Image appIcon = null!;
    public Label mainText = null!;
    public Image? backgroundImage, secondaryIcon;
    public Button downloadButton = null!;
    public Button? clickArea;

    public KRTLayout layout { get; set; } = new();

    public void SetAppIcon(Sprite icon) => appIcon.Sprite = icon;

    public void SetMainText(string text) => mainText.Text = text;

    public void SetBackgroundColor(Color color)
    {
        if (backgroundImage is { } background)
            background.Color = color;
    }

    public void SetDownloadButtonColor(Color color)
    {
        // The colour belongs to the image on the button's own object, so a button without one
        // stays as it is.
        if (downloadButton.Object.Get<Image>() is { } face)
            face.Color = color;
    }

    public void SetSecondaryIcon(Sprite icon)
    {
        if (secondaryIcon is { } image)
            image.Sprite = icon;
    }

    public void SetClickAction(Action action)
    {
        // Both areas get the same action; a missing click area is skipped.
        foreach (Button? button in (ReadOnlySpan<Button?>)[clickArea, downloadButton])
            button?.Clicked.Set(action);
    }
}
