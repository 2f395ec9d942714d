namespace KRT.UI;

/// <summary>Stop, pause and speed of a solution that plays.</summary>
public class KRTReplayController : KRTMultiLayoutUI<KRTReplayElements>
{
    public virtual void SetButtonAction(KRTReplayElements.ButtonType button, Action action) { }

    public virtual void SelectButton(KRTReplayElements.ButtonType button) { }
}
