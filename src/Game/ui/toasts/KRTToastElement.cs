/*
 * Turns a toast config into what one layout displays: text, icon, tap handler and height.
 * ConfigToast does this in one pass and stores a height for each orientation. UpdateToastYPosition
 * then applies the height of the current orientation, so it can be called again on its own when
 * the screen turns.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>The elements of one layout of a toast.</summary>
public class KRTToastElement : Component, KRTIMultiLayoutElement
{
    /// <summary>
    /// Heights closer to zero than this count as not set, and the Y position is then not written.
    /// </summary>
    private const float AS_AUTHORED = 0.0001f;

    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;

    /// <summary>Covers the toast. Its Y position is the toast's height above the lower edge.</summary>
    public Button clickableArea = null!;

    public Label toastLabel = null!;
    public KRTHotSwapImage toastIcon = null!;
    public float portraitYPosition;
    public float landscapeYPosition;

    public virtual KRTLayout layoutType { get; set; } = new();

    public virtual void ConfigToast(KRTToastConfig argConfig)
    {
        SetToastText(argConfig.tappedCB is not null && argConfig.shouldUnderlineTextIfTappable
            ? $"<u>{argConfig.text}</u>" : argConfig.text);
        SetToastImage(argConfig.icon);
        clickableArea.Clicked.Set(argConfig.tappedCB);
        // Only the height follows the safe area.
        (float x, float width) = (Rect.AnchoredPosition.X, Rect.Width);
        KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(Rect);
        Rect.AnchoredPosition = Rect.AnchoredPosition with { X = x };
        Rect.SetWidth(width);
        KRTUIManager ui = KRTUIManager.instance;
        // The toast offset goes only to the orientation in use. In portrait, a configured 120 with
        // a bottom inset of 34 and an offset of 10 gives 120 - 34 + 10 = 96.
        portraitYPosition = Lowered(argConfig.portraitYPosition) + (KRTUIManager.isPortrait ? ui.GetToastVerticalOffset() : 0);
        landscapeYPosition = Lowered(argConfig.landscapeYPosition) + (KRTUIManager.isLandscape ? ui.GetToastVerticalOffset() : 0);
        UpdateToastYPosition();

        // Takes the bottom inset off, because the rectangle has just been fitted to the safe area.
        // 0 stays 0, so that it keeps its meaning of "not set".
        float Lowered(float position) => position == 0 ? 0 : position - ui.safeAreaBottomOffset;
    }

    public virtual void SetToastText(string argText) => toastLabel.Text = argText;

    public virtual void SetToastImage(ToastImages argIcon)
    {
        // None hides the icon's object and skips the swap, as there is no picture to swap to.
        toastIcon.Object.Active = argIcon != ToastImages.None;
        if (argIcon != ToastImages.None)
            toastIcon.SwapTo(argIcon);
    }

    public virtual void UpdateToastYPosition()
    {
        float y = KRTUIManager.isPortrait ? portraitYPosition : landscapeYPosition;
        if (MathF.Abs(y) >= AS_AUTHORED)
            clickableArea.Rect.AnchoredPosition = clickableArea.Rect.AnchoredPosition with { Y = y };
    }
}
