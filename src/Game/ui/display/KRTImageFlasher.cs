namespace KRT.UI;

/// <summary>Makes a graphic pulse to draw the eye.</summary>
public class KRTImageFlasher : Component
{
    public enum ColorModificationType { Add, Multiply }

    public Graphic graphic = null!;
    public Color flashStartingColor = Color.Clear;
    public Color flashFullIntensityColor = new(1, 1, 1, 0);
    public ColorModificationType colorModificationType;
}
