/*
 * Starts and ends the dimming behind a view, using either the view's own dimmer or the shared one.
 * Both directions make the same choices in the same order, so that the dimmer that was started is
 * also the one that is cleared; change them together. A view whose dimmer is null or gone is
 * skipped.
 */
namespace KRT.UI;

// Dimming the background behind views.
public abstract partial class KRTUIManagerBase<T>
{
    public void SetSharedDimmerViewActive(bool argShowSharedDimmer)
    {
        if (sharedBackgroundDimmer.Live() is { } shared)
            shared.Object.Active = argShowSharedDimmer;
    }

    protected void DimBackgroundForView(KRTIDimmableView argView, bool forceInstantDim)
    {
        if (argView.dimmer.Live() is not { } dimmer)
            return;
        bool isSpecial = PrepareSpecialDim(argView, dimmer);
        // A view that dims only on tablets gets a cleared dimmer on a phone, unless its margins
        // need the special dim.
        if (argView.onlyDimTablet && !isTablet && !isSpecial)
        {
            dimmer.Clear(true);
            return;
        }
        KRTBackgroundDimmer.OnBackgroundDimmerClicked? onClicked = null;
        if (argView.clickingDimmerDismissesView)
        {
            onClicked = _ =>
            {
                // Checked at click time, so that a click does nothing while another view is on
                // top.
                if (GetTopmostUI() == argView)
                    argView.ViewDismissedByClickingDimmer();
            };
        }
        if (SharedDimmerFor(argView, isSpecial) is { } shared)
        {
            // The cast holds, because SharedDimmerFor returns a dimmer only for views of this
            // type.
            shared.AddUser((KRTIDimmableViewShared)argView, onClicked, forceInstantDim);
            return;
        }
        dimmer.onClicked = onClicked;
        dimmer.Dim(forceInstantDim);
    }

    protected void ClearDimmerForView(KRTIDimmableView argView)
    {
        if (argView.dimmer.Live() is not { } dimmer)
            return;
        bool isSpecial = PrepareSpecialDim(argView, dimmer);
        // Such a view was not dimmed, so there is nothing to fade out.
        if (argView.onlyDimTablet && !isTablet && !isSpecial)
            return;
        if (SharedDimmerFor(argView, isSpecial) is { } shared)
        {
            shared.RemoveUser((KRTIDimmableViewShared)argView);
            return;
        }
        dimmer.onClicked = null;
        dimmer.Clear(false);
    }

    private static bool PrepareSpecialDim(KRTIDimmableView view, KRTBackgroundDimmer dimmer)
    {
        if (view is not KRTIMultiLayoutUI layouts || !layouts.ShouldDoSpecialFullscreenDim())
            return false;
        dimmer.SetupSpecialFullscreenDim();
        return true;
    }

    /// <summary>
    /// The special dim is set up on the view's own dimmer, so it does not use the shared one. Null
    /// also means that no shared dimmer exists, and the caller then uses the view's own.
    /// </summary>
    private KRTBackgroundDimmerShared? SharedDimmerFor(KRTIDimmableView view, bool isSpecial) =>
        !isSpecial && view is KRTIDimmableViewShared ? sharedBackgroundDimmer.Live() : null;
}
