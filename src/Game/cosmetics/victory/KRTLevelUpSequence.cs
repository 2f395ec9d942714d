using KRT.UI;

namespace KRT.Common;

/// <summary>A new level is told of, and the player chooses the form of his titles when he first earns one that has two. It waits for him.</summary>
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
