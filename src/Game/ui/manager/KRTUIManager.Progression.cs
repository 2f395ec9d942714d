using KRT.Audio;
using KRT.Common;
using KRT.Goals;
using KRT.Localization;

namespace KRT.UI;

// Experience, levels and goals.
public abstract partial class KRTUIManager
{
    public KRTProgressionController? progressionBarController { get; private set; }

    public KRTLevelUpController? levelUpController { get; set; }

    public KRTGoalsController? goalController { get; set; }

    /// <summary>Shows the experience bar. Without one the callback runs at once.</summary>
    public void ShowProgressionUI(bool argWithInteraction, Action? argOnShown)
    {
        if (progressionBarController is { } bar)
            bar.ShowProgressionUI(currentLayout, argWithInteraction, argOnShown);
        else
            argOnShown?.Invoke();
    }

    /// <summary>Without a bar the callback never runs.</summary>
    public void HideProgressionUI(Action? argOnHidden) => progressionBarController?.HideProgressionUI(argOnHidden);

    public void SetProgressUIInteractable(bool argInteractable)
    {
        progressionBarController?.SetInteractable(argInteractable);
        progressionBarController?.BringToFront();
    }

    public void ShowProgressionAutomaticTitle() => progressionBarController?.ShowTitlesUnlocked();

    public void StartProgressionAnimation(Transform argStart, uint argPoints, Action? argOnComplete) =>
        progressionBarController?.StartProgressionAnimation(argStart, argPoints, argOnComplete);

    public void CancelProgressionAnimations(bool argRunCallbacks) => progressionBarController?.CancelAnimation(argRunCallbacks);

    public virtual void ShowLevelUpDialog(int argLevel, string argRewardText, Action? argOnDone)
    {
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
        LevelUpDialogShown();
    }

    public void ShowGenderPickerDialog(Action? argOnDone)
    {
        if (InstantiateMultiLayoutUI<KRTGenderPickerController>(templateDefs.genderPickerPath) is not { } picker)
            return;
        picker.SetGenderPickedCallback(gender =>
        {
            bool isKing = gender == KRTGender.Male;
            KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
            (isKing ? sounds?.progressionGenderMalePicked : sounds?.progressionGenderFemalePicked).PlayNullCheck();
            KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, isKing ? "TitleKing" : "TitleQueen");
            KRTProgressionManager.instance?.SetTitleGenderSelected(gender);
            DismissView(picker);
            argOnDone?.Invoke();
        });
        ShowView(picker);
    }

    public virtual void ShowGoalsUI(Action? argOnDone = null, bool argAwardGoalsIfNeeded = false)
    {
        if (KRTGoalsManager.instance is not { } goals)
            return;
        gameManager?.PauseGameplayTimer();
        goals.EvaluateGoals();
        goalController = InstantiateMultiLayoutUI<KRTGoalsController>(
            goals.hasFourGoals ? templateDefs.premiumGoalsMainMenuPath : templateDefs.goalsMainMenuPath);
        if (goalController is not { } view)
            return;
        view.SetDoneButtonCallback(argOnDone);
        view.shouldAwardGoalsIfNeeded = argAwardGoalsIfNeeded;
        ShowView(view);
    }

    public void ShowGoalsTutorialPopup(Action? argOnDone = null)
    {
        if (InstantiateMultiLayoutUI<KRTGoalsTutorialController>(templateDefs.goalsTutorialPopupPath) is not { } help)
            return;
        gameManager?.PauseGameplayTimer();
        help.SetGoalDescription(GetGoalsTutorialGoalDescKey());
        help.SetOnCloseButtonPressed(() =>
        {
            DismissView(help);
            argOnDone?.Invoke();
        });
        ShowView(help);
    }

    /// <summary>Marks the goals' button while there are new ones to see. A toast that tells of them marks it on its arrival.</summary>
    public void UpdateGoalsButtonBadgeIfNeeded() => BadgeGoalsButton(
        KRTGoalsManager.instance is { goalAnimationsEnabled: true, hasOldGoals: true, isNewGoalsToastQueued: false });

    public virtual void BadgeGoalsButton(bool argVisible)
    {
        if (argVisible)
            toolBar?.AttachBadgeToGoalsButton();
        else
            toolBar?.RemoveBadgeFromGoalsButton();
    }

    /// <summary>Marks the settings in the header, or else in the toolbar.</summary>
    public virtual void SetSettingsButtonBadgeVisible(bool argVisible)
    {
        if (inGameHeader is { } header && header.GetSettingsButton() is { Object.ActiveInTree: true })
            header.SetBadgeVisibleForSettingsButton(argVisible);
        else if (argVisible)
            toolBar?.AttachBadgeToSettings();
        else
            toolBar?.RemoveBadgeFromSettings();
    }

    protected virtual void LevelUpDialogShown() { }

    protected virtual LocString GetGoalsTutorialGoalDescKey() => new(LocKey.KRT.GOAL_INFO_POPUP_EXAMPLE);

    private void PrecacheProgressionUI()
    {
        if (KRTProgressionManager.instance is not null)
            progressionBarController = InstantiateMultiLayoutUI<KRTProgressionController>(templateDefs.progressionBarPath);
    }
}
