namespace KRT.UI;

/// <summary>A text button for what goes on while it is held down.</summary>
public class KRTPressReleaseTextButton : KRTTextButton
{
    public Signal onPress = new();
    public Signal onRelease = new();
}
