using KRT.Ads;
using KRT.Common;
using KRT.CrossPromotion;
using KRT.WeeklyEvents;

namespace KRT.UI;

/// <summary>
/// The play menu, which starts the next deal. It shows, labels and arranges its buttons; the UI manager sets their callbacks. It is created
/// once and never destroyed.
/// </summary>
public partial class KRTPlayMenuController : KRTMultiLayoutUI<KRTPlayMenuElements>, KRTIMenu, KRTIDimmableView
{
    private bool dismissOnUpdate;
    private Action? cancelCallBack;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool onlyDimTablet => false;

    public virtual bool clickingDimmerDismissesView => true;

    /// <summary>The back key dismisses the menu one frame later, so that no other view handles the same key press.</summary>
    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (!dismissOnUpdate)
            return;
        dismissOnUpdate = false;
        cancelCallBack?.Invoke();
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        if (Object.ActiveInTree)
        {
            currentlyDisplayedElement.HandleDailyChallengeButtonBadging();
            RecenterVerticallyInAvailableSpace();
        }
        if (KRTPlayMenuHeaderManager.FeatureIsSupported)
            KRTPlayMenuHeaderManager.instance.SetAllButtonArrowPos(false);
    }

    public virtual void ViewWillBeShown()
    {
        SetInteractionWithAllPlayMenuButtons(true);
        if (KRTProgressionManager.IsProgressionEnabled)
            KRTUIManager.instance.ShowProgressionUI(argWithInteraction: true, null);
        ForEachLayout(e =>
        {
            e.HideNativeAd();
            if (KRTPlayMenuHeaderManager.FeatureIsSupported)
                e.AttachPlayMenuHeaderIfNeeded();
            e.AttachCrossPromoButtonIfNeeded();
            e.UpdateSimpleMenuSprites();
        });
        currentlyDisplayedElement.HandleDailyChallengeButtonBadging();
        RecenterVerticallyInAvailableSpace();
        SetPuzzlePieceIconsEnabledOrDisabled();
        UpdateWeeklyEventsBadgeImage();
    }

    public virtual void ViewWillBeDismissed()
    {
        if (KRTProgressionManager.IsProgressionEnabled)
            KRTUIManager.instance.HideProgressionUI(null);
        SetInteractionWithAllPlayMenuButtons(false);
        UpdatePlayMenuAfterResume();
        if (KRTPlayMenuHeaderManager.FeatureIsSupported)
            KRTPlayMenuHeaderManager.instance.DetachPlayMenuHeader(KRTPlayMenuHeaderManager.PLAY_MENU_HEADER);
        if (KRTCrossPromoPlayMenuManager.FeatureIsSupported)
            KRTCrossPromoPlayMenuManager.instance.DetachCrossPromoButton();
    }

    public virtual bool HandleBackButtonPressed()
    {
        dismissOnUpdate = true;
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer()
    {
        if (!currentlyDisplayedElement.FakeClickCloseButton())
            KRTUIManager.instance.DismissPlayMenu();
    }

    /// <summary>Hides the native ad once it has been clicked.</summary>
    public void UpdatePlayMenuAfterResume()
    {
        if (KRTNativeAdsDisplay.nativeAdWasClicked)
            ForEachLayout(static e => e.HideNativeAd());
    }

    /// <summary>Shows the puzzle piece icons while the next win can award a piece.</summary>
    public void SetPuzzlePieceIconsEnabledOrDisabled()
    {
        bool show = KRTGameManagerBase.instance.PuzzleFeaturesEnabled() && KRTUIManager.instance.shouldShowPuzzlePieceBadgeOnPlayMenu &&
            KRTPuzzleManager.instance is { ShouldShowPuzzlePieceVisuals: true } puzzle && puzzle.CanAwardNewPieceNow();
        ForEachLayout(e => e.SetPuzzlePieceIconsEnabled(show));
    }

    /// <summary>Shows the weekly event's badge until the event is completed.</summary>
    public void UpdateWeeklyEventsBadgeImage()
    {
        bool show = KRTWeeklyEventsManager.IsFeatureAvailable && !KRTWeeklyEventsManager.instance.eventCompleted;
        Sprite? badge = show ? KRTWeeklyEventsManager.instance.GetCurrentEventDefinition()?.badgeTexture : null;
        ForEachLayout(e => e.SetWeeklyEventsBadge(show, badge));
    }

    // Leaves room for the experience bar above the menu.
    private void RecenterVerticallyInAvailableSpace()
    {
        if (currentlyDisplayedElement.playMenuType == KRTPlayMenuElements.PlayMenuType.Simple || KRTProgressionManager.instance is null)
            return;
        float height = KRTUIManager.instance.progressionBarController is { visible: true } bar
            ? bar.currentlyDisplayedElement.barContainer.Height
            : 0;
        Rect.SizeDelta = Rect.SizeDelta with { Y = -height };
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = -height / 2 };
    }
}
