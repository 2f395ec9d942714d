/*
 * Applies text, width and position to one layout of the hints banner, for a controller that
 * repeats the call on its layouts.
 */
namespace KRT.UI;

/// <summary>One layout of the hints banner.</summary>
public class KRTHintsBannerElements : Component, KRTIMultiLayoutElement
{
    public Image hintBanner = null!;
    public Label hintLabel = null!;

    public virtual KRTLayout layoutType { get; set; } = new();

    public float GetHeight() => hintBanner.Rect.Height;

    public void SetWidth(float argWidth) => hintBanner.Rect.SetWidth(argWidth);

    public void SetHintText(string argText) => hintLabel.Text = argText;

    /// <summary>
    /// Moves this component's own rectangle, whereas the controller's SetBottom moves that of
    /// hintBanner.
    /// </summary>
    public void SetCanvasPosition(float argX, float argY) => Rect.AnchoredPosition = new Vector2(argX, argY);
}
