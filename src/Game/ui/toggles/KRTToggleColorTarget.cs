/*
 * Maps a toggle's two flags to one of four colors and paints a graphic with it. SetColorForState
 * hands the flags to GetColorForState, which picks a ColorState, and GetColor reads the field for
 * it. UpdateColors writes the same fields but does not repaint, so a new color shows only after
 * the next SetColorForState.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>A graphic that a toggle colors by whether it is on and whether it is interactable ("active").</summary>
public sealed class KRTToggleColorTarget
{
    public enum ColorState { ActiveOn, ActiveOff, InactiveOn, InactiveOff }

    public Graphic graphic = null!;
    public Color activeOnColor = Color.White;
    public Color activeOffColor = Color.White;
    public Color inactiveOnColor = Color.White;
    public Color inactiveOffColor = Color.White;

    public Graphic GetGraphic() => graphic;

    public void SetColorForState(bool argIsInteractable, bool argIsOn)
    {
        // Without a live graphic nothing is painted; the colors can still be read and changed.
        if (graphic.Live() is { } target)
            target.Color = GetColorForState(argIsInteractable, argIsOn);
    }

    /// <summary>
    /// Interactability is decided first, then on or off. The selected toggle of a group is on but
    /// not interactable, so (false, true) gives InactiveOn and with it inactiveOnColor.
    /// </summary>
    public Color GetColorForState(bool argIsInteractable, bool argIsOn) => GetColor(
        argIsInteractable
            ? argIsOn ? ColorState.ActiveOn : ColorState.ActiveOff
            : argIsOn ? ColorState.InactiveOn : ColorState.InactiveOff);

    public Color GetColor(ColorState argState)
    {
        switch (argState)
        {
            case ColorState.ActiveOn:
                return activeOnColor;
            case ColorState.ActiveOff:
                return activeOffColor;
            case ColorState.InactiveOn:
                return inactiveOnColor;
            case ColorState.InactiveOff:
                return inactiveOffColor;
            default:
                // Reached only by a number cast to ColorState that has no name there. The caller
                // still gets a usable color.
                KRTLogger.LogErrorFormat("Unable to get the correct color for graphic. State {0} is unknown.", (int)argState);
                return activeOnColor;
        }
    }

    /// <summary>
    /// Returns whether the state was known. An unknown state is logged and leaves the four colors
    /// as they were.
    /// </summary>
    public bool UpdateColors(ColorState argState, Color argColor)
    {
        switch (argState)
        {
            case ColorState.ActiveOn:
                activeOnColor = argColor;
                return true;
            case ColorState.ActiveOff:
                activeOffColor = argColor;
                return true;
            case ColorState.InactiveOn:
                inactiveOnColor = argColor;
                return true;
            case ColorState.InactiveOff:
                inactiveOffColor = argColor;
                return true;
            default:
                KRTLogger.LogErrorFormat("Unable to update colors for graphic. State {0} is unknown.", (int)argState);
                return false;
        }
    }
}
