using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The winning sequence for a level-up. It shows the level-up dialog and, at the first gendered title, the gender picker. It waits for the
/// player.
/// </summary>
public class KRTLevelUpSequence(uint newLevel) : KRTWinningSequenceStep
{
    private readonly bool hideProgressionUIAfterClose = true;

    public uint newLevel { get; } = newLevel;

    protected override void Begin()
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowLevelUpDialog(newLevel, KRTProgressionManager.instance.GetRewardTextForPlayerLevel(newLevel), OnDonePressed);
        ui.SetProgressUIInteractable(true);
        ui.progressionBarController?.SetOnTitleListShown(OnTitleViewShown);
    }

    public override float GetDuration() => float.MaxValue;

    private static void OnTitleViewShown() => KRTUIManager.instance.levelUpController.Live()?.TitleListShown();

    private void OnDonePressed()
    {
        KRTUIManager ui = KRTUIManager.instance;
        if (hideProgressionUIAfterClose)
            ui.HideProgressionUI(null);
        KRTProgressionManager progression = KRTProgressionManager.instance;
        if (progression.GetTitleGenderSelected() == KRTGender.Unknown && progression.TitlesForLevelAreGenderNeutral(newLevel) == false)
            ui.ShowGenderPickerDialog(Complete);
        else
            Complete();
    }
}
