/*
 * Fills the badge page for a chosen year and plays the sequence that presents a newly earned
 * badge. Tiles are pooled in two lists, one for viewed weeks and one for new weeks, and reused
 * whenever the year changes. The earned-badge sequence disables the buttons, and its end, whether
 * reached or cancelled, runs the caller's completion and then CleanupBadgeEarnedAnimation, which
 * restores them. It relies on Init having stored the dimmer's colour.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Assets;
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;
using Easing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.UI;

// The badge page, and the animation of a newly earned badge.
public partial class KRTWeeklyEventsPopupElements
{
    private const int COMPLETION_CONFETTI = 125;
    private const float CONFETTI_FADE_DURATION = 2;

    // The phases of an earned badge: it pops up in front of the dimmer, rests, flies to its tab once the dimmer has faded, and fades out
    // there.
    private const float DIMMER_FADE_DURATION = 0.15f, BADGE_FADE_IN_DURATION = 0.15f, POP_DURATION = 0.6f, POP_ELASTICITY = 2,
        REST_END = 1.8f, FLIGHT_START = REST_END + DIMMER_FADE_DURATION, FLIGHT_DURATION = 0.6f, LANDED_SCALE = 0.2f,
        FLIGHT_END = FLIGHT_START + FLIGHT_DURATION, BADGE_FADE_OUT_DURATION = 0.3f;

    /// <summary>
    /// The pools are separate because their tiles come from different templates. An inactive tile
    /// is free for reuse.
    /// </summary>
    private readonly List<KRTEventBadgeTile> badgeScreenTiles = [], badgeScreenNewTiles = [];
    /// <summary>
    /// Notification badges by tab index, with at most one for a tab.
    /// </summary>
    private readonly Dictionary<int, KRTBadge> toggleBadges = [];
    /// <summary>
    /// Holds the running sequence so that it can be cancelled; null when none is running.
    /// </summary>
    private KRTTweenSequenceController? badgeEarnedSequence;
    private KRTAudioRequest? confettiFlutterAudioRequest;
    private Color badgeEarnedDimmerColor;

    public void SetupBadgePageArrowButtons()
    {
        // The handler looks up the event at click time, so the controller can replace the event
        // object later without wiring the button again.
        badgePageLeftArrowButton.Clicked.Set(() => onBadgePageLeftArrowButtonClicked.Trigger());
        badgePageRightArrowButton.Clicked.Set(() => onBadgePageRightArrowButtonClicked.Trigger());
    }

    /// <summary>Shows the badges of a year, newest first.</summary>
    public void SetBadgePageYearShown(DateTime year)
    {
        badgeScreenYearText.Text = year.Year.ToString(CultureInfo.InvariantCulture);
        DateTime now = KRTDateTime.Now;
        // Each arrow works only while there is a year to turn to. With 2021 as the oldest and 2023
        // as the newest, 2021 disables the left arrow, 2023 the right one, and 2022 neither.
        badgePageLeftArrowButton.Interactable = eventsManager.archives.GetOldestViewableYear(now).Year < year.Year;
        badgePageRightArrowButton.Interactable = year.Year < KRTWeeklyEventsArchives.GetNewestViewableYear(now).Year;
        KRTWeeklyEventsWeekArchive[] weeks = [.. eventsManager.archives.GetWeekArchivesForYear(year)
            .Where(static week => week.hasBeenAttempted).OrderByDescending(static week => week.startDate)];
        badgeScreenWithBadgesContainer.Active = weeks.Length > 0;
        badgeScreenEmptyContainer.Active = weeks.Length == 0;
        if (weeks.Length == 0)
            ShowEmptyYearBadgeScreen(year);
        // Hiding the tiles first returns them to their pools, since Take looks for inactive ones.
        // It also removes leftovers when the new year has fewer badges.
        foreach (KRTEventBadgeTile tile in badgeScreenTiles.Concat(badgeScreenNewTiles))
            tile.Object.Active = false;
        for (int i = 0; i < weeks.Length; i++)
        {
            KRTEventBadgeTile tile = weeks[i].viewed
                ? Take(badgeScreenTiles, badgeScreenTile) : Take(badgeScreenNewTiles, badgeScreenNewTile);
            tile.SetEvent(weeks[i]);
            tile.ToggleGleamEffect(gleams: false);
            // Tiles from both pools share one container, so the index is what puts them in date
            // order.
            tile.Object.Index = i;
            // Activation also claims the tile. Were it still inactive, the next Take could hand
            // out the same one and overwrite this week.
            tile.Object.Active = true;
        }

        KRTEventBadgeTile Take(List<KRTEventBadgeTile> pool, Template template)
        {
            if (pool.Find(static tile => !tile.Object.Active) is { } free)
                return free;
            pool.Add(template.Create<KRTEventBadgeTile>(badgeScreenTilesContainer.Object));
            return pool[^1];
        }
    }

    public void ShowEmptyYearBadgeScreen(DateTime year)
    {
        // The comparison is with the year in which the current event started, not with today's
        // date.
        bool isCurrent = year.Year == eventsManager.currentEventStartDate.Year;
        KRTStringBackedTextureAsset picture = isCurrent ? badgeScreenEmptyCurrYearTexture : badgeScreenEmptyPrevYearTexture;
        badgeScreenEmptyImage.Sprite = picture.LoadFromResources<Sprite>();
        badgeScreenEmptyText.Text = KRTLocalization.Get(
            isCurrent ? LocKey.KRT.WEEKLY_EVENT_PLAY_TO_EARN_BADGES : LocKey.KRT.WEEKLY_EVENT_NO_BADGES_PAST_YEAR);
    }

    /// <summary>
    /// Take hands out tiles from the front of the pool, so the first one holds the newest unviewed
    /// week. An empty pool makes this a no-op.
    /// </summary>
    public void ToggleGleamEffectOnNewestBadge(bool gleams) => badgeScreenNewTiles.FirstOrDefault()?.ToggleGleamEffect(gleams);

    /// <summary>Attaches a notification badge to a tab that has new content.</summary>
    public void AddToggleBadgeAtIndex(int tab)
    {
        // A badge that could not be attached is not stored, so a later call tries again.
        if (!toggleBadges.ContainsKey(tab) && KRTBadge.Attach(togglePage.GetToggleAtIndex(tab)) is { } badge)
            toggleBadges[tab] = badge;
    }

    public void ClearToggleBadgeAtIndex(int tab)
    {
        if (toggleBadges.Remove(tab, out KRTBadge? badge))
            badge.Object.Destroy();
    }

    /// <summary>The badge appears large, rests and flies into its tab.</summary>
    public void PlayBadgeEarnedAnimation(KRTWeeklyEventDefinition definition, KRTWeeklyEventBadgeStatus status, Action completion)
    {
        bool isComplete = status == KRTWeeklyEventBadgeStatus.COMPLETE;
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        Transform badge = earnedBadgeWidget.Transform;
        Color dim = badgeEarnedDimmerColor;
        // Input stays off for the whole sequence and returns in CleanupBadgeEarnedAnimation.
        SetButtonsInteractable(interactable: false);
        earnedBadgeWidget.SetEvent(
            definition.badgeTexture, status, eventsManager.currentEventStartDate.Year.ToString(CultureInfo.InvariantCulture));
        earnedBadgeWidget.ToggleGleamEffect(isComplete);
        earnedBadgeWidget.SetAlpha(0);
        earnedBadgeWidget.Object.Active = badgeEarnedDimmerImage.Object.Active = true;
        badgeEarnedDimmerImage.Color = Color.Clear;
        // The tab lives elsewhere in the hierarchy, so its position is converted to the local
        // space of the badge's parent. If the tab or the parent is missing, the target is the
        // origin and the badge shrinks in place.
        Vector3 target = togglePage.GetToggleAtIndex(BADGE_PAGE_IND) is { } tab && badge.Object.Parent is { } parent
            ? parent.Transform.ToLocal(tab.Transform.Position) : default;

        var sequence = new KRTTweenSequenceController();
        badgeEarnedSequence = sequence;
        Add(DIMMER_FADE_DURATION, delay: 0, Easing.IOSEaseOut, t => badgeEarnedDimmerImage.Color = Color.Lerp(Color.Clear, dim, t));
        Add(BADGE_FADE_IN_DURATION, delay: 0, Easing.IOSEaseIn, earnedBadgeWidget.SetAlpha);
        KRTGenericTweener pop = Add(
            POP_DURATION, delay: 0, Easing.Linear, t => badge.LocalScale = new Vector3(KRTTweenerBase.ElasticOut(t, POP_ELASTICITY)));
        // The later delays build on each other: the dimmer fades from 1.8 to 1.95 seconds, the
        // flight lasts until 2.55, and the badge is gone at 2.85.
        Add(DIMMER_FADE_DURATION, REST_END, Easing.IOSEaseOut, t => badgeEarnedDimmerImage.Color = Color.Lerp(dim, Color.Clear, t));
        KRTGenericTweener flight = Add(FLIGHT_DURATION, FLIGHT_START, Easing.CubeIn, t =>
        {
            // At t = 0.5 the scale is 0.6 and the badge is halfway to the tab.
            badge.LocalScale = new Vector3(float.Lerp(1, LANDED_SCALE, t));
            badge.LocalPosition = Vector3.Lerp(default, target, Math.Clamp(t, 0, 1));
        });
        Add(BADGE_FADE_OUT_DURATION, FLIGHT_END, Easing.CubeIn, t => earnedBadgeWidget.SetAlpha(1 - t));
        pop.onTweenBegan += () =>
            (isComplete ? sounds.weeklyEventCompleteBadgeAppear : sounds.weeklyEventMilestoneBadgeAppear).PlayNullCheck();
        flight.onTweenBegan += () => sounds.weeklyEventBadgeMove.PlayNullCheck();
        flight.onTweenCompleted += () =>
            (isComplete ? sounds.weeklyEventCompleteBadgeLand : sounds.weeklyEventMilestoneBadgeLand).PlayNullCheck();
        sequence.onSequenceCompleted = (_, _) =>
        {
            // The field is cleared before the completion runs, so a cancel request made from there
            // finds no sequence to cancel.
            badgeEarnedSequence = null;
            completion();
            CleanupBadgeEarnedAnimation();
        };
        sequence.StartSequence();

        KRTGenericTweener Add(float duration, float delay, Easing easing, Action<float> change)
        {
            var tween = new KRTGenericTweener(change, duration, delay, easing);
            sequence.AddTweener(tween);
            return tween;
        }
    }

    /// <summary>The animation's completion callback still runs.</summary>
    public void CancelBadgeEarnedAnimation() => badgeEarnedSequence?.CancelSequence();

    /// <summary>
    /// Undoes what the sequence changed, so that the next one starts at the origin with full scale.
    /// </summary>
    public void CleanupBadgeEarnedAnimation()
    {
        earnedBadgeWidget.Object.Active = badgeEarnedDimmerImage.Object.Active = false;
        earnedBadgeWidget.Transform.LocalScale = Vector3.One;
        earnedBadgeWidget.Transform.LocalPosition = default;
        earnedBadgeWidget.SetAlpha(1);
        // Init reads the full dimming colour from this image, so it must not be left at the faded
        // value.
        badgeEarnedDimmerImage.Color = badgeEarnedDimmerColor;
        SetButtonsInteractable(interactable: true);
    }

    public void PlayBadgeCompleteCelebration()
    {
        badgeCompleteConfetti.Emit(COMPLETION_CONFETTI);
        // The request is kept so that HandleViewWillBeDismissed can fade the sound if it is still
        // playing.
        confettiFlutterAudioRequest = KRTCoreAudioHooks.instance.weeklyEventFinalConfettiFlutter.PlayNullCheck();
    }

    public void HandleViewWillBeDismissed()
    {
        specialEventsMapController.StopPathProgress();
        // The fade starts from the current volume, which avoids a jump, and is skipped if the
        // sound has ended.
        if (confettiFlutterAudioRequest is { usedAudioSource: { IsPlaying: true } sound })
            new KRTAudioSourceVolumeTweener(sound.Volume, 0, sound, CONFETTI_FADE_DURATION).Start();
    }
}
