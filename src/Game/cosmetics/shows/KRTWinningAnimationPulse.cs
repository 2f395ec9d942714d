using KRT.Animations;
using KRT.Timer;

namespace KRT.Common;

/// <summary>The base class of pulse winning animations: on each pulse, some of the cards start moving to a new position.</summary>
public abstract class KRTWinningAnimationPulse(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    // Each card has one tween of each kind, and all pulses share one timer. Reusing them avoids allocations.
    private readonly Dictionary<KRTCard, CardTweens> _tweens = [];
    private KRTCountdownTimer? pulseTimer;

    private sealed record CardTweens(KRTPositionTweener Position, KRTScaleTweener Scale, KRTVertexColorTweener Color);

    /// <summary>The number of the current pulse, starting at 1.</summary>
    protected int currentPulse { get; private set; }

    /// <summary>Whether cancelled tweens jump to their end values.</summary>
    protected bool fastForwardTweenersOnCancel { get; init; }

    public abstract int pulseCount { get; }

    /// <summary>The time until the next pulse; read after each pulse.</summary>
    public abstract float pulseDuration { get; }

    // The range of positions at which a card is entirely on screen.
    protected Vector2 firstPoint => screenRect.Min + cardRect.Size / 2;

    protected Vector2 lastPoint => screenRect.Max - cardRect.Size / 2;

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        FlipAllCardsToFront();
        ResetColors();
        PositionCardsForStartSequence();
        foreach (KRTCard card in cards)
            _tweens[card] = new CardTweens(new KRTPositionTweener(), new KRTScaleTweener(), new KRTVertexColorTweener());
        currentPulse = 0;
        OnPulse();
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (isRunning || immediate)
            CleanupMappingCollection();
        pulseTimer?.Stop();
        bool wasRunning = isRunning;
        isRunning = false;
        if (wasRunning && !immediate)
        {
            currentPulse = pulseCount - 1;
            OnPulse();
        }
        else
        {
            Cleanup(performCallback);
        }
    }

    public override void Cleanup(bool performCallback)
    {
        pulseTimer?.Stop();
        CleanupMappingCollection();
        base.Cleanup(performCallback);
        ResetColors();
        ResetAllCardsScaleToNormal();
    }

    public override float GetDuration() => pulseCount * pulseDuration;

    protected virtual void PositionCardsForStartSequence() { }

    protected abstract void DoPulse();

    protected void AnimateCardPosition(
        KRTCard card, Vector3 to, float duration, KRTTweenerBase.TweenEasing easing, bool fastForward = false)
    {
        KRTPositionTweener tween = _tweens[card].Position;
        Vector3 from = card.Transform.LocalPosition;
        tween.Remove(argTweenValueToEnd: fastForward, argCallOnComplete: false);
        tween.Init(from, to, card.Transform, argDuration: duration, argEasingStyle: easing);
        Restart(tween);
    }

    protected void AnimateCardScale(KRTCard card, Vector3 to, float duration, KRTTweenerBase.TweenEasing easing)
    {
        KRTScaleTweener tween = _tweens[card].Scale;
        tween.Init(card.Transform.LocalScale, to, card.Transform, argDuration: duration, argEasingStyle: easing);
        Restart(tween);
    }

    protected void AnimateCardVertexColor(KRTCard card, Color to, float duration, KRTTweenerBase.TweenEasing easing)
    {
        if (card.cardComponents?.mesh is not { } mesh)
            return;
        KRTVertexColorTweener tween = _tweens[card].Color;
        tween.Init(card.GetLeftVertexColor(), to, mesh, duration, 0, easing);
        Restart(tween);
    }

    /// <summary>Returns a random on-screen position, with the card's own Z.</summary>
    protected Vector3 GetRandomPoint(KRTCard card) =>
        new(RandomBetween(firstPoint.X, lastPoint.X), RandomBetween(firstPoint.Y, lastPoint.Y), card.Transform.LocalPosition.Z);

    private void OnPulse()
    {
        if (++currentPulse > pulseCount)
        {
            CancelSequence(performCallback: true, immediate: true);
            return;
        }
        if (currentPulse == pulseCount)
            isRunning = false;
        DoPulse();
        pulseTimer ??= CreatePulseTimer();
        pulseTimer.SetTime(pulseDuration);
        pulseTimer.SetTimerState(KRTTimerBase.States.NotStarted);
        pulseTimer.Start();
    }

    private KRTCountdownTimer CreatePulseTimer() => new(0, _ => OnPulse());

    private static void Restart(KRTTweenerBase tween)
    {
        // The tween manager may still have the tween marked for removal from its last run.
        KRTTweenManager.instance.ResetTweener(tween);
        tween.Start();
    }

    private void CleanupMappingCollection()
    {
        foreach (CardTweens tweens in _tweens.Values)
        {
            foreach (KRTTweenerBase tween in (ReadOnlySpan<KRTTweenerBase>)[tweens.Position, tweens.Scale, tweens.Color])
                tween.Remove(argTweenValueToEnd: fastForwardTweenersOnCancel, argCallOnComplete: false);
        }
    }

    private void ResetColors()
    {
        foreach (KRTCard card in cards)
            card.SetVertexColor(Color.White);
    }
}
