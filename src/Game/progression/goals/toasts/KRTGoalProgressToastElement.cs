using System.Globalization;
using KRT.Common;
using KRT.UI;

namespace KRT.Goals;

/// <summary>One layout of the toast that shows which goal was achieved.</summary>
public class KRTGoalProgressToastElement : KRTToastElement
{
    public Label? goalNumberLabel;
    public Image[] colorImages = [];
    public KRTGoalColors goalColors = new();
    public Image? fourthSlotGoalImage;
    public float yOffsetFromToolbar = 40;

    public override void ConfigToast(KRTToastConfig argConfig)
    {
        if (argConfig is KRTGoalProgressToastConfig goalConfig)
            SetToastGoalNumber(goalConfig);
        base.ConfigToast(argConfig);
    }

    public override void UpdateToastYPosition() => KRTGoalToastPlace.StandOnToolbar(this, yOffsetFromToolbar);

    public virtual void SetToastGoalNumber(KRTGoalProgressToastConfig argConfig)
    {
        int number = Math.Clamp(argConfig.goalNumber, 1, KRTGoalsManager.MAX_NUM_GOAL_SLOTS);
        Color color = number switch
        {
            1 => goalColors.goal1Color,
            2 => goalColors.goal2Color,
            3 => goalColors.goal3Color,
            _ => goalColors.goal4Color,
        };
        foreach (Image image in colorImages)
            image.Color = color;
        bool showGem = argConfig.isFourthSlotGoal && fourthSlotGoalImage is not null &&
            KRTGameManagerBase.instance.ShouldShowGemIcons();
        if (fourthSlotGoalImage is { } gem)
            gem.Object.Active = showGem;
        if (goalNumberLabel is not { } label)
            return;
        label.Text = number.ToString(CultureInfo.InvariantCulture);
        label.Object.Active = !showGem;
    }

    public override void SetToastText(string argText) => toastLabel.Text = argText;

    public override void SetToastImage(ToastImages argIcon) => toastIcon.Object.Active = false;
}
