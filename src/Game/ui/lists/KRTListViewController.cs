using KRT.Ads;
using KRT.Animations;

namespace KRT.UI;

/// <summary>
/// A list view: a menu of rows, such as settings or statistics. Each row shows a model and rereads its values on every refresh.
/// </summary>
public partial class KRTListViewController
    : KRTMultiLayoutUI<KRTListViewElements>, KRTIDimmableView, KRTIFullScreenCover, KRTIBannerAdDisplayer
{
    public const float TABLET_ALPHA_DURATION = 0.25f;

    private CanvasGroup rootGroup = null!;
    private bool viewWasScrolled, viewWasShown;

    public bool showHideAlphaTweensEnabledForTablet;
    public bool _onlyDimTablet = true;
    public KRTBackgroundDimmer _dimmer = null!;

    /// <summary>Called for the Done button, the back key and a tap on the dimmer. It normally dismisses the menu.</summary>
    public Action? delOnDoneButtonPressed { get; set; }

    /// <summary>Called at most once each time the menu is shown.</summary>
    public Action? delOnFirstScrolled { get; set; }

    public bool destroyOnDismiss { get; set; }

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => _onlyDimTablet;

    public virtual bool clickingDimmerDismissesView => KRTUIManager.instance.isTablet;

    private bool UsesAlphaTweens => showHideAlphaTweensEnabledForTablet && KRTUIManager.instance.isTablet;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        rootGroup = Object.Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        ForEachLayout(e =>
        {
            e.SetDoneButtonCallback(OnDoneButtonPressed);
            e.SetScrollRectValueChangedCallback(OnScrollRectValueChanged);
        });
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        KRTListViewElements before = currentlyDisplayedElement;
        base.HandleScreenSizeChanged(argNewLayout);
        if (currentlyDisplayedElement != before)
            currentlyDisplayedElement.ResetScrollRect();
    }

    public virtual void ViewWillBeShown()
    {
        ForEachLayout(static e => e.ResetScrollRect());
        if (UsesAlphaTweens)
            KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, rootGroup, TABLET_ALPHA_DURATION).Start();
    }

    public virtual void ViewWasShown() => viewWasShown = true;

    public virtual void ViewWillBeDismissed()
    {
        if (UsesAlphaTweens)
        {
            KRTCanvasGroupAlphaTweener.GetPooledTween(
                1, 0, rootGroup, TABLET_ALPHA_DURATION, 0, KRTTweenerBase.TweenEasing.QuadOut).Start();
        }
    }

    public virtual void ViewWasDismissed()
    {
        viewWasScrolled = false;
        if (destroyOnDismiss)
            Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer() => OnDoneButtonPressed();

    public void OnDoneButtonPressed() => delOnDoneButtonPressed?.Invoke();

    /// <summary>Sets the header's height in every variant, in canvas units.</summary>
    public void SetHeaderHeight(float argHeight) => ForEachLayout(e =>
    {
        e.SetHeaderLabelMinHeight(argHeight);
        e.SetHeaderBackgroundHeight(argHeight);
    });

    public void SetEnabledTabletAlphaTweens(bool argEnabled) => showHideAlphaTweensEnabledForTablet = argEnabled;

    public virtual bool ShouldShowBannerAd() => currentlyDisplayedElement.areBannerAdsSupported;

    public virtual KRTAdManager.BannerAdPosition GetBannerAdPosition() => currentlyDisplayedElement.bannerAdPosition;

    public virtual void ShowBannerAd(KRTInternalBannerAdDefinition? argBanner) => ForEachLayout(e =>
    {
        if (!e.areBannerAdsSupported || e.bannerAd is not { } banner)
            return;
        banner.Show(argBanner);
        e.OnBannerAdShown();
    });

    public virtual void HideBannerAd() => ForEachLayout(static e =>
    {
        if (e.bannerAd is not { } banner)
            return;
        banner.Hide();
        e.OnBannerAdHidden();
    });

    public void ToggleBannerAdSceneObject(bool argActive) => ForEachLayout(e =>
    {
        if (e.bannerAd is { } banner)
            banner.Object.Active = argActive;
    });

    private void OnScrollRectValueChanged(Vector2 argPosition)
    {
        if (!viewWasShown || viewWasScrolled || argPosition.Y >= 1)
            return;
        viewWasScrolled = true;
        delOnFirstScrolled?.Invoke();
    }
}
