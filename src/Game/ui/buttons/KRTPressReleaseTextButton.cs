namespace KRT.UI;

/// <summary>
/// A text button that reports press and release. After the first press it reports a release whenever the pointer goes up or leaves, so
/// listeners must tolerate repeats.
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
