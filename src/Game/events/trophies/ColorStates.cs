namespace KRT.UI.TrophyRoom;

/// <summary>The colors of an element in its disabled, enabled and selected states.</summary>
public sealed class ColorStates
{
    public Color disabledColor = new(0.5f, 0.5f, 0.5f);
    public Color enabledColor = Color.Black;
    public Color selectedColor = Color.White;

    public Color DisabledColor => disabledColor;

    public Color EnabledColor => enabledColor;

    public Color SelectedColor => selectedColor;
}
