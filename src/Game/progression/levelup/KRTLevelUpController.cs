/*
 * Fills the level-up popup in each of its layouts and times what happens around it. SetData loads
 * the layouts and stores the callback that the close button and the back button both run; nothing
 * here dismisses the view, so that is left to the callback. Once the popup is shown, a short
 * countdown leads to HandleRefreshUITitle, which updates the progression title and plays the
 * sounds.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Timer;

namespace KRT.UI;

/// <summary>The level-up popup, which shows the new level and its reward.</summary>
public class KRTLevelUpController : KRTMultiLayoutUI<KRTLevelUpElements>, KRTIDimmableView, KRTIPopup
{
    private KRTCountdownTimer? countdownNewTitle;
    private Action? handleDismissedCallback;

    public KRTBackgroundDimmer bgDim = null!;

    /// <summary>The delay in seconds before the progression bar shows the new title and the sound plays.</summary>
    public float delayBeforeAutoProgressionRefresh = 0.25f;

    /// <summary>The popup's vertical offset on phones in portrait, where the progression bar is above it.</summary>
    public int levelUpPopupOffset = -140;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    public virtual void SetData(uint argLevel, string? argRewardText, Action? argOnDone)
    {
        bool isSignificant = KRTProgressionManager.instance.GetIsOnSignificantLevel();
        ForEachLayout(e =>
        {
            e.LoadData(argLevel, isSignificant, argRewardText);
            e.SetCloseCallback(HandleDialogCloseClicked);
        });
        handleDismissedCallback = argOnDone;
    }

    /// <summary>Stops the celebration when the player opens the title list.</summary>
    public void TitleListShown() => ForEachLayout(static e => e.StopSignificantLevelCelebration());

    public void HandleDialogCloseClicked() => handleDismissedCallback?.Invoke();

    public virtual void ViewWillBeShown()
    {
        // Only phones in portrait move the content, and only if the presentation target has a
        // first child. Y becomes -140 by default while the progression bar is active and 0
        // otherwise; X and Z are kept.
        if (!KRTUIManager.instance.isTablet && KRTUIManager.isPortrait && GetPresentationTarget()?.Object.Children is [var content, ..])
        {
            bool isBelowBar = KRTUIManager.instance.progressionBarController is { currentlyDisplayedElement.Object.Active: true };
            content.Transform.LocalPosition = content.Transform.LocalPosition with { Y = isBelowBar ? levelUpPopupOffset : 0 };
        }
        // Paired with the removal in ViewWasDismissed, which must name the same method.
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(LevelUpFrameRateBlocker);
    }

    public virtual void ViewWasShown() =>
        countdownNewTitle = KRTTimerManager.instance.StartCountdownTimer(delayBeforeAutoProgressionRefresh, HandleRefreshUITitle);

    public virtual void ViewWillBeDismissed()
    {
        // A popup dismissed within the delay must not refresh the title or play its sounds
        // afterwards.
        countdownNewTitle?.Stop();
        countdownNewTitle = null;
    }

    public virtual void ViewWasDismissed()
    {
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(LevelUpFrameRateBlocker);
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        HandleDialogCloseClicked();
        return true;
    }

    public void HandleRefreshUITitle(KRTTimerBase argTimer)
    {
        // The countdown has ended, so ViewWillBeDismissed finds nothing to stop.
        countdownNewTitle = null;
        KRTUIManager.instance.ShowProgressionAutomaticTitle();
        KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
        sounds?.progressionLevelUpPopup.PlayNullCheck();
        // A significant level plays the celebration on top of the normal sound, not instead of it.
        if (KRTProgressionManager.instance.GetIsOnSignificantLevel())
            sounds?.progressionLevelUpPopupCelebration.PlayNullCheck();
    }

    /// <summary>
    /// Turns false once the popup is no longer live, so the answer depends on the object and not on
    /// a flag.
    /// </summary>
    public bool LevelUpFrameRateBlocker() => this.Live() is not null;
}
