/*
 * Supplies the bar's layouts with their data and keeps the state they share. Init hands the
 * controller to each layout as its data source; the layouts then pull title, level and experience
 * from it whenever they reload. Whether the title list is open and how far it is scrolled are held
 * here, not in a layout, so they outlast a change of layout.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// The progression bar (title, level and experience) at the top edge. It is created once, is shown above all views outside the view stack,
/// and displays the state before the oldest queued delta.
/// </summary>
public partial class KRTProgressionController : KRTMultiLayoutUI<KRTProgressionElements>, KRTIProgressionElementsDataSource
{
    /// <summary>
    /// Negative, which the data source's contract reads as a request to scroll to the selected
    /// title.
    /// </summary>
    private const float NO_SCROLL = -1;
    private const uint PLACEHOLDER_XP = 40, PLACEHOLDER_THRESHOLD = 100, PLACEHOLDER_LEVEL = 1;

    private KRTProgressionManager progMan = null!;
    private bool titlePopupVisible, isInteractable;
    private float titlePopupScroll = NO_SCROLL;

    public float showHideDuration = 0.25f;
    public KRTTweenerBase.TweenEasing tweenAlpha;
    public KRTTweenerBase.TweenEasing tweenPosition = KRTTweenerBase.TweenEasing.CubeOut;

    /// <summary>Called when the player opens the title list.</summary>
    public Action? titlePopupOpened { get; private set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        progMan = KRTProgressionManager.instance;
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init(this);
            if (progMan.GetNumNewTitles() > 0)
                e.ShowNewTitlesBadge();
            // Layouts stay hidden until ShowProgressionUI displays one.
            e.Object.Active = false;
        });
    }

    /// <summary>
    /// Replaces the earlier callback; null removes it.
    /// </summary>
    public void SetOnTitleListShown(Action? argCallback) => titlePopupOpened = argCallback;

    /// <summary>
    /// Reloads only the displayed layout, whereas the calls below reach every layout.
    /// </summary>
    public void ReloadView() => currentlyDisplayedElement.ReloadViewData();

    /// <summary>Refreshes the title text, which may have changed.</summary>
    public void ShowTitlesUnlocked() => ForEachLayout(static e => e.TriggerNewTitlesAwarded());

    public void SetGenderSelectionAvailable(bool argAvailable) => ForEachLayout(e => e.SetGenderSelectionAvailable(argAvailable));

    public void ShowShortenedAnimationGradient(bool argAnimated) => ForEachLayout(e => e.ShowShortenedAnimationGradient(argAnimated));

    public void HideShortenedAnimationGradient(bool argAnimated) => ForEachLayout(e => e.HideShortenedAnimationGradient(argAnimated));

    // Placeholders are shown until the progression manager is initialized.

    public virtual string GetCurrentTitle() =>
        KRTProgressionManager.IsInitialized ? progMan.GetPlayerTitleWithLevel() : KRTLocalization.Get(LocKey.KRT.ANONYMOUS);

    public virtual uint GetXpSinceLevel() => KRTProgressionManager.IsInitialized ? progMan.GetDeltaExpSinceLevel() : PLACEHOLDER_XP;

    /// <summary>
    /// The full size of the current level, not what is left of it: with the placeholders, 40 points
    /// into level 1, it returns 100 and not 60.
    /// </summary>
    public virtual uint GetXpToNextLevel() => GetXpForLevel(GetCurrentLevel() + 1);

    public virtual uint GetCurrentLevel() => KRTProgressionManager.IsInitialized ? progMan.GetDeltaCurrentLevel() : PLACEHOLDER_LEVEL;

    public virtual uint GetXpForLevel(uint argLevel) =>
        KRTProgressionManager.IsInitialized ? progMan.GetExpThresholdForLevel(argLevel) : PLACEHOLDER_THRESHOLD;

    public virtual bool IsTitlePopupVisible() => titlePopupVisible;

    public virtual bool CanTitleBeChanged() => isInteractable;

    public virtual void SetTitlePopupVisible(bool argVisible)
    {
        // A repeated call changes nothing, so the callback runs once per opening.
        if (titlePopupVisible == argVisible)
            return;
        // Set before the callback runs, so the callback already sees the list as open.
        titlePopupVisible = argVisible;
        if (argVisible)
            titlePopupOpened?.Invoke();
        else
            titlePopupScroll = NO_SCROLL;
    }

    public virtual void SetTitlesScrollPercent(float argPercent) => titlePopupScroll = argPercent;

    public virtual float GetTitlesScrollPercent() => titlePopupScroll;
}
