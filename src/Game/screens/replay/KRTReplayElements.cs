/*
 * Maps each button type to its toggle, so that KRTReplayController can select buttons and bind
 * actions by type in all layouts at once. GetButtonByType is the single lookup behind both, and a
 * type without a toggle is silently ignored.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the replay controls: five toggles, of which one is on.</summary>
public class KRTReplayElements : KRTMultiLayoutElementBase
{
    public enum ButtonType { Stop, Pause, Play, DoubleSpeed, TripleSpeed }

    public KRTToggle stopButton = null!;
    public KRTToggle pauseButton = null!;
    public KRTToggle playButton = null!;
    public KRTToggle doubleSpeedButton = null!;
    public KRTToggle tripleSpeedButton = null!;

    /// <summary>
    /// Any speed other than double or triple falls back to the play button.
    /// </summary>
    public static ButtonType ReplaySpeedToButtonType(KRTDealReplayer.ReplaySpeed argSpeed) => argSpeed switch
    {
        KRTDealReplayer.ReplaySpeed.Double => ButtonType.DoubleSpeed,
        KRTDealReplayer.ReplaySpeed.Triple => ButtonType.TripleSpeed,
        _ => ButtonType.Play,
    };

    public KRTToggle? GetButtonByType(ButtonType argType) => argType switch
    {
        ButtonType.Stop => stopButton,
        ButtonType.Pause => pauseButton,
        ButtonType.Play => playButton,
        ButtonType.DoubleSpeed => doubleSpeedButton,
        ButtonType.TripleSpeed => tripleSpeedButton,
        _ => null,
    };

    public void SelectButton(ButtonType argType) => GetButtonByType(argType)?.SetIsOn(true);

    public void SetButtonAction(ButtonType argType, Action<ButtonType> argAction)
    {
        if (GetButtonByType(argType) is not { } button)
            return;
        // Assigning replaces the previous handler, so a button has one action at a time. The isOn
        // test skips the change a toggle reports when it is switched off.
        button.onToggleValueChanged = (toggle, isOn) =>
        {
            // The hidden layouts receive the same change, and must not repeat the action.
            if (isOn && toggle is { Enabled: true, Object.ActiveInTree: true })
                argAction(argType);
        };
    }
}
