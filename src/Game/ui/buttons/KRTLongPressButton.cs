namespace KRT.UI;

/// <summary>A button that also tells when it is held down.</summary>
public class KRTLongPressButton : KRTButton
{
    /// <summary>Fires once a press has lasted <see cref="longPressTime"/>.</summary>
    public Signal onLongPress = new();

    public float longPressTime = 0.75f;

    /// <summary>How long clicks are ignored after a long press.</summary>
    public float longPressTimeout = 0.1f;
}
