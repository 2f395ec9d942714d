/*
 * Shows the tutorial and the first-use overlays, and resets the header's score, moves and time.
 * Each view is instantiated from a template path, filled in and then passed to ShowView. The
 * leaderboard and calendar overlays share ShowHeaderFTUEOverlayView and differ only in type and
 * text. The tutorial and the toolbar overlay also pause the gameplay timer.
 */
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

public partial class WendrelUIManager
{
    /// <summary>Shows the "How to Play" tutorial.</summary>
    public virtual TutorialViewController? ShowTutorialView(int startPage)
    {
        if (InstantiateMultiLayoutUI<TutorialViewController>(templateDefs.tutorialViewPath) is not { } view)
            return null;
        view.ShowPage(startPage);
        ShowView(view);
        gameManager.PauseGameplayTimer();
        return view;
    }

    /// <summary>
    /// Compares the exact type, so a subclass does not count, and gives false if no UI is on top.
    /// </summary>
    public bool IsTutorialViewShowing() => GetTopmostUI()?.GetType() == typeof(TutorialViewController);

    public void DismissTutorialView()
    {
        // Closes through the view's own close button handler, so leaving by code takes the same
        // path as a tap on that button. Does nothing if another view is on top.
        if (IsTutorialViewShowing())
            ((TutorialViewController)GetTopmostUI()!).OnCloseButtonPressed();
    }

    public override void ResetHUDHeaderValues()
    {
        inGameHeader?.SetScoreText("0");
        inGameHeader?.SetMovesText("0");
        inGameHeader?.SetTimeText(KRTLocalization.ToTimeString(0));
    }

    public virtual KRTToolbarFTUEController ShowVXToolbarFTUE()
    {
        KRTToolbarFTUEController overlay = InstantiateMultiLayoutUI<KRTToolbarFTUEController>(wenTemplateDefs.vxToolbarFTUE)!;
        gameManager.PauseGameplayTimer();
        ShowView(overlay);
        return overlay;
    }

    public virtual void ShowHeaderFTUELeaderboardOverlayView(Action onDismiss) => ShowHeaderFTUEOverlayView(
        KRTHeaderFTUEOverlayElements.OverlayType.Leaderboard, KRTLocalization.Get(LocKey.KRT.UI_FTUE_OVERLAY_LEADERBOARD), onDismiss);

    public virtual void ShowHeaderFTUECalendarOverlayView(Action onDismiss) => ShowHeaderFTUEOverlayView(
        KRTHeaderFTUEOverlayElements.OverlayType.Calendar, KRTLocalization.Get(LocKey.KRT.UI_FTUE_OVERLAY_CALENDAR), onDismiss);

    public virtual KRTHeaderFTUEOverlayController ShowHeaderFTUEOverlayView(
        KRTHeaderFTUEOverlayElements.OverlayType argType, string argText, Action? argOnDismiss)
    {
        KRTHeaderFTUEOverlayController overlay =
            InstantiateMultiLayoutUI<KRTHeaderFTUEOverlayController>(templateDefs.ftueHeaderOverlayPath)!;
        overlay.EnableSpecificOverlay(argType);
        overlay.SetText(argText);
        overlay.SetDismissCallback(() =>
        {
            // Dismissal is ignored until the overlay allows it. After that the overlay is
            // dismissed before the caller's action runs, so the action can present another view
            // without this one in the way.
            if (!overlay.allowDismissCallback)
                return;
            DismissView(overlay);
            argOnDismiss?.Invoke();
        });
        ShowView(overlay);
        return overlay;
    }
}
