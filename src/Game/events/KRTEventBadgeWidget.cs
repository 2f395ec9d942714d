namespace KRT.UI;

/// <summary>The badge of a weekly event.</summary>
public class KRTEventBadgeWidget : Component
{
    public Image badgeImage = null!;
}
