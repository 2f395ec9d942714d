/*
 * Connects the game to the experience bar, the level-up dialog and the title picker.
 * PrecacheProgressionUI creates the bar, and the bar methods forward to it; without a bar they do
 * nothing, except that ShowProgressionUI still runs its callback. The two dialogs are created on
 * demand, dismiss themselves and then call argOnDone.
 */
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

// Progression: the experience bar, level-up and titles.
public abstract partial class KRTUIManager
{
    /// <summary>
    /// Passed by reference to Banner, which can therefore store the animation here for later
    /// sequences.
    /// </summary>
    private KRTVictoryExperienceAnimation? experienceVictoryAnimation;

    /// <summary>
    /// Null until PrecacheProgressionUI has run, and afterwards too if there was no progression
    /// manager at that time.
    /// </summary>
    public KRTProgressionController? progressionBarController { get; private set; }

    public KRTLevelUpController? levelUpController { get; set; }

    /// <summary>Shows the progression bar. If there is none, the callback runs at once.</summary>
    public void ShowProgressionUI(bool argWithInteraction, Action? argOnShown)
    {
        if (progressionBarController is { } bar)
            bar.ShowProgressionUI(currentLayout, argWithInteraction, argOnShown);
        else
            argOnShown?.Invoke();
    }

    /// <summary>If there is no bar, the callback is never called.</summary>
    public void HideProgressionUI(Action? argOnHidden) => progressionBarController?.HideProgressionUI(argOnHidden);

    /// <summary>
    /// The bar is brought to the front even when interaction is being turned off.
    /// </summary>
    public void SetProgressUIInteractable(bool argInteractable)
    {
        progressionBarController?.SetInteractable(argInteractable);
        progressionBarController?.BringToFront();
    }

    public void ShowProgressionAutomaticTitle() => progressionBarController?.ShowTitlesUnlocked();

    /// <summary>
    /// Without a bar argOnComplete is not called, so a caller must not depend on it to continue in
    /// that case.
    /// </summary>
    public void StartProgressionAnimation(Transform argStart, uint argPoints, Action? argOnComplete) =>
        progressionBarController?.StartProgressionAnimation(argStart, argPoints, argOnComplete);

    public void CancelProgressionAnimations(bool argRunCallbacks) => progressionBarController?.CancelAnimation(argRunCallbacks);

    /// <summary>Creates the winning sequence in which the experience earned flies into the progression bar.</summary>
    public virtual KRTIWinningSequence CreateExperienceVictorySequence(
        uint argPoints, KRTVictoryExperienceAnimation.ClipType argClip, bool argHideBarAtEnd, KRTGameWonExpResult argResult) =>
        new KRTVictoryExperienceAnimationSequence(
            Banner("victory-experience", ref experienceVictoryAnimation), progressionBarController, argPoints, argClip, argHideBarAtEnd,
            youWinStandardFontSize, argResult);

    public virtual void ShowLevelUpDialog(uint argLevel, string? argRewardText, Action? argOnDone)
    {
        // Without a view there is nothing to dismiss, so the callback runs at once and the
        // caller's flow goes on. levelUpController keeps its earlier value.
        if (InstantiateMultiLayoutUI<KRTLevelUpController>(templateDefs.levelUpPath) is not { } view)
        {
            argOnDone?.Invoke();
            return;
        }
        levelUpController = view;
        view.SetData(argLevel, argRewardText, () =>
        {
            DismissView(view);
            argOnDone?.Invoke();
        });
        ShowView(view);
        // Hook for subclasses, reached only when the dialog has really been passed to ShowView.
        LevelUpDialogShown();
    }

    public void ShowGenderPickerDialog(Action? argOnDone)
    {
        if (InstantiateMultiLayoutUI<KRTGenderPickerController>(templateDefs.genderPickerPath) is not { } picker)
            return;
        picker.SetGenderPickedCallback(gender =>
        {
            // Any value other than Male takes the queen's sound and event, while the progression
            // manager receives the value as picked.
            bool isKing = gender == KRTGender.Male;
            KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
            (isKing ? sounds?.progressionGenderMalePicked : sounds?.progressionGenderFemalePicked).PlayNullCheck();
            KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, isKing ? "TitleKing" : "TitleQueen");
            // The choice is stored before the picker is dismissed and argOnDone runs, so the
            // callback can rely on the new title.
            KRTProgressionManager.instance.SetTitleGenderSelected(gender);
            DismissView(picker);
            argOnDone?.Invoke();
        });
        ShowView(picker);
    }

    protected virtual void LevelUpDialogShown() { }

    /// <summary>Called when the list of titles has been closed.</summary>
    public virtual void AllNewTitlesHaveBeenSeen() { }

    private void PrecacheProgressionUI()
    {
        if (KRTProgressionManager.instance is not null)
            progressionBarController = InstantiateMultiLayoutUI<KRTProgressionController>(templateDefs.progressionBarPath);
    }
}
