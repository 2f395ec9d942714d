namespace KRT.UI;

/// <summary>The frame around the chosen look.</summary>
public class KRTCustomizeSelector : Component
{
    public Sprite? standardSelector;
    public Image border = null!;

    /// <summary>How much larger it is than what it frames.</summary>
    public Vector2 selectorSizeIncrease;
}
