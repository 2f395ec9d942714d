/*
 * Shows a month's crowns as a bar, a counter and three trophy icons, with numbers from the
 * archives, which must be set first. SetStateImmediate updates all of it in one step. AnimateState
 * changes the counter at once, tweens the bar from its current value and updates the icons when
 * the tween completes. To animate a new crown, show the earlier state with SetStateImmediate and
 * -1, then call AnimateState with 0.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>The trophy meter: a bar that shows a month's crowns and the trophies they earn.</summary>
public class KRTTrophyMeterView : Component
{
    public const float SLIDER_ANIMATION_DURATION = 0.7f, SLIDER_ANIMATION_DELAY = 0;

    private KRTBadge? buttonBadge;

    public Label crownCountLabel = null!;
    public Slider progressBar = null!;
    public PointerListener clickableArea = null!;
    public Button? trophyRoomButton;

    /// <summary>The target of the won crown's tween.</summary>
    public Image crownIcon = null!;

    public KRTTrophyIcon bronzeTrophyIcon = null!;
    public KRTTrophyIcon silverTrophyIcon = null!;
    public KRTTrophyIcon goldTrophyIcon = null!;

    /// <summary>The meter's owner must set this before the meter is shown.</summary>
    public KRTDailyChallengesArchives dailyChallengeArchives { get; set; } = null!;

    /// <summary>
    /// The slider must have a fill, because the code here uses it without a null check.
    /// </summary>
    private RectTransform Fill => progressBar.Fill!;

    public void Init(KRTDailyChallengesArchives archives) => dailyChallengeArchives = archives;

    /// <param name="month">Any day of the month.</param>
    /// <param name="progressModifier">-1 shows the state before the latest crown.</param>
    public void SetStateImmediate(DateTime month, int progressModifier)
    {
        (int crowns, int max) = Count(month, progressModifier);
        Fill.Object.Active = crowns > 0;
        // The cast forces a float division: 15 of 30 crowns gives 0.5, where integers would give
        // 0.
        progressBar.Value = (float)crowns / max;
        UpdateCrownCountLabel(crowns, max);
        UpdateTrophyIcons(month, progressModifier, animated: false);
        UpdateButtonBadge();
    }

    public void UpdateCrownCountLabel(int crowns, int max) =>
        crownCountLabel.Text = KRTLocalization.Get(LocKey.KRT.CROWN_COUNTER, crowns, max);

    public void UpdateCounterLabel(DateTime month, int progressModifier)
    {
        (int crowns, int max) = Count(month, progressModifier);
        UpdateCrownCountLabel(crowns, max);
    }

    public void AnimateState(DateTime month, int progressModifier, Action? onAnimationComplete)
    {
        (int crowns, int max) = Count(month, progressModifier);
        UpdateCrownCountLabel(crowns, max);
        // The tween starts from whatever the bar shows now, so the starting state must already be
        // set.
        KRTSliderValueTweener tween = KRTSliderValueTweener.GetPooledTween(
            progressBar.Value, (float)crowns / max, progressBar, SLIDER_ANIMATION_DURATION, SLIDER_ANIMATION_DELAY,
            KRTTweenerBase.TweenEasing.QuadIn, () =>
            {
                // The icons change only once the bar has arrived, and before onAnimationComplete,
                // so the callback finds the meter in its final state.
                UpdateTrophyIcons(month, progressModifier, animated: true);
                onAnimationComplete?.Invoke();
            });
        // SetStateImmediate hides the fill at 0 crowns, so the first crown's tween has to show it
        // again. The handler is added before Start so that it is in place when the tween begins.
        tween.onTweenBegan += () => Fill.Object.Active = true;
        tween.Start();
    }

    public void UpdateTrophyIcons(DateTime month, int progressModifier, bool animated) =>
        ForEachTrophyIcon(icon => UpdateTrophyIconForMonth(icon, month, progressModifier, animated));

    public void ForEachTrophyIcon(Action<KRTTrophyIcon> action)
    {
        action(bronzeTrophyIcon);
        action(silverTrophyIcon);
        action(goldTrophyIcon);
    }

    /// <summary>Only the highest trophy earned is decorated. Its animation plays if the latest crown earned it.</summary>
    public void UpdateTrophyIconForMonth(KRTTrophyIcon icon, DateTime month, int progressModifier, bool animated)
    {
        bool isCurrent = dailyChallengeArchives.GetCurrentTrophyForMonth(month, progressModifier) == icon.trophyType;
        int requirement = dailyChallengeArchives.GetNumCrownsNeededForTrophy(icon.trophyType, month);
        icon.SetState(month.Month, isCurrent);
        // The exact match keeps the animation from repeating with later crowns: with a requirement
        // of 10 it plays at 10 crowns but not at 11. The count compared here does not include
        // progressModifier.
        if (animated && isCurrent && dailyChallengeArchives.GetNumEarnedCrownsForMonth(month) == requirement)
        {
            icon.PlayEarnedAnimation();
            PlayTrophyEarnedSFX();
        }
        icon.SetCrownRequirement(requirement);
    }

    /// <summary>The trophy room button has a badge from the first trophy until the trophy room is next viewed.</summary>
    public void UpdateButtonBadge()
    {
        if (trophyRoomButton is null)
            return;
        // The badge is taken away when there are no trophies or the first has been viewed.
        // Checking Live() in both branches lets this method run repeatedly without attaching a
        // second badge.
        if (dailyChallengeArchives.GetTotalNumberOfTrophiesEarned() == 0 ||
            KRTDailyChallengesManager.instance.hasViewedFirstTrophy)
        {
            if (buttonBadge.Live() is not null)
                KRTBadge.Remove(trophyRoomButton);
            buttonBadge = null;
        }
        else if (buttonBadge.Live() is null)
        {
            buttonBadge = KRTBadge.Attach(trophyRoomButton);
            buttonBadge?.SetContent(KRTLocalization.Get(LocKey.KRT.TROPHY_BADGE_TEXT));
        }
    }

    public void SetInteractionCallback(Action callback)
    {
        // The area and the optional trophy room button run the same callback; the lambda only
        // drops the argument that the area passes.
        clickableArea.Clicked.Set(_ => callback());
        clickableArea.ShowsHand = true;
        trophyRoomButton?.Clicked.Add(callback);
    }

    /// <summary>The end of the bar's filled part, in world space.</summary>
    public Vector3 GetParticleEffectTargetPosition()
    {
        // Takes the right edge at mid-height in the fill's own space, then converts it. With X =
        // -100 and Width = 60 the local x is -40, so the point moves as the bar fills.
        Rect area = Fill.Area;
        return Fill.ToWorld(new Vector3(area.X + area.Width, area.Center.Y, 0));
    }

    public static void PlayTrophyEarnedSFX() => KRTCoreAudioHooks.instance.trophyEarnedOnMeter.PlayNullCheck();

    /// <summary>
    /// The modifier changes only the earned count: 8 crowns with -1 count as 7, against the same
    /// maximum. The result is not clamped, so -1 needs at least one earned crown.
    /// </summary>
    private (int Crowns, int Max) Count(DateTime month, int progressModifier) =>
        (dailyChallengeArchives.GetNumEarnedCrownsForMonth(month) + progressModifier,
            dailyChallengeArchives.GetMaxNumCrownsForMonth(month));
}
