/*
 * Plays a template's particle effects at their set times while the cards are hidden. StartSequence
 * builds one emitter per template part under a temporary object, and DoUpdate starts each when its
 * time comes. The run ends in Cleanup, either when all emitters have started and none is playing,
 * or through CancelSequence, which can first let the remaining particles die out.
 */
using KRT.Extensions;
using KRT.Timer;

namespace KRT.Common;

/// <summary>A winning animation that hides the cards and plays particle effects.</summary>
/// <param name="estimatedDuration">The total duration in seconds. The animation ends earlier when no particles are left.</param>
/// <param name="estimatedCancelDuration">How long the last particles live.</param>
public sealed class KRTWinningAnimationParticles(
    KRTWinningAnimationParticlesTemplate template, KRTDeck deck, float estimatedDuration, float estimatedCancelDuration, Rect playfieldRect,
    Rect screenRect, Rect cardRect) : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    private const float NEAR = -100, TALL_SCREEN = 1.3f;

    private readonly List<Emitter> particleSystems = [];
    private SceneObject? instantiatedParticles;
    private KRTCountdownTimer? cancelTimer;
    private float elapsedTime;
    /// <summary>
    /// Counts the started emitters and is also the index of the next one. This works because
    /// particleSystems has the same order as template.Parts, which is sorted by time.
    /// </summary>
    private int started;
    private bool isFading;

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        (elapsedTime, started, isFading) = (0, 0, false);
        instantiatedParticles = new SceneObject("WinningAnimationParticles", deck.Object.Parent);
        particleSystems.Clear();
        foreach (KRTWinningAnimationParticlesTemplate.Part part in template.Parts)
        {
            var place = new SceneObject(part.Effect, instantiatedParticles);
            place.Transform.LocalPosition = new Vector3(screenRect.Min + screenRect.Size * new Vector2(part.X, part.Y), NEAR);
            // The unit is the shorter side, but up to 1.3 times that on a tall screen: 1600 by 900
            // gives 900, and 900 by 1600 gives 1170.
            place.Transform.LocalScale = new Vector3(MathF.Min(screenRect.Height, screenRect.SmallerDimension() * TALL_SCREEN));
            // A missing effect becomes an empty one, so that the list's indices still match
            // template.Parts.
            particleSystems.Add(place.Add<Emitter>(emitter => emitter.Effect = Content.Load<Effect>(part.Effect) ?? new Effect()));
        }
        StartAnimationTimer(estimatedDuration);
        SetAllCardsVisibility(visible: false, shadowVisible: false);
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        if (!isRunning)
            return;
        elapsedTime += timeVals.deltaGameTime;
        // A loop, because several parts can fall due in one frame.
        while (!isFading && started < particleSystems.Count && template.Parts[started].Time <= elapsedTime)
            particleSystems[started++].Play();
        // Waiting until all have started keeps a pause between two effects from ending the run.
        // After a cancel, the unstarted ones no longer count.
        if ((isFading || started == particleSystems.Count) && !IsAnyEmitterPlaying())
            Cleanup(true);
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (immediate)
        {
            Cleanup(performCallback);
            return;
        }
        isFading = true;
        foreach (Emitter particles in particleSystems)
            particles.Stop();
        // A repeated cancel replaces the timer, so only one delayed Cleanup is pending.
        cancelTimer?.Stop();
        cancelTimer = KRTTimerManager.instance.StartCountdownTimer(GetCancelDuration(), _ => Cleanup(performCallback));
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        instantiatedParticles?.Destroy();
        instantiatedParticles = null;
        particleSystems.Clear();
        // DoUpdate may get here before the cancel timer runs out; stopping it prevents a second,
        // late Cleanup.
        cancelTimer?.Stop();
        cancelTimer = null;
    }

    public override float GetDuration() => estimatedDuration;

    public override float GetCancelDuration() => estimatedCancelDuration;

    private bool IsAnyEmitterPlaying()
    {
        foreach (Emitter particles in particleSystems)
        {
            if (particles.IsPlaying)
                return true;
        }
        return false;
    }
}
