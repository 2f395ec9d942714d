/*
 * Shows the level-up dialog as a step after a win and reports completion only when the player is
 * through with it. StartSequence keeps the callback and opens the dialog; OnDonePressed hides the
 * progression display and may put the gender picker in between, and both ways end in Complete.
 * Skipping and cancelling have no effect here.
 */
using KRT.UI;

namespace KRT.Common;

/// <summary>A new level is told of, and the player chooses the form of his titles when he first earns one that has two. It waits for him.</summary>
public class KRTLevelUpSequence(uint newLevel) : KRTIWinningSequence
{
    private readonly bool hideProgressionUIAfterClose = true;
    private Action? onSequenceComplete;

    public bool canBeSkipped => false;

    public bool canBeAutoSkipped => false;

    public uint newLevel { get; } = newLevel;

    public void StartSequence(Action? onCompleted)
    {
        onSequenceComplete = onCompleted;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowLevelUpDialog(newLevel, KRTProgressionManager.instance.GetRewardTextForPlayerLevel(newLevel), OnDonePressed);
        ui.SetProgressUIInteractable(true);
        ui.progressionBarController?.SetOnTitleListShown(OnTitleViewShown);
    }

    public void CancelSequence(bool performCallback, bool immediate) { }

    public void SkipSequence() { }

    public float GetDuration() => float.MaxValue;

    public void DoUpdate(KRTTimeVals timeVals) { }

    private static void OnTitleViewShown() => KRTUIManager.instance.levelUpController.Live()?.TitleListShown();

    private void OnDonePressed()
    {
        KRTUIManager ui = KRTUIManager.instance;
        if (hideProgressionUIAfterClose)
            ui.HideProgressionUI(null);
        KRTProgressionManager progression = KRTProgressionManager.instance;
        // Both conditions must hold for the picker: no gender is selected yet, and the titles of
        // this level are not neutral. Otherwise the step completes directly.
        if (progression.GetTitleGenderSelected() == KRTGender.Unknown && progression.TitlesForLevelAreGenderNeutral(newLevel) == false)
            ui.ShowGenderPickerDialog(Complete);
        else
            Complete();
    }

    private void Complete()
    {
        Action? completed = onSequenceComplete;
        // Cleared before the call, so a second press cannot complete the step twice.
        onSequenceComplete = null;
        completed?.Invoke();
    }
}
