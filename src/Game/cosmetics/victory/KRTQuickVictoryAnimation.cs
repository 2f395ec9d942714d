using KRT.UI;

namespace KRT.Common;

/// <summary>The short banner, which leaves room for the experience bar and for the cards' show.</summary>
public class KRTQuickVictoryAnimation : KRTVictoryAnimation
{
    public RectTransform _particleSpawnPos = null!;

    // Their upper edge is where the banner's square begins in that window.
    public RectTransform? phonePortraitPosition;
    public RectTransform? phoneLandscapePosition;
    public RectTransform? tabletPortraitPosition;
    public RectTransform? tabletLandscapePosition;

    public RectTransform? headerRootRectTransform;
    public float _outroTimerDuration = 3.5f;

    public void SetHeaderActive(bool active)
    {
        if (headerRootRectTransform is { } root)
            root.Object.Active = active;
    }

    /// <summary>Begins at the height that is meant for this kind of window. A window that changes ends the banner.</summary>
    public void FitToWindow()
    {
        bool isPortrait = KRTUIManager.isPortrait;
        RectTransform? place = KRTUIManager.instance.isTablet ? isPortrait ? tabletPortraitPosition : tabletLandscapePosition
            : isPortrait ? phonePortraitPosition : phoneLandscapePosition;
        if (canvasSquare is { } square && place is not null)
            square.HighOffset = square.HighOffset with { Y = place.HighOffset.Y };
    }
}
