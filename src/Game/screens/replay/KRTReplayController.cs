namespace KRT.UI;

/// <summary>
/// The replay controls: stop, pause and speed of a solution being replayed. The code that plays the solution binds the buttons.
/// </summary>
public class KRTReplayController : KRTMultiLayoutUI<KRTReplayElements>, KRTIPersistentUI
{
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        SelectButton(KRTReplayElements.ButtonType.Play);
    }

    /// <summary>Sets the action that runs each time the button is switched on in the visible layout.</summary>
    public void SetButtonAction(KRTReplayElements.ButtonType argType, Action argAction) =>
        ForEachLayout(e => e.SetButtonAction(argType, type =>
        {
            argAction();
            SelectButton(type);
        }));

    public void SelectButton(KRTReplayElements.ButtonType argType) => ForEachLayout(e => e.SelectButton(argType));
}
