using KRT.Animations;
using KRT.Timer;

namespace KRT.Common;

/// <summary>A show in beats: at each, some of the cards set out for another place.</summary>
public abstract class KRTWinningAnimationPulse(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    // At most one tween of each kind for a card.
    private readonly Dictionary<KRTCard, KRTTweenerBase> positionTweeners = [], scaleTweeners = [], vertexColorTweeners = [];
    private KRTCountdownTimer? pulseTimer;

    /// <summary>Counted from 1.</summary>
    protected int currentPulse { get; private set; }

    /// <summary>Cards whose flight is cut short jump to its end.</summary>
    protected bool fastForwardTweenersOnCancel { get; init; }

    public abstract int pulseCount { get; }

    /// <summary>Until the next beat; asked after each.</summary>
    public abstract float pulseDuration { get; }

    // Inside the screen, with the whole card.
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
        currentPulse = 0;
        OnPulse();
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (isRunning || immediate)
            EndTweens();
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
        EndTweens();
        base.Cleanup(performCallback);
        ResetColors();
        ResetAllCardsScaleToNormal();
    }

    public override float GetDuration() => pulseCount * pulseDuration;

    protected virtual void PositionCardsForStartSequence() { }

    protected abstract void DoPulse();

    protected void AnimateCardPosition(KRTCard card, Vector3 to, float duration, KRTTweenerBase.TweenEasing easing, bool fastForward = false) => Animate(
        positionTweeners, card, new KRTPositionTweener(card.Transform.LocalPosition, to, card.Transform, false, duration, 0, easing), fastForward);

    protected void AnimateCardScale(KRTCard card, Vector3 to, float duration, KRTTweenerBase.TweenEasing easing) => Animate(
        scaleTweeners, card, new KRTScaleTweener(card.Transform.LocalScale, to, card.Transform, false, duration, 0, easing), false);

    protected void AnimateCardVertexColor(KRTCard card, Color to, float duration, KRTTweenerBase.TweenEasing easing)
    {
        if (card.cardComponents?.mesh is { } mesh)
            Animate(vertexColorTweeners, card, new KRTVertexColorTweener(card.GetLeftVertexColor(), to, mesh, duration, 0, easing), false);
    }

    /// <summary>Anywhere on the screen.</summary>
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
        pulseTimer?.Stop();
        pulseTimer = KRTTimerManager.instance?.StartCountdownTimer(pulseDuration, _ => OnPulse());
    }

    private static void Animate(Dictionary<KRTCard, KRTTweenerBase> tweeners, KRTCard card, KRTTweenerBase tween, bool fastForward)
    {
        if (tweeners.Remove(card, out KRTTweenerBase? earlier))
            earlier.Remove(fastForward, false);
        tweeners[card] = tween;
        tween.Start();
    }

    private void EndTweens()
    {
        foreach (Dictionary<KRTCard, KRTTweenerBase> tweeners in (ReadOnlySpan<Dictionary<KRTCard, KRTTweenerBase>>)[positionTweeners, scaleTweeners, vertexColorTweeners])
        {
            foreach (KRTTweenerBase tween in tweeners.Values)
                tween.Remove(fastForwardTweenersOnCancel, false);
            tweeners.Clear();
        }
    }

    private void ResetColors()
    {
        foreach (KRTCard card in cards)
            card.SetVertexColor(Color.White);
    }
}
