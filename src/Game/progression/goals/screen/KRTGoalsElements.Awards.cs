/*
 * Switches the cells of the goal progress bar and the bonus between incomplete and complete, at
 * once or animated. SetGoalChecked and SetBonusAchieved set a state, while AnimateGoalCompletion
 * and AnimateBonusAchieved play the celebration leading to it. Running tweens, pulses and the
 * bonus timer are kept in fields so that the matching cancel methods can stop them. Cancelling
 * alone doesn't guarantee the final state; the award sequence sets it afterwards. Glow tweens are
 * registered by Track and ended in bulk by EndAll.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Timer;
using Easing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.Goals;

// The completion animations of the goal progress bar and the bonus.
public partial class KRTGoalsElements
{
    private const float CHECK_FADE_DURATION = 1.083f, COMPLETE_FADE_DURATION = 0.33f, BONUS_FADE_DELAY = 0.66f,
        CELL_GLOW_LENGTH = 0.5f, BONUS_GLOW_LENGTH = 0.66f, BONUS_GLOW_DELAY = 0.916f, BONUS_PULSE_DELAY = 0.083f, CELL_INTERVAL = 0.16f;

    private readonly KRTCheckmarkPulse _cellPulse = new();
    /// <summary>
    /// Indexed by goal view and reused between runs, so a position whose view has no cell may hold
    /// an unused pulse.
    /// </summary>
    private readonly List<KRTCheckmarkPulse> _bonusPulses = [];
    private readonly List<KRTTweenerBase> bonusGlowScaleTweeners = new(8), bonusGlowGraphicColorTweeners = new(8);
    private KRTCanvasGroupAlphaTweener? completeFadeTweener;
    private KRTCountdownTimer? bonusFadeTimer;
    /// <summary>
    /// Kept so that a cancel can still report to the caller while the fade timer is waiting.
    /// </summary>
    private Action? _onBonusAchieved;

    /// <summary>Checks or unchecks a goal's cell in the goal progress bar. The fourth goal has no cell.</summary>
    public void SetGoalChecked(int slot, bool isChecked, bool animated)
    {
        // The fourth goal is ruled out before the cell arrays are indexed. Whether a cell is
        // checked is read from its complete part being active, so a repeated call has no effect.
        if (GetGoalViewAtIndex(slot) is not { } card || card == fourthGoalView || goalCompleteParents[slot].Object.Active == isChecked)
            return;
        ShowFace(new KRTGoalFaces(goalIncompleteParents[slot], goalCompleteParents[slot]), showBright: isChecked, animated);
    }

    /// <summary>Shows the bonus as achieved or not. Does nothing, and does not call back, if it is already in that state.</summary>
    public void SetBonusAchieved(bool achieved, bool animated, Action? onComplete)
    {
        // Both parts must agree before the call counts as redundant. If a fade has left both
        // active, the method goes on, which lets an unanimated call finish an interrupted change.
        if (bonusCompleteParent.Object.Active == achieved && bonusIncompleteParent.Active != achieved)
            return;
        Color bright = bonusCompleteTimerTextAndProgressBarColor;
        (Color from, Color to) text = achieved ? (bonusIncompleteTimerTextColor, bright) : (bright, bonusIncompleteTimerTextColor);
        (Color from, Color to) strip = achieved ? (goalProgressBarBackgroundColor, bright) : (bright, goalProgressBarBackgroundColor);
        ShowFace(new KRTGoalFaces(bonusIncompleteParent, bonusCompleteParent), showBright: achieved, animated);
        if (!animated)
        {
            bonusIncompleteBackground.Alpha = achieved ? 0 : 1;
            textCountdownTimer.Color = text.to;
            goalProgressBarBackground.Color = strip.to;
            onComplete?.Invoke();
            return;
        }
        KRTCanvasGroupAlphaTweener.GetPooledTween(
            achieved ? 1 : 0, achieved ? 0 : 1, bonusIncompleteBackground, CHECK_FADE_DURATION, 0, Easing.IOSEaseInOut).Start();
        KRTUIGraphicColorTweener.GetPooledTween(
            text.from, text.to, textCountdownTimer, CHECK_FADE_DURATION, 0, Easing.IOSEaseInOut).Start();
        // The three tweens start together and last equally long, so one of them is enough to carry
        // the callback.
        KRTUIGraphicColorTweener.GetPooledTween(
            strip.from, strip.to, goalProgressBarBackground, CHECK_FADE_DURATION, 0, Easing.IOSEaseInOut,
            () => onComplete?.Invoke()).Start();
    }

    /// <summary>Animates the goal's view and its cell in the goal progress bar. The callback runs when the view's animation ends.</summary>
    public void AnimateGoalCompletion(int slot, Action? onComplete)
    {
        if (GetGoalViewAtIndex(slot) is not { } card)
        {
            onComplete?.Invoke();
            return;
        }
        if (card != fourthGoalView)
        {
            CanvasGroup complete = goalCompleteParents[slot];
            // Made transparent before activation so that the complete part doesn't flash at full
            // strength.
            complete.Alpha = 0;
            complete.Object.Active = true;
            completeFadeTweener = KRTCanvasGroupAlphaTweener.GetPooledTween(0, 1, complete, COMPLETE_FADE_DURATION, 0, Easing.Linear, () =>
            {
                // Cleared on completion so that a later cancel doesn't touch a tween that has
                // already finished. The incomplete part stays visible underneath until then.
                completeFadeTweener = null;
                goalIncompleteParents[slot].Active = false;
            });
            completeFadeTweener.Start();
            _cellPulse.Start(goalCompleteCheckmarks[slot]);
        }
        // The callback goes to the card, not to the cell's fade, so the card's animation decides
        // when the step ends.
        card.AnimateGoalCompletion(onComplete);
    }

    /// <summary>
    /// The flag concerns only the card's callback; the cell's pulse is cancelled silently in either
    /// case.
    /// </summary>
    public void CancelAnimateGoalCompletion(int slot, bool performCallback)
    {
        completeFadeTweener?.Remove();
        _cellPulse.Cancel(performCallback: false);
        GetGoalViewAtIndex(slot)?.CancelAnimateGoalCompletion(performCallback);
    }

    /// <summary>Flashes the cells of the goal progress bar one after another, then the bonus.</summary>
    public void AnimateBonusAchieved(Action? onComplete)
    {
        float delay = 0;
        for (int i = 0; i < goalViews.Length; i++)
        {
            // A view without a cell adds no delay, so three cells glow at 0, 0.16 and 0.32 seconds
            // without a gap, each followed by its pulse 0.083 seconds later.
            if (goalViews[i] == fourthGoalView)
                continue;
            AnimateGlowFX(goalCompleteRadialGlows[i], goalCompleteStarGlows[i], CELL_GLOW_LENGTH, delay);
            while (_bonusPulses.Count <= i)
                _bonusPulses.Add(new KRTCheckmarkPulse());
            _bonusPulses[i].Start(goalCompleteCheckmarks[i], delay + BONUS_PULSE_DELAY);
            delay += CELL_INTERVAL;
        }
        // The bonus delays are fixed and don't follow the number of cells: its face starts to
        // change at 0.66 seconds and its glow at 0.916.
        AnimateGlowFX(bonusCompleteRadialGlow, bonusCompleteStarGlow, BONUS_GLOW_LENGTH, BONUS_GLOW_DELAY);
        _onBonusAchieved = onComplete;
        bonusFadeTimer = new KRTCountdownTimer(BONUS_FADE_DELAY, _ => SetBonusAchieved(achieved: true, animated: true, onComplete));
        bonusFadeTimer.Start();
        // Silent when this layout is not active in the tree.
        if (Object.ActiveInTree)
            KRTCoreAudioHooks.instance.goalBonus.PlayNullCheck();
    }

    public void CancelAnimateBonusAchieved(bool useOnCompleteCallback)
    {
        _bonusPulses.ForEach(static pulse => pulse.Cancel(performCallback: false));
        EndAll(bonusGlowScaleTweeners, performCallbacks: false);
        // The colour tweens need their callbacks, since these are what hide the glow images; the
        // scale tweens have no such clean-up to do.
        EndAll(bonusGlowGraphicColorTweeners, performCallbacks: true);
        if (bonusFadeTimer is not { } timer)
            return;
        bonusFadeTimer = null;
        // Read before Stop, which would make the timer look finished. Once the timer has fired,
        // the callback has been passed to SetBonusAchieved, and calling it here could run it
        // twice.
        bool isWaiting = timer.currentState != KRTTimerBase.States.Stop;
        timer.Stop();
        if (useOnCompleteCallback && isWaiting)
            _onBonusAchieved?.Invoke();
    }

    /// <summary>A burst of light: a radial glow and a star grow and fade.</summary>
    public void AnimateGlowFX(Image radialGlow, Image starGlow, float animLength, float delay)
    {
        const float radialSize = 6, starSize = 4, fadeDelay = 0.16f;
        // Durations are fractions of twice animLength. For 0.5 the length is 1 second: the radial
        // glow grows for 0.33 seconds and the star for 0.5, while both start fading at 0.16 and
        // end at 0.32 and 0.49.
        float length = 2 * animLength;
        Grow(radialGlow, 1, radialSize, 0.33f * length);
        Grow(starGlow, 0, starSize, 0.5f * length);
        Fade(radialGlow, 0.16f * length);
        Fade(starGlow, 0.33f * length);

        void Grow(Image glow, float from, float to, float duration)
        {
            KRTScaleTweener tween = KRTScaleTweener.GetPooledTween(
                new Vector3(from, from, 1), new Vector3(to, to, 1), glow.Transform, argTweenInWorldSpace: false, duration, delay,
                Easing.IOSEaseInOut);
            // Applied when the tween begins rather than now, so a delayed glow stays hidden until
            // its turn. Alpha is reset because an earlier fade left it at 0.
            tween.onTweenBegan += () =>
            {
                glow.Transform.LocalScale = new Vector3(from, from, 1);
                glow.Color = glow.Color.WithAlpha(1);
                glow.Object.Active = true;
            };
            Track(tween, bonusGlowScaleTweeners);
        }

        void Fade(Image glow, float duration)
        {
            KRTTweenerBase tween = KRTUIGraphicColorTweener.GetPooledTween(
                glow.Color.WithAlpha(1), glow.Color.WithAlpha(0), glow, duration, delay + fadeDelay * length, Easing.IOSEaseInOut,
                () => glow.Object.Active = false);
            Track(tween, bonusGlowGraphicColorTweeners);
        }
    }

    // A completed tween leaves the list, so that it holds only running ones.
    private static void Track(KRTTweenerBase tween, List<KRTTweenerBase> running)
    {
        // Subscribed and listed before Start, so that a tween completing right away can still
        // remove itself.
        tween.onTweenCompleted += () => running.Remove(tween);
        running.Add(tween);
        tween.Start();
    }

    private static void EndAll(List<KRTTweenerBase> tweens, bool performCallbacks)
    {
        // Works on a copy, because a completion callback removes its tween from the list, and
        // changing a list while enumerating it throws.
        KRTTweenerBase[] running = [.. tweens];
        tweens.Clear();
        foreach (KRTTweenerBase tween in running)
            tween.Remove(argTweenValueToEnd: true, argCallOnComplete: performCallbacks);
    }

    private static void ShowFace(KRTGoalFaces faces, bool showBright, bool animated)
    {
        if (animated)
            faces.Fade(showBright, CHECK_FADE_DURATION);
        else
            faces.Show(showBright);
    }
}
