namespace KRT.UI;

/// <summary>One layout of the winning animation debug view.</summary>
public class KRTWinningAnimationsDebugElements : KRTMultiLayoutElementBase
{
    public enum ButtonType { Exit, Previous, PlayStop, Next, Save, TimeLimit }

    public Button exitButton = null!;
    public Button previousButton = null!;
    public Button playStopButton = null!;
    public Button nextButton = null!;
    public Button saveButton = null!;
    public Button timeLimitButton = null!;
    public Label nameLabel = null!;
    public KRTHorizontalFill progressFill = null!;

    public Button? GetButtonByType(ButtonType argType) => argType switch
    {
        ButtonType.Exit => exitButton,
        ButtonType.Previous => previousButton,
        ButtonType.PlayStop => playStopButton,
        ButtonType.Next => nextButton,
        ButtonType.Save => saveButton,
        ButtonType.TimeLimit => timeLimitButton,
        _ => null,
    };

    /// <summary>Adds an action to the button; earlier actions are kept.</summary>
    public void SetButtonAction(ButtonType argType, Action argAction) => GetButtonByType(argType)?.Clicked.Add(argAction);

    public void SetButtonText(ButtonType argType, string argText)
    {
        if (GetButtonByType(argType)?.Object.Below<Label>(inactive: true) is { } label)
            label.Text = argText;
    }

    public void SetAnimationName(string argName) => nameLabel.Text = argName;

    /// <summary>Sets the progress bar, from 0 to 1.</summary>
    public void SetAnimationProgress(float argProgress) => progressFill.FillAmount = argProgress;

    /// <summary>Runs the button's actions as if it had been pressed.</summary>
    public void InvokeButtonAction(ButtonType argType) =>
        (GetButtonByType(argType) ?? throw new ArgumentOutOfRangeException(nameof(argType), argType, null)).Clicked.Fire();
}
