/*
 * Runs as a chain in which the end of one tween, clip or timer starts the next step, from Begin
 * down to OnCalendarViewDismissed, which calls Complete. The steps share the icon's transform:
 * each flight starts from the position and scale that the last one left. OnAnimationComplete hides
 * the HUD, so both the normal end and CancelSequence have to show it again. Tweens go through
 * Start and timers through After, which lets the base class stop the chain at any point.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.UI;
using KRT.UI.DailyChallenges;
using Easing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.Common;

/// <summary>
/// The winning sequence for a crown: it appears, flies to its day on a small calendar, and from there to the trophy meter.
/// </summary>
public sealed class KRTCrownVictoryAnimationSequence(KRTDealBase completedDeal, KRTDailyChallengeVictoryAnimation victoryUI)
    : KRTDailyChallengeVictoryAnimationSequence(completedDeal, victoryUI)
{
    private const string CROWN_PULSE_ANIM = "anim_calendar_crown_pulse", CROWN_TROPHY_BAR_ANIM = "anim_calendar_crown_trophy_bar";
    private const float CROWN_TO_CALENDAR_ANIMATION_DURATION = 0.5f, CROWN_TO_TROPHY_METER_ANIMATION_DURATION = 0.5f,
        CROWN_TO_TROPHY_METER_ANIMATION_DELAY = 0.6f, CROWN_FADE_OUT_ANIMATION_DURATION = 0.2f,
        GHOST_CROWN_POSITION_ANIMATION_DURATION = 0.7f, GHOST_CROWN_POSITION_ANIMATION_DELAY = 0.6f,
        GHOST_CROWN_FADE_OUT_ANIMATION_DURATION = 0.2f, SPARKLE_END_DELAY = 0.3f, DISMISS_PAUSE_DURATION = 1.5f;

    private static KRTCoreAudioHooks Sounds => KRTCoreAudioHooks.instance;

    private static KRTDailyChallengesArchives Archives => KRTDailyChallengesManager.instance.archives;

    private KRTDailyChallengesEndGameCalendarController Calendar => victoryUI.calendarController;

    /// <summary>
    /// Looked up again at each use, as are the meter and day icon taken from it, because a resize
    /// can change the displayed layout between two steps.
    /// </summary>
    private KRTDailyChallengesEndGameCalendarElements Month => Calendar.currentlyDisplayedElement;

    private KRTTrophyMeterView Meter => Month.trophyMeter;

    private KRTDailyChallengeDayIcon DayIcon => Month.GetDayIconForDate(completedDeal.date);

    private Transform Icon => victoryUI.iconRoot;

    protected override void Begin()
    {
        Sounds.crownAppear.PlayNullCheck();
        Calendar.Object.Active = false;
        Calendar.ForEachLayout(month =>
        {
            month.Init(KRTServerTimeManager.instance, Archives);
            month.SelectDay(completedDeal.date);
            month.Refresh();
            // This layout may still be slid out from last time, and a resize can switch to it now.
            month.presentationTarget.LocalPosition = default;
            month.trophyMeter.Init(Archives);
            // The offset is -1 here and 0 in the later UpdateCounterLabel and AnimateState calls,
            // so the meter still has a step to show when the crown reaches it.
            month.trophyMeter.SetStateImmediate(completedDeal.date, -1);
        });
        victoryUI.SetHeaderText("", isBlue: false, 1, 1);
        victoryUI.SetSubheaderText("", isBlue: false, 1, 1);
        victoryUI.SetCrownView(Archives.GetStatusForDay(completedDeal.date).GetCrownImage());
        Icon.Object.Active = true;
        // SetCrownView leaves the icon at scale zero, so this has to come after it.
        Icon.LocalScale = Vector3.One;
        Emitter sparkles = victoryUI.iconParticles;
        // SendToMeter moved the sparkles to the meter in an earlier run. They return to the centre
        // but keep their depth.
        sparkles.Transform.LocalPosition = new Vector3(0, 0, sparkles.Transform.LocalPosition.Z);
        // An earlier run has faded the crown image to transparent.
        SetCrownColor(Color.White);
        victoryUI.ghostCrownCanvasGroup.Alpha = 0;
        PlayBannerClip(CLIP_HALF_A_ANIM, 0, null);
        // The next step hangs on this timer alone, since the clip above gets no completion
        // callback.
        After(victoryUI._victoryAnimation.Length(CLIP_HALF_A_ANIM), OnAnimationComplete);
        victoryUI.Object.Active = true;
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // A cancel can come before or after the HUD was hidden, so it is shown in either case.
        Calendar.Object.Active = false;
        KRTUIManager.instance.ShowHUD(true);
        base.CancelSequence(performCallback, immediate);
    }

    public override float GetDuration()
    {
        ClipPlayer banner = victoryUI._victoryAnimation;
        // The banner and the calendar leave together, so only the longer exit counts: with clips
        // of 1 and 0.5 seconds and a dismissal of 0.3, the result is 1 + 2 + 0.5 = 3.5.
        return banner.Length(CLIP_HALF_A_ANIM) + 2 + MathF.Max(
            Calendar.GetPresentationParams()?.dismissParameters.GetDuration() ?? 0, banner.Length(CLIP_HALF_B_ANIM));
    }

    protected override void OnAnimationComplete()
    {
        // The calendar takes the toolbar's place.
        KRTUIManager.instance.ShowHUD(false);
        // The day icon shows its number until the crown arrives.
        DateTime day = completedDeal.date;
        Calendar.ForEachLayout(month => month.GetDayIconForDate(day).SetData(day, KRTDailyChallengeStatus.Viewed));
        Calendar.Object.Active = true;
        // Without a present animation there is no tween to call back, so the next step is called
        // directly and the chain goes on.
        if (CreateCalendarTween(Calendar.GetPresentationParams()?.presentParameters, OnCalendarViewDisplayed) is { } tween)
            Start(tween);
        else
            OnCalendarViewDisplayed();
    }

    private void OnCalendarViewDisplayed()
    {
        Sounds.crownDrop.PlayNullCheck();
        Start(new KRTCanvasGroupAlphaTweener(1, 0, victoryUI.lightCanvasGroup, CROWN_TO_CALENDAR_ANIMATION_DURATION));
        RectTransform day = DayIcon.crownImage.Rect;
        // Measured while the icon is still at scale one, so the ratio is also the final scale: a
        // day crown 40 high and a banner crown 200 high give 0.2.
        float scale = SizeOf(day).Y / SizeOf(victoryUI.iconView.Rect).Y;
        Start(new KRTPositionTweener(Icon.Position, CentreOf(day), Icon, argTweenInWorldSpace: true, CROWN_TO_CALENDAR_ANIMATION_DURATION));
        // The position tween has the same duration, so one callback is enough for both.
        Start(new KRTScaleTweener(
            Vector3.One, new Vector3(scale, scale, 1), Icon, argTweenInWorldSpace: false, CROWN_TO_CALENDAR_ANIMATION_DURATION,
            argOnComplete: OnCrownMovedToCalendar));
    }

    private void OnCrownMovedToCalendar()
    {
        // Replaces the Viewed status that OnAnimationComplete put on the day, now that the crown
        // has arrived there.
        Calendar.ForEachLayout(static month => month.Refresh());
        Play(victoryUI._iconAnimation, CROWN_PULSE_ANIM, 0, OnCrownPulseAnimationComplete);
        victoryUI.iconParticles.Play();
    }

    private void OnCrownPulseAnimationComplete()
    {
        RectTransform target = Meter.crownIcon.Rect;
        // The icon is already shrunk here, so this ratio is relative to its present scale and is
        // multiplied by it below. At scale 0.2, a crown 40 high going to a meter crown 60 high has
        // ratio 1.5 and ends at 0.3.
        Vector2 scale = SizeOf(target) / SizeOf(victoryUI.iconView.Rect);
        Vector3 now = Icon.LocalScale;
        Start(new KRTPositionTweener(
            Icon.Position, CentreOf(target), Icon, argTweenInWorldSpace: true, CROWN_TO_TROPHY_METER_ANIMATION_DURATION,
            CROWN_TO_TROPHY_METER_ANIMATION_DELAY, Easing.SineIn));
        Start(new KRTScaleTweener(
            now, new Vector3(now.X * scale.X, now.Y * scale.Y, 1), Icon, argTweenInWorldSpace: false,
            CROWN_TO_TROPHY_METER_ANIMATION_DURATION, CROWN_TO_TROPHY_METER_ANIMATION_DELAY, Easing.SineIn, OnCrownMovedToTrophyMeter));
    }

    private void OnCrownMovedToTrophyMeter()
    {
        Meter.UpdateCounterLabel(completedDeal.date, 0);
        Sounds.dcNumberIncrease.PlayNullCheck();
        Play(victoryUI._iconAnimation, CROWN_TROPHY_BAR_ANIM, 0, null);
        // Fades only the image. The icon stays active until the calendar leaves, and its position
        // is where the ghost's flight starts.
        Start(new KRTUIGraphicColorTweener(Color.White, Color.White.WithAlpha(0), CrownImage, CROWN_FADE_OUT_ANIMATION_DURATION));
        SendToMeter();
        // This is 0.6 + 0.7 + 0.3 = 1.6 seconds from now, so the sparkles and the ghost stay for
        // 0.3 seconds after the flight ends.
        After(GHOST_CROWN_POSITION_ANIMATION_DELAY + GHOST_CROWN_POSITION_ANIMATION_DURATION + SPARKLE_END_DELAY, () =>
        {
            victoryUI.iconParticles.Stop();
            Start(new KRTCanvasGroupAlphaTweener(1, 0, victoryUI.ghostCrownCanvasGroup, GHOST_CROWN_FADE_OUT_ANIMATION_DURATION));
        });
    }

    // The ghost crown moves along the meter's bar, which fills when it arrives.
    private void SendToMeter()
    {
        Vector3 end = Meter.GetParticleEffectTargetPosition();
        CanvasGroup ghost = victoryUI.ghostCrownCanvasGroup;
        var flight = new KRTPositionTweener(
            Icon.Position, end, ghost.Transform, argTweenInWorldSpace: true, GHOST_CROWN_POSITION_ANIMATION_DURATION,
            GHOST_CROWN_POSITION_ANIMATION_DELAY, Easing.QuadIn, OnCrownAnimationComplete);
        // The ghost is placed, sized and shown when its flight begins, not when the tween is
        // created, so it stays hidden during the delay.
        flight.onTweenBegan += () =>
        {
            ghost.Transform.Position = Icon.Position;
            // Multiplying by the ratio works from whatever size an earlier run left: a ghost twice
            // the size of the meter's crown is halved, and one that already fits has ratio 1 and
            // stays as it is.
            ghost.Rect.SizeDelta *= SizeOf(Meter.crownIcon.Rect) / SizeOf(ghost.Rect);
            ghost.Alpha = 1;
            Sounds.crownMoveOnMeter.PlayNullCheck();
        };
        Start(flight);
        Transform sparkles = victoryUI.iconParticles.Transform;
        // Uses the ghost's duration, delay and easing so that the sparkles travel with it, but
        // keeps their own depth.
        Start(new KRTPositionTweener(
            sparkles.Position, end with { Z = sparkles.Position.Z }, sparkles, argTweenInWorldSpace: true,
            GHOST_CROWN_POSITION_ANIMATION_DURATION, GHOST_CROWN_POSITION_ANIMATION_DELAY, Easing.QuadIn));
    }

    private void OnCrownAnimationComplete() => Meter.AnimateState(completedDeal.date, 0, OnProgressBarAnimationComplete);

    private void OnProgressBarAnimationComplete()
    {
        // One for the banner clip and one for the calendar. It is set before either starts,
        // because Play calls back at once when it gets no tween.
        int running = 2;
        PlayBannerClip(CLIP_HALF_B_ANIM, DISMISS_PAUSE_DURATION, OnExitTweenComplete);
        if (CreateCalendarTween(Calendar.GetPresentationParams()?.dismissParameters, OnExitTweenComplete) is not { } leave)
        {
            // Counts the calendar's exit as done, so that the dismissal waits for the banner clip
            // alone.
            OnExitTweenComplete();
            return;
        }
        leave.delay = DISMISS_PAUSE_DURATION;
        leave.onTweenBegan += () => Icon.Object.Active = false;
        Start(leave);

        void OnExitTweenComplete()
        {
            if (--running == 0)
                OnCalendarViewDismissed();
        }
    }

    /// <summary>
    /// Runs once both exits are over. The calendar is hidden before its layouts release their
    /// themes, and Complete comes last, when the HUD is back.
    /// </summary>
    private void OnCalendarViewDismissed()
    {
        victoryUI.Object.Active = false;
        Calendar.Object.Active = false;
        Calendar.ViewWasDismissed();
        KRTUIManager.instance.ShowHUD(true);
        Complete();
    }

    private Graphic CrownImage => victoryUI.iconView.Object.Get<Image>()!;

    private void SetCrownColor(Color color) => CrownImage.Color = color;

    /// <summary>
    /// Returns null when the layout has no such animation; both callers then carry on without a
    /// tween.
    /// </summary>
    private KRTTweenerBase? CreateCalendarTween(KRTPresentationParameter? way, KRTTweenerBase.OnTweenCompletedCallback completed) =>
        way is { } recipe ? KRTUIManager.instance.CreateTweener(Calendar, recipe, argUseCurrentValues: false, completed) : null;

    /// <summary>
    /// Uses the middle of the area because a rect's position is its pivot, which need not be in the
    /// centre.
    /// </summary>
    private static Vector3 CentreOf(RectTransform rect) => rect.ToWorld(new Vector3(rect.Area.Center, 0));

    // The size in world space, because the banner and the calendar are scaled separately.
    private static Vector2 SizeOf(RectTransform rect)
    {
        Rect area = rect.Area;
        Vector3 low = rect.ToWorld(new Vector3(area.X, area.Y, 0));
        Vector3 high = rect.ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0));
        Vector3 size = high - low;
        return new Vector2(size.X, size.Y);
    }
}
