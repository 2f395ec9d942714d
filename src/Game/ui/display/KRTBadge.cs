namespace KRT.UI;

/// <summary>The small sign of something new on a button, tab or word.</summary>
public class KRTBadge : Component
{
    public Label textComponent = null!;
    public Image starIcon = null!;
}
