using KRT.Animations;
using KRT.Timer;

namespace KRT.Common;

/// <summary>
/// The base class of cascade winning animations: the cards fly one after another into a formation, the formation moves, and the cards leave
/// together. A subclass fills <see cref="cardDestinations"/> when it is initialised and overrides the three phases: begin, performance and
/// end.
/// </summary>
public abstract partial class KRTWinningAnimationCascade(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    private const float DEFAULT_BEGIN_DURATION = 1.5f, DEFAULT_PERFORMANCE_DURATION = 5.5f, DEFAULT_END_DURATION = 1,
        END_MOVE_DURATION = 0.3f, EXIT_FACTOR = 0.53f;

    // Place, turn and size, of two phases that overlap.
    private const int TWEENS_PER_CARD = 6;

    private readonly List<KRTTweenerBase> tweeners = new(TWEENS_PER_CARD * KRTDeck.NUM_CARDS_IN_STANDARD_DECK);
    private KRTTweenerBase.OnTweenCleanupCallback? _handleTweenCleanup;
    private KRTCountdownTimer? exitTimer;
    private bool beginAnimationComplete, endAnimationStarted, endAnimationComplete;

    /// <summary>The destinations, in the order in which the cards fly in. Cards without a destination stay hidden.</summary>
    public List<KRTWinningAnimationCardDestination> cardDestinations { get; protected set; } = [];

    protected float beginInBetweenCardDelay { get; set; } = 0.019f;

    protected float beginCardDuration { get; set; } = 0.6f;

    protected float beginDuration { get; set; } = DEFAULT_BEGIN_DURATION;

    protected float performanceDuration { get; set; } = DEFAULT_PERFORMANCE_DURATION;

    protected float endDuration { get; set; } = DEFAULT_END_DURATION;

    protected float elapsedTime { get; private set; }

    protected float totalDuration => beginDuration + performanceDuration + endDuration;

    /// <summary>The duration of the performance phase, shortened to fit the time limit.</summary>
    protected float availablePerformanceDuration => isShortened ? timeLimit - beginDuration - endDuration : performanceDuration;

    protected bool isShortened => HasTimeLimit() && timeLimit < totalDuration;

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        beginAnimationComplete = endAnimationStarted = endAnimationComplete = false;
        isRunning = true;
        StartAnimationTimer(totalDuration + 1);
        FlipAllCardsToFront();
        ResetAllCardsRotation();
        ResetAllCardsScaleToNormal();
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        elapsedTime = 0;
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            place.card.SetVisibility(visible: true, alsoSetShadowVisibility: false);
            if (animationIs3D || useDestinationZFor2DAnimation)
                continue;
            Transform card = place.card.Transform;
            float z = cardDestinations.Count - i;
            card.LocalPosition = card.LocalPosition with { Z = z };
            place.position = place.position with { Z = z };
        }
        PositionCardsForBeginning();
        BuildNodes();
        BeginAnimation();
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        if (!isRunning)
            return;
        elapsedTime += timeVals.deltaGameTime;
        float performed = elapsedTime - beginDuration;
        if (performed >= 0 && !beginAnimationComplete)
        {
            beginAnimationComplete = true;
            DoPerformanceAnimation();
        }
        if (performed >= 0 && performed < performanceDuration)
            DoPerformanceUpdate(timeVals.deltaGameTime, performed);
        if (performed >= performanceDuration && !endAnimationStarted)
        {
            endAnimationStarted = true;
            DoEndAnimation();
        }
        if (elapsedTime >= totalDuration)
            CancelSequence(performCallback: true, immediate: false);
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        bool wasRunning = isRunning;
        isRunning = false;
        if (wasRunning && !endAnimationStarted)
        {
            endAnimationStarted = true;
            elapsedTime = beginDuration + performanceDuration;
            DoEndAnimation();
            exitTimer?.Stop();
            if (!immediate)
            {
                exitTimer = KRTTimerManager.instance.StartCountdownTimer(endDuration, _ => OnEndAnimationComplete(performCallback));
                return;
            }
        }
        if (!endAnimationComplete && (wasRunning || immediate))
            OnEndAnimationComplete(performCallback);
    }

    public override void Cleanup(bool performCallback)
    {
        exitTimer?.Stop();
        exitTimer = null;
        DestroyNodes();
        CancelAllTweeners(false);
        // Reset the cards before the callback runs: it may deal the next game.
        ResetCards();
        deck.ReorderCardsInHierarchy();
        base.Cleanup(performCallback);
    }

    public override float GetDuration() => totalDuration;

    public override float GetCancelDuration() => endDuration;

    protected virtual void PositionCardsForBeginning() { }

    /// <summary>Returns a point beyond the playfield's upper right corner, far enough to hide the largest card at any rotation.</summary>
    protected Vector2 GetOffScreenCorner()
    {
        Vector2 largest = Vector2.One;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            largest = Vector2.Max(largest, new Vector2(place.scale.X, place.scale.Y));
        return (playfieldRect.Size + new Vector2(cardRect.Size.Length() * largest.Length())) / 2;
    }

    protected virtual void BeginAnimation()
    {
        for (int i = 0; i < cardDestinations.Count; i++)
            AnimateCardToDestination(cardDestinations[i], beginCardDuration, beginInBetweenCardDelay * i);
    }

    /// <summary>Tweens the card to its node, which is already its parent.</summary>
    protected virtual void AnimateCardToDestination(KRTWinningAnimationCardDestination place, float duration, float delay)
    {
        Transform card = place.card.Transform;
        AnimateToPosition(card.LocalPosition, Vector3.Zero, card, duration, delay);
        AnimateToRotation(AdjustStartAngleForShortestPath(card.LocalAngles, Vector3.Zero), Vector3.Zero, card, duration, delay);
        AnimateToScale(card.LocalScale, place.card.GetNormalScale(), card, duration, delay);
    }

    /// <summary>Called once, when the performance phase begins.</summary>
    protected virtual void DoPerformanceAnimation() { }

    /// <summary>Called every frame of the performance phase.</summary>
    protected virtual void DoPerformanceUpdate(float delta, float elapsed) { }

    protected virtual void DoEndAnimation()
    {
        CancelAllTweeners(false);
        ReturnCardsToDeck();
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            MoveCardToEndPosition(place);
    }

    protected virtual void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        AnimateToPosition(card.LocalPosition, card.LocalPosition with
        {
            X = (-playfieldRect.Width - cardRect.Width) * EXIT_FACTOR,
            Y = (playfieldRect.Height + cardRect.Height) * EXIT_FACTOR,
        }, card, END_MOVE_DURATION, 0);
    }

    protected KRTPositionTweener AnimateToPosition(
        Vector3 from, Vector3 to, Transform target, float duration, float delay,
        KRTTweenerBase.TweenEasing easing = KRTTweenerBase.TweenEasing.Linear,
        KRTTweenerBase.OnTweenCompletedCallback? completed = null, KRTTweenerBase.PlayStyle style = KRTTweenerBase.PlayStyle.Once) =>
        Start(KRTPositionTweener.GetPooledTween(from, to, target, argTweenInWorldSpace: false, duration, delay, easing, completed, style));

    /// <summary>Angles are in degrees. The tween passes through all angles between them, not along the shortest path.</summary>
    protected KRTRotationTweener AnimateToRotation(
        Vector3 from, Vector3 to, Transform target, float duration, float delay,
        KRTTweenerBase.TweenEasing easing = KRTTweenerBase.TweenEasing.Linear,
        KRTTweenerBase.PlayStyle style = KRTTweenerBase.PlayStyle.Once) =>
        Start(KRTRotationTweener.GetPooledTween(from, to, target, argTweenInWorldSpace: false, duration, delay, easing, null, style));

    protected KRTScaleTweener AnimateToScale(
        Vector3 from, Vector3 to, Transform target, float duration, float delay,
        KRTTweenerBase.TweenEasing easing = KRTTweenerBase.TweenEasing.Linear,
        KRTTweenerBase.PlayStyle style = KRTTweenerBase.PlayStyle.Once) =>
        Start(KRTScaleTweener.GetPooledTween(from, to, target, argTweenInWorldSpace: false, duration, delay, easing, null, style));

    /// <summary>Tints the card, or fades it.</summary>
    protected KRTVertexColorTweener? AnimateToVertexColor(
        KRTCard card, Color to, float duration, float delay, KRTTweenerBase.TweenEasing easing,
        KRTTweenerBase.OnTweenCompletedCallback? completed = null) =>
        card.cardComponents?.mesh is { } mesh
            ? Start(KRTVertexColorTweener.GetPooledTween(card.GetLeftVertexColor(), to, mesh, duration, delay, easing, completed)) : null;

    /// <summary>Returns angles equivalent to the start from which a tween reaches the end along the shortest path.</summary>
    protected static Vector3 AdjustStartAngleForShortestPath(Vector3 start, Vector3 end) =>
        end + new Vector3(NormalizeAngle(start.X - end.X), NormalizeAngle(start.Y - end.Y), NormalizeAngle(start.Z - end.Z));

    /// <summary>Undoes the animation's changes to the cards.</summary>
    protected virtual void ResetCards()
    {
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            place.card.ResetRotation();
            place.card.ResetScaleToNormal();
        }
    }

    protected void CancelAllTweeners(bool jumpToEnd)
    {
        foreach (KRTTweenerBase tween in tweeners)
        {
            // The manager never cleans up after one that it has not taken over yet.
            bool isWaiting = KRTTweenManager.instance.IsTweenerWaitingToStart(tween);
            tween.Remove(argTweenValueToEnd: jumpToEnd, argCallOnComplete: false);
            if (isWaiting)
                GiveBack(tween);
        }
        tweeners.Clear();
    }

    private static float NormalizeAngle(float degrees) => MathF.IEEERemainder(degrees, 360);

    private T Start<T>(T tween) where T : KRTTweenerBase
    {
        tweeners.Add(tween);
        _handleTweenCleanup ??= HandleTweenCleanup;
        tween.onTweenCleanup += _handleTweenCleanup;
        tween.Start();
        return tween;
    }

    // The next phase takes its tweens from those that the last one is done with.
    private void HandleTweenCleanup(KRTTweenerBase tween)
    {
        tweeners.Remove(tween);
        GiveBack(tween);
    }

    private void GiveBack(KRTTweenerBase tween)
    {
        tween.onTweenCleanup -= _handleTweenCleanup;
        tween.ReturnToPool();
    }

    private void OnEndAnimationComplete(bool performCallback)
    {
        endAnimationComplete = true;
        CancelAllTweeners(true);
        DestroyNodes();
        Cleanup(performCallback);
    }
}
