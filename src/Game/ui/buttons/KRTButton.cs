namespace KRT.UI;

/// <summary>A button with a plain label.</summary>
public class KRTButton : Button
{
    public Label? label;
}
