/*
 * Fits the cross-promotion tray into the results screen and passes calls for the promotion button
 * to the layouts. Init calls ChooseTemplates, ViewWillBeShown attaches the tray, ViewWasShown
 * opens it, a resize runs UpdatePromotions, and ViewWillBeDismissed detaches it. Readiness is
 * looked up again at each step, so a tray that is not ready is simply skipped.
 */
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// The shared cross-promotion tray, and this screen's own cross-promotion button. Neither shows when nothing is promoted.
public partial class KRTResultsController
{
    /// <summary>The minimum aspect ratio at which a phone is tall enough for the tray.</summary>
    public const float GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF = 1.75f;

    /// <summary>Templates that leave room for the tray. Each replaces the template for the same device and orientation.</summary>
    public List<Template> alternateTemplatesForCrossPromoTraySupport = [];

    /// <summary>
    /// Decided in ChooseTemplates during Init; LayoutSupportsTray relies on it for phones in
    /// landscape.
    /// </summary>
    public bool usingAlternateTemplates { get; private set; }

    /// <summary>The tray if it has something to show, else null.</summary>
    private static KRTCrossPromoResultScreenTray? ReadyTray => Tray is { } tray && tray.IsResultScreenTrayReady() ? tray : null;

    /// <summary>
    /// Settings and detaching use this property and not ReadyTray, so they also reach a tray that
    /// has nothing to show.
    /// </summary>
    private static KRTCrossPromoResultScreenTray? Tray => KRTUIManager.instance.resultsScreenCrossPromoTray.Live();

    /// <summary>Returns the size of the promo image; zero for a device that has no layout.</summary>
    public Vector2 GetResultsPromoImageSize(KRTLayout.LayoutDevices argDevice) =>
        layoutTemplates.Exists(t => KRTLayout.For(t.Case).IsDeviceMatch(argDevice))
            ? KRTResultsElements.GetCrossPromoResultsImageSize()
            : default;

    /// <summary>Sets the function that chooses the tray's opening animation.</summary>
    public virtual void SetTrayOpenAnimTypeSelector(Func<ResultsTrayOpenAnimType> argSelector) =>
        Tray?.SetTrayOpenAnimTypeSelector(_ => argSelector());

    public virtual void SetCrossPromoTrayAutoScrolling(bool argScroll) => Tray?.SetAutoScrolling(argScroll);

    /// <summary>
    /// No ad by default; a subclass overrides this to ask for one.
    /// </summary>
    public virtual bool ShouldShowCrossPromoAd() => false;

    public void EnableCrossPromoButton() => ForEachLayout(static e => e.EnableCrossPromoButton());

    public void DisableCrossPromoButton() => ForEachLayout(static e => e.DisableCrossPromoButton());

    public void ReloadCrossPromoAd() => ForEachLayout(static e => e.ReloadCrossPromoAd());

    public void TriggerCrossPromoImpression()
    {
        // The impression goes to each layout, but the event below is logged once per call.
        ForEachLayout(static e => e.TriggerCrossPromoImpression());
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "CongratsCrossPromotionShown");
    }

    /// <summary>
    /// Must run before base.Init, so that the swapped templates are in the list when the layouts
    /// are set up.
    /// </summary>
    private void ChooseTemplates(KRTLayout? layout)
    {
        // A ratio of 1.5 makes a phone small, while 16:9, about 1.78, does not. A null layout is
        // not treated as a small phone.
        bool isSmallPhone = layout?.device == KRTLayout.LayoutDevices.Phone &&
            KRTUtil.GetScreenAspectRatio() < GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF;
        usingAlternateTemplates = KRTCrossPromoManager.instance is { useAlternateResultScreenUIForCrossPromoTray: true } &&
            alternateTemplatesForCrossPromoTraySupport.Count > 0 && ReadyTray is not null && !isSmallPhone;
        if (!usingAlternateTemplates)
            return;
        // Templates are replaced in place. One without an alternate for its device and orientation
        // stays, and an alternate that matches none is unused. If two alternates match the same
        // template, the later one wins.
        foreach (Template alternate in alternateTemplatesForCrossPromoTraySupport)
        {
            KRTLayout wanted = KRTLayout.For(alternate.Case);
            for (int i = 0; i < layoutTemplates.Count; i++)
            {
                KRTLayout own = KRTLayout.For(layoutTemplates[i].Case);
                if (own.device == wanted.device && own.orientation == wanted.orientation)
                    layoutTemplates[i] = alternate;
            }
        }
    }

    /// <summary>
    /// Devices other than phones always have room. A phone in landscape needs the alternate
    /// templates, and in other orientations the screen must reach the minimum ratio.
    /// </summary>
    public bool LayoutSupportsTray(KRTLayout layout)
    {
        if (layout.device != KRTLayout.LayoutDevices.Phone)
            return true;
        return layout.orientation == KRTLayout.LayoutOrientations.Landscape
            ? usingAlternateTemplates
            : KRTUtil.GetScreenAspectRatio() >= GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF;
    }

    private void AttachPromotions()
    {
        if (ReadyTray is not { } tray)
            return;
        // Attached even if the current layout has no room, because UpdatePromotions ignores a tray
        // that isn't attached and could not show it after a rotation to a layout that has room.
        tray.AttachCrossPromoTray();
        if (LayoutSupportsTray(KRTUIManager.currentLayout))
            MakeRoomFor(tray);
    }

    private void OpenPromotions()
    {
        if (ReadyTray is not { } tray || !LayoutSupportsTray(KRTUIManager.currentLayout))
            return;
        // The opened position is set first, because the tray opens without animation and goes
        // straight to it.
        tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
        tray.OpenCrossPromoTray(animate: false);
    }

    private void UpdatePromotions(KRTLayout layout)
    {
        // A resize before the tray is attached, or after it is detached, changes nothing here.
        if (ReadyTray is not { trayIsAttached: true } tray)
            return;
        bool isSupported = LayoutSupportsTray(layout);
        if (isSupported)
        {
            tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
            MakeRoomFor(tray);
        }
        // Called in both cases: it hides the tray in a layout without room and shows it again in
        // one with room.
        tray.UpdateCrossPromoTrayVisibility(isSupported);
    }

    /// <summary>
    /// Passes half the tray's height, toolbar offset included: 200 gives 100. This adjusts the
    /// displayed layout only, so it has to be repeated when another layout is shown.
    /// </summary>
    private void MakeRoomFor(KRTCrossPromoResultScreenTray tray) =>
        currentlyDisplayedElement.AdjustResultsScreenPositionForCrossPromoTray(tray.GetResultsTrayHeight(addToolbarOffset: true) / 2);
}
