/*
 * Runs the award as a state machine: Start while the first particles fly, Award while the bar
 * counts, Ending while the glow fades, then Done. The controller calls AnimationUpdate each frame
 * and treats the return to Done as completion. The points are split into cycles, each ending at a
 * level's threshold or with the last point, and the cycle fields carry the progress from frame to
 * frame. Cancelling goes straight to Done from any state.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

// The award animation: particles (coins) fly in, and from the first arrival the bar counts up through as many levels as the experience
// covers.
public partial class KRTProgressionElements
{
    public enum AnimState { Done, Start, Award, Ending }

    private const float SMALLEST_TIME = float.Epsilon;

    private AnimState currentAnimationState;
    /// <summary>
    /// The remaining amount excludes the current cycle's award, which is subtracted when the cycle
    /// is set up.
    /// </summary>
    private uint cycleLevel, cycleXpStart, cycleXpAward, remainingXpToAward;
    /// <summary>
    /// The stripe time is a position on the glow curve that runs forward during Award and backward
    /// during Ending.
    /// </summary>
    private float cycleDuration, cycleTime, remainingDuration, stripeAlphaTime;
    /// <summary>
    /// A level-up tween that is not null means its animation is still playing, which holds back the
    /// end of the award.
    /// </summary>
    private KRTEngineAnimationTweener? levelUpTweener, coinTweener;

    public KRTProgressionParticles experienceParticles = null!;

    /// <summary>Plays at each level-up.</summary>
    public ClipPlayer? levelUpAnim;

    public Graphic xpProgressCoinIcon = null!;

    /// <summary>The bar's filled part, which glows while it grows.</summary>
    public Graphic? progressBarShine;

    /// <summary>The strength of the glow over its fade-in time.</summary>
    public Curve progressBarFadeAnimation = null!;

    /// <summary>
    /// Also the divisor when the curve is read, so it must be above zero.
    /// </summary>
    public float progressBarFadeDurationSeconds = 0.6f;

    /// <summary>Plays while particles arrive.</summary>
    public ClipPlayer? xpCoinAnimation;

    public bool isAnimating => currentAnimationState != AnimState.Done;

    public void StartProgressAnimation(Transform argOrigin, uint argPoints)
    {
        if (dataSource is not { } source)
            return;
        experienceParticles.StartUp(argOrigin, argPoints, StartAwardAnimation, null);
        currentAnimationState = AnimState.Start;
        cycleLevel = source.GetCurrentLevel();
        cycleXpStart = source.GetXpSinceLevel();
        remainingXpToAward = argPoints;
        remainingDuration = experienceParticles.particleSpawnDuration;
        CalculateXpCycle();
        // The limiter is held off until AnimationCompleted removes this same method.
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(FrameRateBlocker);
    }

    public void AnimationUpdate(KRTTimeVals argTimeVals)
    {
        if (!isAnimating)
            return;
        experienceParticles.ParticleUpdate(argTimeVals);
        float delta = argTimeVals.deltaGameTime;
        switch (currentAnimationState)
        {
            case AnimState.Award:
                UpdateProgressBarStripeFade(delta);
                AnimateAward(delta);
                break;
            case AnimState.Ending:
                UpdateProgressBarStripeFade(-delta);
                if (stripeAlphaTime <= SMALLEST_TIME)
                    AnimationCompleted(cancelledEarly: false);
                break;
        }
    }

    public void CancelAnimations() => AnimationCompleted(cancelledEarly: true);

    public bool FrameRateBlocker() => isAnimating;

    private void StartAwardAnimation()
    {
        coinTweener = Play(xpCoinAnimation, KRTTweenerBase.PlayStyle.Loop, null);
        currentAnimationState = AnimState.Award;
    }

    // One cycle fills the bar at most once. Each cycle's share of the duration is proportional to its experience.
    private void CalculateXpCycle()
    {
        cycleTime = 0;
        // Max keeps the unsigned subtraction from wrapping round: a start of 120 against a
        // threshold of 100 gives 0 room.
        uint room = Math.Max(dataSource!.GetXpForLevel(cycleLevel + 1), cycleXpStart) - cycleXpStart;
        // For example, from 80 of 100 with 50 points and 2 seconds, room is 20: this cycle takes
        // 20 points in 0.8 seconds and leaves 30 points and 1.2 seconds. When room equals the
        // remainder, the last cycle below takes it all and still reaches the threshold.
        if (room < remainingXpToAward)
        {
            cycleXpAward = room;
            cycleDuration = room / (float)remainingXpToAward * remainingDuration;
            remainingXpToAward -= room;
            remainingDuration -= cycleDuration;
            return;
        }
        (cycleXpAward, cycleDuration) = (remainingXpToAward, remainingDuration);
        (remainingXpToAward, remainingDuration) = (0, 0);
    }

    private void AnimateAward(float delta)
    {
        cycleTime += delta;
        // A cycle without duration, such as one with no room, counts as finished at once and
        // avoids a division by zero.
        float part = cycleTime <= cycleDuration && cycleDuration > 0 ? cycleTime / cycleDuration : 1;
        if (part >= 1)
        {
            if (cycleXpStart + cycleXpAward >= dataSource!.GetXpForLevel(cycleLevel + 1))
            {
                // Must precede CalculateXpCycle, which reads the new level and its start of zero.
                // In the example the next cycle runs from 0 to 30.
                CrossLevel();
                part = 0;
            }
            if (remainingXpToAward > 0)
                CalculateXpCycle();
            else
                FinishCounting();
        }
        // The cast drops fractions, so the count reaches the cycle's full amount only when part is
        // 1.
        ShowXp(cycleXpStart + (uint)(part * cycleXpAward), dataSource!.GetXpForLevel(cycleLevel + 1));
    }

    private void CrossLevel()
    {
        cycleLevel++;
        // Ends an animation still running from the previous level without its callback, so quick
        // level-ups restart the clip.
        StopLevelUpAnimation();
        if (levelUpAnim is not null)
            levelUpAnim.Object.Active = true;
        levelUpTweener = Play(levelUpAnim, KRTTweenerBase.PlayStyle.Once, () => levelUpTweener = null);
        KRTCoreAudioHooks.instance.progressionBarLevelUp.PlayNullCheck();
        ShowLevel(cycleLevel);
        // The finished cycle's points belong to the old level; clearing both makes the new level
        // start empty.
        cycleXpStart = cycleXpAward = 0;
    }

    // The award ends only after the last level-up animation has finished.
    private void FinishCounting()
    {
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        // This method runs every frame while a level-up animation is awaited. The coin tween is
        // cleared below, so the sound plays only the first time.
        if (coinTweener is not null && !sounds.shouldProgressionBarXpAddedLoop)
            sounds.progressionBarXpAddDone.PlayNullCheck();
        StopCoinAnimation();
        if (levelUpTweener is null)
            currentAnimationState = AnimState.Ending;
    }

    private void UpdateProgressBarStripeFade(float delta)
    {
        // The clamp lets the fade-out land on exactly zero, which ends the Ending state.
        stripeAlphaTime = Math.Clamp(stripeAlphaTime + delta, 0, progressBarFadeDurationSeconds);
        SetStripeAlpha(progressBarFadeAnimation.At(stripeAlphaTime / progressBarFadeDurationSeconds));
    }

    /// <summary>
    /// Shared by the normal end and by cancelling. It resets the effects but leaves the displayed
    /// level and experience as they are.
    /// </summary>
    private void AnimationCompleted(bool cancelledEarly)
    {
        currentAnimationState = AnimState.Done;
        StopCoinAnimation();
        StopLevelUpAnimation();
        experienceParticles.Shutdown(cancelledEarly);
        stripeAlphaTime = 0;
        SetStripeAlpha(0);
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(FrameRateBlocker);
    }

    private void StopCoinAnimation()
    {
        coinTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        coinTweener = null;
        // The tween is removed without being moved to its end, so the icon's scale is restored
        // here.
        xpProgressCoinIcon.Transform.LocalScale = Vector3.One;
    }

    private void StopLevelUpAnimation()
    {
        levelUpTweener?.Remove(argTweenValueToEnd: false, argCallOnComplete: false);
        levelUpTweener = null;
        if (levelUpAnim is not null)
            levelUpAnim.Object.Active = false;
    }

    private void SetStripeAlpha(float alpha)
    {
        // The strength goes equally into red, green and blue, while alpha stays at zero.
        if (progressBarShine is { } shine)
            shine.Glow = new Color(alpha, alpha, alpha, 0);
    }

    private static KRTEngineAnimationTweener? Play(
        ClipPlayer? player, KRTTweenerBase.PlayStyle style, KRTTweenerBase.OnTweenCompletedCallback? completed)
    {
        // Without a clip the result is null, which callers read as nothing playing, so a missing
        // level-up clip does not delay the end.
        if (player is null)
            return null;
        KRTEngineAnimationTweener? tween = KRTEngineAnimationTweener.GetPooledTween(player, argOnComplete: completed, argPlayStyle: style);
        tween?.Start();
        return tween;
    }
}
