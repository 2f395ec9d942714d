/*
 * Gives the winning sequences a way to start tweens, clips and timers that can be stopped
 * together. By itself it plays the full banner clip, and OnAnimationComplete then hides the banner
 * and reports completion; derived sequences replace either step. Whatever they run has to go
 * through Start, Play or After, or CancelSequence will not know of it.
 */
using KRT.Animations;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>The base of the winning sequences for a daily challenge. The player cannot skip them.</summary>
public abstract class KRTDailyChallengeVictoryAnimationSequence(KRTDealBase completedDeal, KRTDailyChallengeVictoryAnimation victoryUI)
    : KRTWinningSequenceStep
{
    protected const string CLIP_FULL_ANIM = "Anim_Victory", CLIP_HALF_A_ANIM = "Anim_Victory_A", CLIP_HALF_B_ANIM = "Anim_Victory_B",
        CLIP_FULL_GOLD_TROPHY_ANIM = "Anim_Victory_GoldTrophy";

    private readonly List<KRTTweenerBase> sequenceTweeners = [];
    private readonly List<KRTCountdownTimer> _timers = [];

    protected KRTDealBase completedDeal { get; } = completedDeal;

    protected KRTDailyChallengeVictoryAnimation victoryUI { get; } = victoryUI;

    protected override void Begin()
    {
        victoryUI.iconRoot.Object.Active = true;
        victoryUI.Object.Active = true;
        PlayBannerClip(CLIP_FULL_ANIM, 0, OnAnimationComplete);
    }

    /// <summary>Never invokes the completion callback.</summary>
    public override void CancelSequence(bool performCallback, bool immediate)
    {
        // Timers stop first, so that no delayed action starts another step while the tweens are
        // being removed.
        foreach (KRTCountdownTimer timer in _timers)
            timer.Stop();
        // Loops over a copy, because the cleanup of a removed tween takes it out of the list, and
        // changing a list inside its own foreach throws. Values jump to their end, but no
        // completion callback runs, so the chain stops here.
        foreach (KRTTweenerBase tweener in sequenceTweeners.ToArray())
            tweener.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        sequenceTweeners.Clear();
        victoryUI.Object.Active = false;
    }

    public override float GetDuration() => victoryUI._victoryAnimation.DefaultClip?.Length ?? 0;

    protected virtual void OnAnimationComplete()
    {
        victoryUI.Object.Active = false;
        Complete();
    }

    protected void PlayBannerClip(string name, float delay, KRTTweenerBase.OnTweenCompletedCallback? completed) =>
        Play(victoryUI._victoryAnimation, name, delay, completed);

    protected void Play(ClipPlayer? player, string name, float delay, KRTTweenerBase.OnTweenCompletedCallback? completed)
    {
        // With no tween to wait for, the callback runs at once, so a missing clip shortens the
        // sequence but does not stall it.
        if (KRTEngineAnimationTweener.GetPooledTween(player, player?.Find(name), delay, argOnComplete: completed) is { } tweener)
            Start(tweener);
        else
            completed?.Invoke();
    }

    /// <summary>
    /// Starts a tween that is cancelled with this sequence. A finished tween leaves the list, because the tween manager cleans it up.
    /// </summary>
    protected void Start(KRTTweenerBase tweener)
    {
        sequenceTweeners.Add(tweener);
        // Attached before the start, so that a tween that ends at once is removed too. Pooled
        // tweens can be reused, and a later cancel must not touch one that has moved on.
        tweener.onTweenCleanup += over => sequenceTweeners.Remove(over);
        tweener.Start();
    }

    protected void After(float seconds, Action action) => _timers.Add(KRTTimerManager.instance.StartCountdownTimer(seconds, _ => action()));
}
