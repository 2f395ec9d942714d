namespace KRT.UI;

/// <summary>Counts down to the start of a race.</summary>
public class KRTCountdownView : Component
{
    public ClipPlayer countdownAnimator = null!;
    public Label countdownLabel = null!;
    public ClipPlayer goAnimator = null!;
}
