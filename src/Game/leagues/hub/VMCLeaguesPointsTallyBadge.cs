/*
 * Flies a points badge between two images in two tweens with a pause between them.
 * InitiateBadgeTransitionWithOriginImage enlarges it over the origin, where it stays until
 * SetBadgeToTravelToDestination sends it on. Land then hides it and ends the transition, as does
 * CancelTransitionAnimation at any point.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Extensions;

namespace VMC.Leagues;

/// <summary>
/// The badge that carries a game's points from the results to the player's row in the hub. It lifts off in the results, waits for the view
/// to change, and lands in the row.
/// </summary>
public class VMCLeaguesPointsTallyBadge : Component
{
    public const float BADGE_INIT_ANIM_TIME = 0.65f, BADGE_TRANSITION_DELAY_TIME = 1, BADGE_TRANSITION_ANIM_TIME = 0.75f;
    public const float BADGE_INITIAL_SCALE_MODIFIER = 1.5f;

    private KRTGenericTweener? badgeInitialAnimation, badgeTravelAnimation;

    public Image badgeImage = null!;
    public Label pointsLabel = null!;

    /// <summary>
    /// True from lift-off until Land, including the pause in which no tween is running.
    /// </summary>
    public bool isTransitioning { get; private set; }

    public void InitiateBadgeTransitionWithOriginImage(Image? argOrigin)
    {
        if (argOrigin.Live() is not { } origin)
            return;
        // Must precede the setup below, because it hides the badge and clears the flag.
        CancelTransitionAnimation();
        SetPointsTallyBadgeSprite(origin.Sprite);
        Rect from = origin.Rect.GetCanvasSpaceRect();
        // The centre stays fixed while the size grows: 40 by 40 becomes 60 by 60.
        badgeInitialAnimation = Fly(from, Around(from.Center, from.Size * BADGE_INITIAL_SCALE_MODIFIER), BADGE_INIT_ANIM_TIME, null);
        SetPointsTallyBadgeActive(true);
        isTransitioning = true;
    }

    /// <summary>
    /// The caller sets the points separately; starting a transition leaves this text as it is.
    /// </summary>
    public void SetPointsTallyBadgePoints(int argPoints) => pointsLabel.Text = argPoints.ToString("+#;-#;0", CultureInfo.CurrentCulture);

    public void SetPointsTallyBadgeSprite(Sprite? argSprite) => badgeImage.Sprite = argSprite;

    public void SetBadgeToTravelToDestination(Image? argDestination)
    {
        // Without a live destination the badge stays up and the transition remains open until it
        // is cancelled.
        if (!isTransitioning || argDestination.Live() is not { } destination)
            return;
        // Stopped where it is, so the flight continues from the badge's current place and size.
        // The destination is measured once, so the row should already be in position.
        badgeInitialAnimation?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        badgeTravelAnimation = Fly(Rect.GetCanvasSpaceRect(), destination.Rect.GetCanvasSpaceRect(), BADGE_TRANSITION_ANIM_TIME, Land);
    }

    public void CancelTransitionAnimation()
    {
        if (isTransitioning)
        {
            badgeInitialAnimation?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
            badgeTravelAnimation?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        }
        // Called directly because the removed tweens skip their callbacks. It also hides a badge
        // that was shown without a transition.
        Land();
    }

    public void SetPointsTallyBadgeActive(bool argActive)
    {
        Object.Active = argActive;
        if (argActive)
            ForcePointsTallyBadgeToTop();
    }

    public void ForcePointsTallyBadgeToTop() => Object.Index = int.MaxValue;

    private void Land()
    {
        SetPointsTallyBadgeActive(false);
        isTransitioning = false;
    }

    // Canvas space is centred, like the badge's anchors, so no conversion is needed.
    private KRTGenericTweener Fly(Rect from, Rect to, float duration, KRTTweenerBase.OnTweenCompletedCallback? onLanded)
    {
        var tween = new KRTGenericTweener(
            factor =>
            {
                Rect.AnchoredPosition = Vector2.Lerp(from.Center, to.Center, factor);
                Rect.SetSize(Vector2.Lerp(from.Size, to.Size, factor));
            },
            duration, 0, KRTTweenerBase.TweenEasing.CubeOut, onLanded);
        tween.Start();
        return tween;
    }

    /// <summary>
    /// A Rect starts at its corner, so half the size is subtracted: centre 100 and width 60 give X
    /// = 70.
    /// </summary>
    private static Rect Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
}
