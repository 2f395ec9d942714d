/*
 * Attaches a small text or star badge to a UI element, replacing one already there, and places it
 * on the element's rectangle or on a label's drawn text. Attach creates the badge from a template,
 * starts its fade-in, gives it default text and then applies the element's KRTBadgeOptions if
 * present. Callers use the returned badge to change its content, position or scale. Text and star
 * share one badge object, so each SetContent overload switches off what the other one shows.
 */
using KRT.Animations;
using KRT.Extensions;

namespace KRT.UI;

/// <summary>A badge marks something new on a button, tab or label. An element has at most one.</summary>
public class KRTBadge : Component
{
    public enum IconType { None, Star }

    public enum Location { TopRight, TopCenter, TopLeft, MiddleLeft, MiddleCenter, MiddleRight, BottomRight, BottomCenter, BottomLeft }

    private const string DEFAULT_BADGE_TEXT = "1";
    private const float FADE_IN_DURATION = 0.25f;

    public Label textComponent = null!;
    public Image starIcon = null!;

    /// <summary>
    /// Attaches a new badge, positioned by the element's <see cref="KRTBadgeOptions"/>. Returns null if the element is null.
    /// </summary>
    public static KRTBadge? Attach(Transform? argTransform)
    {
        if (argTransform.Live() is not { } target)
            return null;
        // The old badge goes first, which keeps the limit of one badge per element. Attaching
        // again therefore starts over with the default text and a new fade-in.
        Remove(target);
        KRTBadge badge = Content.Load<Template>("screens/badge")!.Create<KRTBadge>(target.Object);
        // The fade works on a CanvasGroup, so one is added if the template's object has none.
        CanvasGroup group = badge.Object.Get<CanvasGroup>() ?? badge.Object.Add<CanvasGroup>();
        KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, group, FADE_IN_DURATION).Start();
        badge.SetContent(DEFAULT_BADGE_TEXT);
        // Without options on the element, the badge keeps the position and scale of its template.
        if (target.Object.Get<KRTBadgeOptions>() is { } options)
            badge.ApplyOptions(options.badgeOptions);
        return badge;
    }

    public static KRTBadge? Attach(Component? argElement) => Attach(argElement.Live()?.Transform);

    /// <summary>Also works on an inactive element, since all layout variants but one are inactive.</summary>
    public static void Remove(Transform? argTransform)
    {
        if (argTransform.Live()?.Object.Below<KRTBadge>(inactive: true) is { } badge)
            badge.Object.Destroy();
    }

    public static void Remove(Component? argElement) => Remove(argElement.Live()?.Transform);

    public void SetContent(string argText)
    {
        // An earlier icon may have switched the label off, so it is switched on again before the
        // star is hidden.
        textComponent.Object.Active = true;
        textComponent.Text = argText;
        SetDisplayedIcon(IconType.None);
    }

    public void SetContent(IconType argIcon)
    {
        textComponent.Object.Active = false;
        SetDisplayedIcon(argIcon);
    }

    /// <summary>
    /// A value other than Star hides the image, so None clears the icon.
    /// </summary>
    public void SetDisplayedIcon(IconType argIcon) => starIcon.Object.Active = argIcon == IconType.Star;

    public void SetPosition(Location argLocation, PivotPreset argPivot, Vector2 argOffset)
    {
        // The anchor picks the point on the element, the pivot picks the point of the badge that
        // is laid on it, and the offset shifts the badge from there.
        Rect.SetAnchor(GetAnchorPresetForLocation(argLocation));
        Rect.SetPivot(argPivot);
        Rect.AnchoredPosition = argOffset;
    }

    /// <summary>Positions the badge relative to the label's rendered text instead of its rectangle.</summary>
    public void SetPosition(Label argLabel, Location argLocation, PivotPreset argPivot, Vector2 argOffset)
    {
        Rect.SetAnchor(AnchorPreset.MiddleCenter);
        Rect.SetPivot(argPivot);
        Vector2 extents = argLabel.Ink.Size / 2;
        // Starts at the centre of the label's rectangle and goes half the drawn text's size
        // towards the location. With text of 80 by 20 and TopRight, the factor (1, 1) adds (40,
        // 10); BottomCenter adds (0, -10). The text is measured only now, so call this again after
        // the label's text changes.
        Transform.LocalPosition = new Vector3(argOffset + argLabel.Rect.Area.Center + GetOffsetFactorForLocation(argLocation) * extents, 0);
    }

    public void SetScale(float argScale) => Transform.LocalScale = new Vector3(argScale);

    public void ApplyOptions(KRTButtonBadgeOptions argOptions)
    {
        SetPosition(argOptions.badgeLocation, argOptions.pivot, argOptions.offset);
        SetScale(argOptions.scale);
    }

    public static AnchorPreset GetAnchorPresetForLocation(Location argLocation) => argLocation switch
    {
        Location.TopRight => AnchorPreset.TopRight,
        Location.TopCenter => AnchorPreset.TopCenter,
        Location.TopLeft => AnchorPreset.TopLeft,
        Location.MiddleLeft => AnchorPreset.MiddleLeft,
        Location.MiddleRight => AnchorPreset.MiddleRight,
        Location.BottomRight => AnchorPreset.BottomRight,
        Location.BottomCenter => AnchorPreset.BottomCenter,
        Location.BottomLeft => AnchorPreset.BottomLeft,
        _ => AnchorPreset.MiddleCenter,
    };

    /// <summary>
    /// Gives the direction from the centre as -1, 0 or 1 on each axis, with y pointing up.
    /// MiddleCenter falls to the default, which is (0, 0).
    /// </summary>
    public static Vector2 GetOffsetFactorForLocation(Location argLocation) => argLocation switch
    {
        Location.TopRight => new(1, 1),
        Location.TopCenter => new(0, 1),
        Location.TopLeft => new(-1, 1),
        Location.MiddleLeft => new(-1, 0),
        Location.MiddleRight => new(1, 0),
        Location.BottomRight => new(1, -1),
        Location.BottomCenter => new(0, -1),
        Location.BottomLeft => new(-1, -1),
        _ => default,
    };
}
