using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// The tray of promoted games that this screen borrows, and its own button for one. Where nothing is promoted neither shows.
public partial class KRTResultsController
{
    /// <summary>The aspect ratio from which a phone is tall enough for the tray.</summary>
    public const float GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF = 1.75f;

    /// <summary>Variants that leave room for the tray. Each replaces the one for the same device and orientation.</summary>
    public List<Template> alternateTemplatesForCrossPromoTraySupport = [];

    public bool usingAlternateTemplates { get; private set; }

    /// <summary>The tray, once it has something to show.</summary>
    private static KRTCrossPromoResultScreenTray? ReadyTray => Tray is { } tray && tray.IsResultScreenTrayReady() ? tray : null;

    private static KRTCrossPromoResultScreenTray? Tray => KRTUIManager.instance.resultsScreenCrossPromoTray.Live();

    /// <summary>How large the promotion's picture is; nothing on a device that the screen has no variant for.</summary>
    public Vector2 GetResultsPromoImageSize(KRTLayout.LayoutDevices argDevice) =>
        layoutTemplates.Exists(t => KRTLayout.For(t.Case).IsDeviceMatch(argDevice))
            ? KRTResultsElements.GetCrossPromoResultsImageSize()
            : default;

    /// <summary>Chooses how the tray opens.</summary>
    public virtual void SetTrayOpenAnimTypeSelector(Func<ResultsTrayOpenAnimType> argSelector) =>
        Tray?.SetTrayOpenAnimTypeSelector(_ => argSelector());

    public virtual void SetCrossPromoTrayAutoScrolling(bool argScroll) => Tray?.SetAutoScrolling(argScroll);

    public virtual bool ShouldShowCrossPromoAd() => false;

    public void EnableCrossPromoButton() => ForEachLayout(static e => e.EnableCrossPromoButton());

    public void DisableCrossPromoButton() => ForEachLayout(static e => e.DisableCrossPromoButton());

    public void ReloadCrossPromoAd() => ForEachLayout(static e => e.ReloadCrossPromoAd());

    public void TriggerCrossPromoImpression()
    {
        ForEachLayout(static e => e.TriggerCrossPromoImpression());
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, "CongratsCrossPromotionShown");
    }

    private void ChooseTemplates(KRTLayout? layout)
    {
        bool isSmallPhone = layout?.device == KRTLayout.LayoutDevices.Phone &&
            KRTUtil.GetScreenAspectRatio() < GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF;
        usingAlternateTemplates = KRTCrossPromoManager.instance is { useAlternateResultScreenUIForCrossPromoTray: true } &&
            alternateTemplatesForCrossPromoTraySupport.Count > 0 && ReadyTray is not null && !isSmallPhone;
        if (!usingAlternateTemplates)
            return;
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
        tray.AttachCrossPromoTray();
        if (LayoutSupportsTray(KRTUIManager.currentLayout))
            MakeRoomFor(tray);
    }

    private void OpenPromotions()
    {
        if (ReadyTray is not { } tray || !LayoutSupportsTray(KRTUIManager.currentLayout))
            return;
        tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
        tray.OpenCrossPromoTray(animate: false);
    }

    private void UpdatePromotions(KRTLayout layout)
    {
        if (ReadyTray is not { trayIsAttached: true } tray)
            return;
        bool isSupported = LayoutSupportsTray(layout);
        if (isSupported)
        {
            tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
            MakeRoomFor(tray);
        }
        tray.UpdateCrossPromoTrayVisibility(isSupported);
    }

    private void MakeRoomFor(KRTCrossPromoResultScreenTray tray) =>
        currentlyDisplayedElement.AdjustResultsScreenPositionForCrossPromoTray(tray.GetResultsTrayHeight(addToolbarOffset: true) / 2);
}
