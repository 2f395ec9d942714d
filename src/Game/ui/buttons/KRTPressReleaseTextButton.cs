namespace KRT.UI;

/// <summary>
/// A text button for what goes on while it is held down. Once it was pressed it reports a release each time the pointer goes up
/// or leaves: listeners must bear repeats.
/// </summary>
public class KRTPressReleaseTextButton : KRTTextButton
{
    private bool isPressed;

    public Signal onPress = new();
    public Signal onRelease = new();

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        if (!IsUsable)
            return;
        isPressed = true;
        onPress.Fire();
    }

    public override void OnRelease(PointerEvent e)
    {
        base.OnRelease(e);
        ReportRelease();
    }

    public override void OnExit(PointerEvent e)
    {
        base.OnExit(e);
        ReportRelease();
    }

    private void ReportRelease()
    {
        if (isPressed)
            onRelease.Fire();
    }
}
