using System.Globalization;
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.WeeklyEvents;
using Easing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.UI;

// The collection of badges, and the way of a new one into it.
public partial class KRTWeeklyEventsPopupElements
{
    private const int COMPLETION_CONFETTI = 125;
    private const float LANDED_SCALE = 0.2f, CONFETTI_FADE_DURATION = 2;

    private readonly List<KRTEventBadgeTile> badgeScreenTiles = [], badgeScreenNewTiles = [];
    private readonly Dictionary<int, KRTBadge> toggleBadges = [];
    private KRTTweenSequenceController? badgeEarnedSequence;
    private KRTAudioRequest? confettiFlutterAudioRequest;

    public void SetupBadgePageArrowButtons(DateTime year)
    {
        DateTime now = KRTDateTime.Now;
        badgePageLeftArrowButton.Interactable = eventsManager.archives.GetOldestViewableYear(now).Year < year.Year;
        badgePageRightArrowButton.Interactable = year.Year < KRTWeeklyEventsArchives.GetNewestViewableYear(now).Year;
    }

    /// <summary>The weeks of a year, the newest first.</summary>
    public void SetBadgePageYearShown(DateTime year)
    {
        badgeScreenYearText.Text = year.Year.ToString(CultureInfo.InvariantCulture);
        SetupBadgePageArrowButtons(year);
        KRTWeeklyEventsWeekArchive[] weeks =
            [.. eventsManager.archives.GetWeekArchivesForYear(year).Where(static week => week.hasBeenAttempted).OrderByDescending(static week => week.startDate)];
        badgeScreenWithBadgesContainer.Active = weeks.Length > 0;
        badgeScreenEmptyContainer.Active = weeks.Length == 0;
        badgeScreenEmptyText.Text = KRTLocalization.Get(year.Year == eventsManager.currentEventStartDate.Year
            ? LocKey.KRT.WEEKLY_EVENT_PLAY_TO_EARN_BADGES : LocKey.KRT.WEEKLY_EVENT_NO_BADGES_PAST_YEAR);
        foreach (KRTEventBadgeTile tile in badgeScreenTiles.Concat(badgeScreenNewTiles))
            tile.Object.Active = false;
        int seen = 0, unseen = 0;
        for (int i = 0; i < weeks.Length; i++)
        {
            KRTEventBadgeTile tile = weeks[i].viewed ? Take(badgeScreenTiles, badgeScreenTile, seen++) : Take(badgeScreenNewTiles, badgeScreenNewTile, unseen++);
            tile.SetEvent(weeks[i]);
            tile.Object.Index = i;
            tile.Object.Active = true;
        }

        KRTEventBadgeTile Take(List<KRTEventBadgeTile> pool, Template template, int index)
        {
            if (index == pool.Count)
                pool.Add(template.Create<KRTEventBadgeTile>(badgeScreenTilesContainer.Object));
            return pool[index];
        }
    }

    public void ToggleGleamEffectOnNewestBadge(bool gleams) => badgeScreenNewTiles.FirstOrDefault()?.ToggleGleamEffect(gleams);

    /// <summary>Says on a tab that something new waits there.</summary>
    public void AddToggleBadgeAtIndex(int tab)
    {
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
        KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
        Transform badge = earnedBadgeWidget.Transform;
        Color dim = badgeEarnedDimmerImage.Color;
        SetButtonsInteractable(false);
        earnedBadgeWidget.SetEvent(
            definition.badgeTexture, status, eventsManager.currentEventStartDate.Year.ToString(CultureInfo.InvariantCulture));
        earnedBadgeWidget.ToggleGleamEffect(isComplete);
        earnedBadgeWidget.SetAlpha(0);
        earnedBadgeWidget.Object.Active = badgeEarnedDimmerImage.Object.Active = true;
        badgeEarnedDimmerImage.Color = Color.Clear;
        Vector3 target = togglePage.GetToggleAtIndex(BADGE_PAGE_IND) is { } tab && badge.Object.Parent is { } parent
            ? parent.Transform.ToLocal(tab.Transform.Position) : default;

        var sequence = badgeEarnedSequence = new KRTTweenSequenceController();
        Add(0.15f, 0, Easing.IOSEaseOut, t => badgeEarnedDimmerImage.Color = Color.Lerp(Color.Clear, dim, t));
        Add(0.15f, 0, Easing.IOSEaseIn, earnedBadgeWidget.SetAlpha);
        Add(0.6f, 0, Easing.ElasticOut, t => badge.LocalScale = new Vector3(t), isComplete ? sounds?.weeklyEventCompleteBadgeAppear : sounds?.weeklyEventMilestoneBadgeAppear);
        Add(0.15f, 1.8f, Easing.IOSEaseOut, t => badgeEarnedDimmerImage.Color = Color.Lerp(dim, Color.Clear, t));
        Add(0.6f, 1.95f, Easing.CubeIn, t =>
        {
            badge.LocalScale = new Vector3(float.Lerp(1, LANDED_SCALE, t));
            badge.LocalPosition = Vector3.Lerp(default, target, Math.Clamp(t, 0, 1));
        }, sounds?.weeklyEventBadgeMove).onTweenCompleted += () =>
            (isComplete ? sounds?.weeklyEventCompleteBadgeLand : sounds?.weeklyEventMilestoneBadgeLand).PlayNullCheck();
        Add(0.3f, 2.55f, Easing.CubeIn, t => earnedBadgeWidget.SetAlpha(1 - t));
        sequence.onSequenceCompleted = (_, _) =>
        {
            badgeEarnedSequence = null;
            completion();
            earnedBadgeWidget.Object.Active = badgeEarnedDimmerImage.Object.Active = false;
            badge.LocalScale = Vector3.One;
            badge.LocalPosition = default;
            earnedBadgeWidget.SetAlpha(1);
            badgeEarnedDimmerImage.Color = dim;
            SetButtonsInteractable(true);
        };
        sequence.StartSequence();

        KRTGenericTweener Add(float duration, float delay, Easing easing, Action<float> change, KRTAudioHook? sound = null)
        {
            var tween = new KRTGenericTweener(change, duration, delay, easing);
            if (sound is not null)
                tween.onTweenBegan += () => sound.PlayNullCheck();
            sequence.AddTweener(tween);
            return tween;
        }
    }

    /// <summary>What should come after the badge still does.</summary>
    public void CancelBadgeEarnedAnimation() => badgeEarnedSequence?.CancelSequence();

    public void PlayBadgeCompleteCelebration()
    {
        badgeCompleteConfetti?.Emit(COMPLETION_CONFETTI);
        confettiFlutterAudioRequest = KRTCoreAudioHooks.instance?.weeklyEventFinalConfettiFlutter.PlayNullCheck();
    }

    public void HandleViewWillBeDismissed()
    {
        specialEventsMapController?.StopPathProgress();
        if (confettiFlutterAudioRequest is { usedAudioSource: { IsPlaying: true } sound })
            new KRTAudioSourceVolumeTweener(sound.Volume, 0, sound, CONFETTI_FADE_DURATION).Start();
    }
}
