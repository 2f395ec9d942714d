using KRT.Animations;
using KRT.UI;

namespace Wendrel;

/// <summary>The tutorial: a few pages on how to play. The last page leads into the game.</summary>
public class TutorialViewController : KRTPaginatedPopupController
{
    private Action<int>? _onClosed;

    /// <summary>Adds a callback that receives the index of the page that was open at closing.</summary>
    public virtual void SetOnClosed(Action<int> action) => _onClosed += action;

    public override void ViewWillBeDismissed()
    {
        base.ViewWillBeDismissed();
        CanvasGroup group = currentlyDisplayedElement.rootGroup;
        group.Interactable = false;
        KRTCanvasGroupAlphaTweener.GetPooledTween(group.Alpha, 0, group, 0.35f, 0, KRTTweenerBase.TweenEasing.IOSEaseIn).Start();
    }

    public override void OnCloseButtonPressed()
    {
        base.OnCloseButtonPressed();
        if (!KRTUIManager.instance.IsViewDisplayed(this))
            return;
        int page = GetCurrentPageIndex();
        KRTUIManager.instance.DismissView(this, argOnViewTweenComplete: () => GameManager.AsGM.OnBlockingViewDismissed());
        _onClosed?.Invoke(page);
    }
}
