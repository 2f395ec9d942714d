/*
 * Overwrites a button's normal, hover and pressed colors with its disabled color, and later puts
 * the stored colors back. The showDisabled setter and the two methods lead to the same code, and
 * _showDisabled records which look is applied.
 */
namespace KRT.UI;

/// <summary>Makes a button look disabled while it still receives taps.</summary>
public class KRTButtonVisualDisable : Component
{
    private StateColors? _colors;
    private bool _showDisabled;

    public Button targetButton = null!;

    public bool showDisabled
    {
        get => _showDisabled;
        set
        {
            if (value)
                VisuallyDisableButton();
            else
                VisuallyEnableButton();
        }
    }

    public void VisuallyDisableButton()
    {
        // Disabling twice must do nothing: a second pass would store the disabled look as the
        // colors to restore.
        if (_showDisabled || targetButton.Live() is not { } button)
            return;
        TrackColorState();
        StateColors colors = _colors ?? new StateColors();
        button.Colors = colors with
        {
            Normal = colors.Disabled,
            Hover = colors.Disabled,
            Pressed = colors.Disabled,
            HoverGlow = 0,
            PressedGlow = 0,
        };
        _showDisabled = true;
    }

    public void VisuallyEnableButton()
    {
        if (!_showDisabled || targetButton.Live() is not { } button)
            return;
        // This may be null, if the button had no colors set when they were stored.
        button.Colors = _colors;
        _showDisabled = false;
    }

    /// <summary>Stores the colors that <see cref="VisuallyEnableButton"/> restores.</summary>
    public void TrackColorState() => _colors = targetButton.Colors;
}
