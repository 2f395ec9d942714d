namespace KRT.UI;

/// <summary>Makes a button look switched off while it still takes clicks.</summary>
public class KRTButtonVisualDisable : Component
{
    public Button targetButton = null!;
}
