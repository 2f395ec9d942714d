using KRT.UI;

namespace KRT.Common;

/// <summary>The quick victory banner, which leaves room for the experience bar and the winning animation.</summary>
public class KRTQuickVictoryAnimation : KRTVictoryAnimation
{
    public RectTransform _particleSpawnPos = null!;

    // For each layout, a marker whose top edge is the top of the banner's square.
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

    /// <summary>Moves the banner to the height for the current layout. Once is enough, because a window resize ends the banner.</summary>
    public void FitToWindow()
    {
        bool isPortrait = KRTUIManager.isPortrait;
        RectTransform? place = KRTUIManager.instance.isTablet ? isPortrait ? tabletPortraitPosition : tabletLandscapePosition
            : isPortrait ? phonePortraitPosition : phoneLandscapePosition;
        if (canvasSquare is { } square && place is not null)
            square.HighOffset = square.HighOffset with { Y = place.HighOffset.Y };
    }
}
