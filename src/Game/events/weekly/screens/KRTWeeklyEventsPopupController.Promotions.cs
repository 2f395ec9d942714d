/*
 * Ties the results screen's cross-promotion tray to the life of the popup. The setup methods
 * decide through shouldShowCrossPromoTrayForPopup whether it takes part. The tray is then attached
 * before the popup is shown, opened once it is shown, refitted when the screen size changes and
 * detached before dismissal.
 */
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// After a win this popup replaces the results screen and uses its cross-promotion tray.
public partial class KRTWeeklyEventsPopupController
{
    private const float GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF = KRTResultsController.GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF;

    private bool shouldShowCrossPromoTrayForPopup;

    private static KRTCrossPromoResultScreenTray? resultsScreenCrossPromoTray => KRTUIManager.instance.resultsScreenCrossPromoTray.Live();

    /// <summary>The tray, if this popup should show it and it is ready; otherwise null.</summary>
    private KRTCrossPromoResultScreenTray? readyTray =>
        shouldShowCrossPromoTrayForPopup && resultsScreenCrossPromoTray is { } tray && tray.IsResultScreenTrayReady() ? tray : null;

    private static bool CurrentLayoutSupportsCrossPromoTray() => KRTUIManager.currentLayout.device != KRTLayout.LayoutDevices.Phone ||
        (KRTUIManager.isPortrait && KRTUtil.GetScreenAspectRatio() >= GAME_RESULTS_TRAY_SMALL_PHONE_CUTOFF);

    private void AttachCrossPromoTray()
    {
        if (readyTray is not { } tray)
            return;
        tray.AttachCrossPromoTray();
        // On an unsupported layout the tray is still attached but stays unopened, so a later size
        // change can reveal it through RepositionCrossPromoTray.
        if (CurrentLayoutSupportsCrossPromoTray())
            MakeRoomFor(tray);
        tray.SetAutoScrolling(true);
    }

    private void OpenCrossPromoTray()
    {
        if (readyTray is not { } tray || !CurrentLayoutSupportsCrossPromoTray())
            return;
        tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
        tray.OpenCrossPromoTray(animate: false);
    }

    private void RepositionCrossPromoTray()
    {
        // Without an attached tray there is nothing to refit, so size changes before
        // AttachCrossPromoTray has run have no effect here.
        if (readyTray is not { trayIsAttached: true } tray)
            return;
        bool isSupported = CurrentLayoutSupportsCrossPromoTray();
        if (isSupported)
        {
            tray.UpdateTrayOpenedPosition(isAboveToolbar: false);
            MakeRoomFor(tray);
        }
        tray.UpdateCrossPromoTrayVisibility(isSupported);
    }

    private void DetachCrossPromoTray()
    {
        // Readiness is not asked for here, so a tray that stopped being ready after it was
        // attached is still detached.
        if (shouldShowCrossPromoTrayForPopup && resultsScreenCrossPromoTray is { } tray)
            tray.DetachCrossPromoTray();
    }

    /// <summary>
    /// The content gets half the tray height as its offset: a height of 200 gives y = 100.
    /// </summary>
    private void MakeRoomFor(KRTCrossPromoResultScreenTray tray) =>
        currentlyDisplayedElement.AdjustResultsScreenPositionForCrossPromoTray(tray.GetResultsTrayHeight(addToolbarOffset: true) / 2);
}
