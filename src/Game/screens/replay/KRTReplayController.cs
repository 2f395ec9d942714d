namespace KRT.UI;

/// <summary>Stop, pause and speed of a solution that plays. It is furniture: whoever plays the solution binds the buttons.</summary>
public class KRTReplayController : KRTMultiLayoutUI<KRTReplayElements>, KRTIPersistentUI
{
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        SelectButton(KRTReplayElements.ButtonType.Play);
    }

    /// <summary>Runs each time the button is switched on where the player sees it.</summary>
    public void SetButtonAction(KRTReplayElements.ButtonType argType, Action argAction) => ForEachLayout(e => e.SetButtonAction(argType, type =>
    {
        argAction();
        SelectButton(type);
    }));

    public void SelectButton(KRTReplayElements.ButtonType argType) => ForEachLayout(e => e.SelectButton(argType));
}
