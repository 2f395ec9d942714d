using KRT.Ads;

namespace KRT.UI;

// Queries of the view stack, the visibility of covered views, and the top view's banner ad.
public abstract partial class KRTUIManagerBase<T>
{
    /// <summary>Whether any view is on the stack, including those being dismissed.</summary>
    public bool IsViewDisplayed() => displayedViews.Count > 0;

    public bool IsViewDisplayed(KRTIPresentableUIView argView) => displayedViews.Contains(argView) && !dismissingViews.Contains(argView);

    /// <summary>Whether a view of exactly this type is on the stack, including one being dismissed.</summary>
    public bool IsViewTypeDisplayed(Type argType) => displayedViews.Exists(view => view.GetType() == argType);

    public KRTIPresentableUIView? GetTopmostUI() => displayedViews.Count > 0 ? displayedViews[^1] : null;

    public KRTIPresentableUIView? GetTopDisplayedView() => displayedViews.FindLast(view => !dismissingViews.Contains(view));

    public TView? GetShowingUI<TView>() where TView : class
    {
        foreach (KRTIPresentableUIView view in displayedViews)
        {
            if (view is TView found && !dismissingViews.Contains(view))
                return found;
        }
        return null;
    }

    public bool IsShowingUI<TView>() where TView : class => GetShowingUI<TView>() is not null;

    /// <summary>Whether any view on the stack is not being dismissed.</summary>
    public bool WillAnyViewBeShowing()
    {
        foreach (KRTIPresentableUIView view in displayedViews)
        {
            if (!dismissingViews.Contains(view))
                return true;
        }
        return false;
    }

    public bool IsViewAnimating() => viewTweenerIn is not null || currentViewOutTweeners.Count > 0;

    public bool ShouldBannerAdBeShowing() => GetTopmostUI() is KRTIBannerAdDisplayer displayer && displayer.ShouldShowBannerAd();

    /// <summary>Hides the views below a covering view and shows the rest. Returns whether the table is visible.</summary>
    public bool CheckForUIVisibility() => CheckForUIVisibility(displayedViews.Count - 1);

    public virtual bool CheckForUIVisibility(int argStartingIndex)
    {
        bool visible = true;
        for (int i = Math.Min(argStartingIndex, displayedViews.Count - 1); i >= 0; i--)
        {
            KRTIPresentableUIView view = displayedViews[i];
            view.Object.Active = visible;
            if (visible && view is KRTIFullScreenCover cover && cover.IsCovering())
                visible = dismissingViews.Contains(view);
        }
        foreach (KRTIPersistentUI view in persistentViews)
            view.Object.Active = visible;
        return visible;
    }

    public void CheckIfNeedToShowBannerAd()
    {
        if (GetTopDisplayedView() is { } top)
            CheckIfNeedToShowBannerAd(top);
    }

    public void CheckIfNeedToShowBannerAd(KRTIPresentableUIView argView)
    {
        if (KRTAdManager.instance is not { } ads || !DoesGameSupportBannerAdsForDevicePlatform())
            return;
        var displayer = argView as KRTIBannerAdDisplayer;
        if (ads.AreAdsEnabled() && displayer?.ShouldShowBannerAd() == true)
        {
            ads.ShowBannerAd(displayer.GetBannerAdPosition());
            return;
        }
        ads.DismissBannerAd();
        displayer?.HideBannerAd();
    }

    public virtual bool DoesGameSupportBannerAdsForDevicePlatform() => true;
}
