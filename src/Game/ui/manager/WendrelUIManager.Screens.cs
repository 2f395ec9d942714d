using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

public partial class WendrelUIManager
{
    /// <summary>How the game is played.</summary>
    public virtual TutorialViewController? ShowTutorialView(int startPage)
    {
        if (InstantiateMultiLayoutUI<TutorialViewController>(templateDefs.tutorialViewPath) is not { } view)
            return null;
        view.ShowPage(startPage);
        ShowView(view);
        gameManager?.PauseGameplayTimer();
        return view;
    }

    public bool IsTutorialViewShowing() => GetTopmostUI()?.GetType() == typeof(TutorialViewController);

    public void DismissTutorialView()
    {
        if (IsTutorialViewShowing())
            ((TutorialViewController)GetTopmostUI()!).OnCloseButtonPressed();
    }

    public override void ResetHUDHeaderValues()
    {
        inGameHeader?.SetScoreText("0");
        inGameHeader?.SetMovesText("0");
        inGameHeader?.SetTimeText(KRTLocalization.ToTimeString(0));
    }

    public virtual KRTToolbarFTUEController ShowVXToolbarFTUE() => new();

    public virtual void ShowHeaderFTUELeaderboardOverlayView(Action onDismiss) => onDismiss();

    public virtual void ShowHeaderFTUECalendarOverlayView(Action onDismiss) => onDismiss();

    public virtual void ShowAvatarSelectorView(Action<int> onSelected, Action? onBack) { }

    public virtual void RemoveMultiplayerBar() { }

    public virtual void UpdateSpecialEventToolbarVisibility(bool show) { }
}
