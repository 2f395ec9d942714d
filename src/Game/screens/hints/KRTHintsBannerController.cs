using KRT.Animations;

namespace KRT.UI;

/// <summary>Says a hint in words, above the toolbar. It lives as long as the program and is shown by being active.</summary>
public class KRTHintsBannerController : KRTMultiLayoutUI<KRTHintsBannerElements>
{
    private KRTCanvasGroupAlphaTweener? fadeInTweener, fadeOutTweener;

    public CanvasGroup hintFadeTarget = null!;

    public void SetHintText(string argText) => ForEachLayout(e => e.SetHintText(argText));

    public void SetCanvasPosition(float argX, float argY) => ForEachLayout(e => e.SetCanvasPosition(argX, argY));

    public float GetHeight() => currentlyDisplayedElement.GetHeight();

    public void SetWidth(float argWidth) => ForEachLayout(e => e.SetWidth(argWidth));

    /// <summary>How far above the lower edge it stands.</summary>
    public void SetBottom(float argHeight) => ForEachLayout(e =>
        e.hintBanner.Rect.AnchoredPosition = e.hintBanner.Rect.AnchoredPosition with { Y = argHeight });

    /// <summary>Lets the words come, stay and go.</summary>
    /// <param name="argFadeOutDuration">Below 0 they stay until <see cref="CancelHintUI"/>.</param>
    /// <param name="argOnFadedOut">Runs when they are gone by themselves.</param>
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
