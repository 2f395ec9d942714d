using KRT.Animations;

namespace KRT.UI;

/// <summary>Says a hint in words, above the toolbar.</summary>
public class KRTHintsBannerController : KRTMultiLayoutUI<KRTHintsBannerElements>
{
    private KRTCanvasGroupAlphaTweener? fadeInTweener, fadeOutTweener;

    public CanvasGroup hintFadeTarget = null!;

    public void SetHintText(string argText) => ForEachLayout(e => e.hintLabel.Text = argText);

    public float GetHeight() => currentlyDisplayedElement.hintBanner.Rect.Height;

    public void SetWidth(float argWidth) => ForEachLayout(e => e.hintBanner.Rect.SetWidth(argWidth));

    /// <summary>How far above the lower edge it stands.</summary>
    public void SetBottom(float argHeight) => ForEachLayout(e =>
        e.hintBanner.Rect.AnchoredPosition = e.hintBanner.Rect.AnchoredPosition with { Y = argHeight });

    /// <summary>Lets the words come, stay and go.</summary>
    public void ShowBannerWithText(
        string argText, float argFadeInDuration, float argShowTime, float argFadeOutDuration, Action? argOnFadedOut = null)
    {
        CancelHintUI();
        SetHintText(argText);
        Object.Active = true;
        fadeInTweener = new KRTCanvasGroupAlphaTweener();
        fadeInTweener.Init(0, 1, hintFadeTarget, argFadeInDuration);
        fadeOutTweener = new KRTCanvasGroupAlphaTweener();
        fadeOutTweener.Init(1, 0, hintFadeTarget, argFadeOutDuration, argFadeInDuration + argShowTime, argOnComplete: () =>
        {
            Object.Active = false;
            argOnFadedOut?.Invoke();
        });
        fadeInTweener.Start();
        fadeOutTweener.Start();
    }

    public void CancelHintUI()
    {
        fadeInTweener?.Remove(false, false);
        fadeOutTweener?.Remove(false, false);
        fadeInTweener = fadeOutTweener = null;
        Object.Active = false;
    }
}
