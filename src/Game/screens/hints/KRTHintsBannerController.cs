using KRT.Animations;

namespace KRT.UI;

/// <summary>
/// The hints banner, which shows a hint's text above the toolbar. It is created once, and shown by activating its object.
/// </summary>
public class KRTHintsBannerController : KRTMultiLayoutUI<KRTHintsBannerElements>
{
    private KRTCanvasGroupAlphaTweener? fadeInTweener, fadeOutTweener;

    public CanvasGroup hintFadeTarget = null!;

    public void SetHintText(string argText) => ForEachLayout(e => e.SetHintText(argText));

    public void SetCanvasPosition(float argX, float argY) => ForEachLayout(e => e.SetCanvasPosition(argX, argY));

    public float GetHeight() => currentlyDisplayedElement.GetHeight();

    public void SetWidth(float argWidth) => ForEachLayout(e => e.SetWidth(argWidth));

    /// <summary>Sets the banner's distance from the bottom edge.</summary>
    public void SetBottom(float argHeight) => ForEachLayout(e =>
        e.hintBanner.Rect.AnchoredPosition = e.hintBanner.Rect.AnchoredPosition with { Y = argHeight });

    /// <summary>Fades the text in, holds it, and fades it out.</summary>
    /// <param name="argFadeOutDuration">If negative, the text stays until <see cref="CancelHintUI"/>.</param>
    /// <param name="argOnFadedOut">Runs when the fade-out completes, but not when it is cancelled.</param>
    public void ShowBannerWithText(
        string argText, float argFadeInDuration, float argShowTime, float argFadeOutDuration, Action? argOnFadedOut = null)
    {
        CancelHintUI();
        SetHintText(argText);
        hintFadeTarget.Alpha = 0;
        fadeInTweener = new KRTCanvasGroupAlphaTweener();
        fadeInTweener.Init(0, 1, hintFadeTarget, argFadeInDuration, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut);
        fadeInTweener.Start();
        if (argFadeOutDuration >= 0)
        {
            fadeOutTweener = new KRTCanvasGroupAlphaTweener();
            fadeOutTweener.Init(
                1, 0, hintFadeTarget, argFadeOutDuration, argFadeInDuration + argShowTime, KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
                {
                    Object.Active = false;
                    argOnFadedOut?.Invoke();
                });
            fadeOutTweener.Start();
        }
        Object.Active = true;
    }

    public void CancelHintUI()
    {
        fadeInTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        fadeOutTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        fadeInTweener = fadeOutTweener = null;
        Object.Active = false;
    }
}
