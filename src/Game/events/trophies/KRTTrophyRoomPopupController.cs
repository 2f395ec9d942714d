using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>The trophies of every month.</summary>
public partial class KRTTrophyRoomPopupController : KRTMultiLayoutUI<KRTTrophyRoomPopupElement>, KRTIPopup, KRTIFullScreenCover
{
    private Action? dismissCallback;

    public Template trophyMonthButtonTemplate = null!;

    public virtual void Init(
        KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts, KRTDailyChallengesArchives argArchives, Action argOnDismiss)
    {
        dismissCallback = argOnDismiss;
        Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.closeButton.Clicked.Add(() => dismissCallback?.Invoke()));
    }

    public void SetHelpButtonCallback(Action argCallback) => ForEachLayout(e => e.helpButton.Clicked.Add(argCallback));

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        dismissCallback?.Invoke();
        return true;
    }
}
