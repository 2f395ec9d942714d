namespace KRT.UI;

/// <summary>Makes a button look switched off while it still takes clicks.</summary>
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
        button.Colors = _colors;
        _showDisabled = false;
    }

    /// <summary>Keeps the colours that the button gets back later.</summary>
    public void TrackColorState() => _colors = targetButton.Colors;
}
