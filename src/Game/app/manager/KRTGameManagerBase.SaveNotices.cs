/*
 * Picks at most one save notice per call from the load and save results held by the storage
 * manager, and leaves a blocked notice pending for a later call, since its flag is set only on
 * showing.
 */
using KRT.Loading;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

// Tells the player of a damaged or failed save, each at most once per run.
public abstract partial class KRTGameManagerBase
{
    private bool _hasShownDamageNotice, _hasShownFailedSaveNotice;

    /// <summary>
    /// A null gameLogicBase also matches the negated pattern, so having no game logic does not
    /// block a notice.
    /// </summary>
    private bool CanShowSaveNotice => !KRTLoadingScreenController.isCoveringGame &&
        Input.Pointer.Phase == PointerPhase.None && gameLogicBase is not { IsSpecialGameDealt: true } && CanShowResumePrompts();

    private void ShowPendingSaveNotice()
    {
        KRTStorageManager storage = KRTStorageManager.instance;
        // If both notices are due, the damage goes first and the failed save waits for a later
        // call.
        if (!_hasShownDamageNotice && storage.loadResult != KRTLoadResult.Undamaged && CanShowSaveNotice)
        {
            _hasShownDamageNotice = true;
            // Saving puts the damaged files aside, where the notice says they are.
            SaveSoon();
            // Undamaged is ruled out above, so any result but Recovered is reported as lost.
            bool isRecovered = storage.loadResult == KRTLoadResult.Recovered;
            ShowSaveNotice(LocKey.KRT.SAVE_DAMAGED_TITLE, isRecovered ? LocKey.KRT.SAVE_RECOVERED_BODY : LocKey.KRT.SAVE_LOST_BODY);
        }
        else if (!_hasShownFailedSaveNotice && storage.hasLastSaveFailed && CanShowSaveNotice)
        {
            _hasShownFailedSaveNotice = true;
            ShowSaveNotice(LocKey.KRT.SAVE_FAILED_TITLE, LocKey.KRT.SAVE_FAILED_BODY);
        }
    }

    private static void ShowSaveNotice(LocKey.KRT title, LocKey.KRT body) =>
        KRTUIManager.instance.ShowMessageBox(KRTUIManager.instance.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(title))
            .SetMainText(KRTLocalization.Get(body, Files.Root))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue));

    private static void ReportLostSave() => Engine.Fail(KRTLocalization.Get(LocKey.KRT.LAST_SAVE_FAILED, Files.Root));
}
