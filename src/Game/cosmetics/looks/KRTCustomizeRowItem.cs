namespace KRT.UI;

/// <summary>Takes clicks for a whole row of cells.</summary>
public class KRTCustomizeRowItem : Component
{
    public KRTButton targetButton = null!;
}
