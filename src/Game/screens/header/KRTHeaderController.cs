using KRT.Common;
using KRT.Extensions;

namespace KRT.UI;

/// <summary>The header: the bar at the top of the table with score, time, moves and a button that depends on the deal type.</summary>
public partial class KRTHeaderController : KRTMultiLayoutUI<KRTHeaderElements>, KRTIPersistentUI, KRTIHandednessChangedHandler
{
    public enum HeaderContentMode { Stats, Objective }

    /// <summary>Triggered when the floating buttons beside the table may have moved.</summary>
    public KRTEvent onFloatingButtonRepositioned { get; set; } = new();

    public HeaderContentMode currentHeaderContentMode { get; private set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(static e =>
        {
            e.CheckLabelLayout();
            e.SetStatsVisible(show: false, animated: false);
        });
        SetHeaderContentMode(HeaderContentMode.Stats);
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        ForEachLayout(e => e.HandleScreenSizeChanged(argNewLayout));
    }

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness) =>
        ForEachLayout(e => e.HandleHandednessChanged(argHandedness));

    public void SetHeaderContentMode(HeaderContentMode mode)
    {
        currentHeaderContentMode = mode;
        ForEachLayout(e => e.SetContentMode(mode));
    }

    /// <summary>Shows or hides the whole header. The callback runs once per layout.</summary>
    public void SetHeaderVisibility(bool show, bool animated, Action? onComplete = null) =>
        ForEachLayout(e => e.SetHeaderVisibility(show, animated, onComplete));

    public void SetStatsContainerVisiblity(bool show, bool animated) => ForEachLayout(e => e.SetStatsVisible(show, animated));

    public virtual float GetHeight() => currentlyDisplayedElement.GetHeight();

    // The space that the header takes from the table at each edge, in canvas units.

    public virtual float GetTopPanelSize() =>
        (currentlyDisplayedElement.configuration == KRTHeaderElements.Configuration.TopBar ? GetHeight() : 0) -
        currentlyDisplayedElement.Rect.HighOffset.Y;

    public virtual float GetLeftPanelSize() => currentlyDisplayedElement.Rect.LowOffset.X;

    public virtual float GetRightPanelSize() => -currentlyDisplayedElement.Rect.HighOffset.X;

    public virtual float GetWidth() => currentlyDisplayedElement.bannerBG is { } bar ? bar.Rect.Width : 0;

    public bool BlocksScreenPoint(Vector2 argScreenPoint) => currentlyDisplayedElement.BlocksScreenPoint(argScreenPoint);

    public Button? GetSettingsButton() => currentlyDisplayedElement.GetSettingsButton();

    /// <summary>Moves the floating buttons to a world position.</summary>
    public void SetFloatingButtonPosition(float argX, float argY, PivotPreset argPivot)
    {
        if (currentlyDisplayedElement is not { } shown)
            return;
        shown.SetFloatingButtonPosition(argX, argY, argPivot);
        onFloatingButtonRepositioned.Trigger();
    }
}
