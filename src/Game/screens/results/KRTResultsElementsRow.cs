/*
 * Shows one line of the results table and runs its animations. Configure sets the texts and
 * colours and starts any count-up, which waits for the congratulations animation, ticks while
 * counting and ends with a sound and a bounce. StartStarRotation is called separately and plays an
 * intro followed by an endless rotation. StopStarRotation must end both the star and the ticking,
 * because neither the loop nor the interval timer ends by itself.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Localization;
using KRT.Timer;

namespace KRT.UI;

/// <summary>One row of the results: a name and two values, which may count up, and a star beside a new record.</summary>
public class KRTResultsElementsRow : Component
{
    public const int NO_RANK = -1;

    private const float VALUE_COUNT_UP_DURATION = 1, VALUE_COUNT_UP_END_BOUNCE_DURATION = 0.15f,
        VALUE_COUNT_UP_END_BOUNCE_SCALE_AMOUNT = 1.4f,
        SCORE_COUNT_UP_AUDIO_INTERVAL_TIME = 0.08f;

    private const KRTTweenerBase.TweenEasing VALUE_COUNT_UP_EASING = KRTTweenerBase.TweenEasing.QuadOut,
        VALUE_COUNT_UP_END_BOUNCE_EASING = KRTTweenerBase.TweenEasing.QuadOut;

    /// <summary>
    /// Holds the star's intro first and its rotation afterwards, so stopping reaches whichever is
    /// running.
    /// </summary>
    private KRTTweenerBase? starRotationTweener;
    /// <summary>
    /// Holds the timer for the initial delay, then the one for the ticks. Being non-null also means
    /// that the row's sound is pending or playing.
    /// </summary>
    private KRTTimerBase? scoreCountUpAudioTimer;
    private bool shouldPlayScoreAudio;

    public Label rowTitle = null!;
    public Label? leftColumnValue;
    public Label? rightColumnValue;

    /// <summary>The star that rotates beside a new personal record.</summary>
    public ClipPlayer? personalRecordStar;

    public Label? leaderboardRanking;
    public KRTStateColors labelColors = new();

    public void SetVisible(bool argVisible) => Object.Active = argVisible;

    public void Configure(KRTResultsData.KRTResultDataRow argRow, bool argPlayScoreAudio)
    {
        SetRowTitle(argRow.rowTitle);
        // Must be set before the column values, since CountUp reads it. Both clips have to exist,
        // otherwise the row counts silently.
        shouldPlayScoreAudio = argPlayScoreAudio &&
            KRTCoreAudioHooks.instance is { resultsScoreCountUp.clip: not null, resultsScoreCountUpDone.clip: not null };
        SetLeftColumnValue(argRow.leftColumnValue);
        SetColumnValue(rightColumnValue, argRow.rightColumnValue);
        ShowStar(false);
        bool hasRank = argRow.leaderboardRank != NO_RANK;
        if (leaderboardRanking is not null)
        {
            leaderboardRanking.Object.Active = hasRank;
            leaderboardRanking.Text = hasRank ? KRTLocalization.Get(LocKey.KRT.LEADERBOARD_RANK, argRow.leaderboardRank) : "";
        }
        // The labels that a layout lacks are null and skipped. A row with a rank is highlighted as
        // a whole.
        foreach (Label? label in (ReadOnlySpan<Label?>)[rowTitle, leftColumnValue, rightColumnValue, leaderboardRanking])
        {
            if (label is not null)
                label.Color = hasRank ? labelColors.highlightedColor : labelColors.normalColor;
        }
    }

    public void SetRowTitle(string argText) => rowTitle.Text = argText;

    public void SetLeftColumnValue(KRTIResultsValue? argValue) => SetColumnValue(leftColumnValue, argValue);

    public void SetColumnValue(Label? argLabel, KRTIResultsValue? argValue)
    {
        if (argLabel is null)
            return;
        // Null, or a value of another type, leaves the label's text as it was.
        if (argValue is KRTResultsStaticValue still)
            argLabel.Text = still.text;
        else if (argValue is KRTResultsTweenedValue counted)
            CountUp(argLabel, counted);
    }

    /// <summary>Plays the star's intro, then rotates it until it is stopped.</summary>
    public void StartStarRotation(float argSecondsPerTurn)
    {
        if (personalRecordStar is not { } star)
            return;
        ShowStar(true);
        // The star takes the place of the rank label.
        if (leaderboardRanking is not null)
            leaderboardRanking.Object.Active = false;
        // Not pooled: the tween is referenced here until it is stopped.
        var appear = new KRTGenericTweener(
            factor => Sample(star, factor), star.DefaultClip?.Length ?? 0, argOnComplete: () =>
            {
                // The star may be gone by the time the intro ends.
                if (star.Live() is null)
                    return;
                // One full turn about the z axis per loop, so each loop ends in the orientation in
                // which the next begins.
                starRotationTweener = new KRTRotationTweener(
                    default, new Vector3(0, 0, -360), star.Transform, argTweenInWorldSpace: false, argSecondsPerTurn,
                    argPlayStyle: KRTTweenerBase.PlayStyle.Loop);
                starRotationTweener.Start();
            });
        starRotationTweener = appear;
        appear.Start();

        static void Sample(ClipPlayer star, float factor)
        {
            if (star.Live() is { DefaultClip: { } clip })
                star.Sample(clip, factor);
        }
    }

    public void StopStarRotation()
    {
        // Moving to the end leaves the intro complete or the star upright after its full turn. The
        // completion callback must not run, or stopping the intro would start the rotation.
        starRotationTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        starRotationTweener = null;
        StopCountUpAudio();
    }

    private void ShowStar(bool show)
    {
        if (personalRecordStar is not null)
            personalRecordStar.Object.Active = show;
    }

    private void CountUp(Label label, KRTResultsTweenedValue value)
    {
        const float delay = KRTResultsController.CONGRATULATIONS_ANIMATION_DURATION;
        // Shows the formatted zero during the delay, so the final value isn't revealed early.
        label.Text = value.valueFormatter(0);
        // Both values of a row may count up, to one sound.
        if (shouldPlayScoreAudio && scoreCountUpAudioTimer is null)
            scoreCountUpAudioTimer = KRTTimerManager.instance.StartCountdownTimer(delay, _ => StartCountUpAudio());
        KRTNumericLabelTweener.GetPooledTween(
            0, value.targetValue, label, value.valueFormatter, VALUE_COUNT_UP_DURATION, delay, VALUE_COUNT_UP_EASING, () =>
            {
                // The first value to finish clears the timer and plays the closing sound; the
                // second finds null, so the sound plays once per row. After StopStarRotation it
                // doesn't play at all.
                if (scoreCountUpAudioTimer is not null)
                {
                    StopCountUpAudio();
                    KRTCoreAudioHooks.instance.resultsScoreCountUpDone.PlayNullCheck();
                }
                // The bounce starts from the label's current scale: a scale of 1 grows to 1.4 and
                // returns.
                Vector3 size = label.Transform.LocalScale;
                KRTScaleTweener.GetPooledTween(
                    size, size * VALUE_COUNT_UP_END_BOUNCE_SCALE_AMOUNT, label.Transform, argTweenInWorldSpace: false,
                    VALUE_COUNT_UP_END_BOUNCE_DURATION, 0,
                    VALUE_COUNT_UP_END_BOUNCE_EASING, argPlayStyle: KRTTweenerBase.PlayStyle.PingPongOnce).Start();
            }).Start();
    }

    private void StartCountUpAudio()
    {
        // The row may have been destroyed during the delay, and an interval timer started then
        // would have no row left to stop it.
        if (!IsAlive)
            return;
        KRTCoreAudioHooks.instance.resultsScoreCountUp.PlayNullCheck();
        // Replaces the finished delay timer. At 0.08 seconds per tick, a count of one second gets
        // about 12 ticks after the first sound.
        scoreCountUpAudioTimer = KRTTimerManager.instance.StartIntervalTimer(
            SCORE_COUNT_UP_AUDIO_INTERVAL_TIME, static _ => KRTCoreAudioHooks.instance.resultsScoreCountUp.PlayNullCheck());
    }

    private void StopCountUpAudio()
    {
        scoreCountUpAudioTimer?.Stop();
        scoreCountUpAudioTimer = null;
    }
}
