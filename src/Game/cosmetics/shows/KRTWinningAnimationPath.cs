/*
 * Keeps the cards hopping from point to point on a path that a subclass sets, together with its
 * skip counts, before StartSequence. StartSequence sends each card to a first point; each landing
 * calls OnAnimationFinished, which picks the next point and calls AnimateCard again. The first
 * landing past the time or hop limit calls CancelSequence, which flies the cards out and leads to
 * Cleanup. The path must not be empty, since indices are taken modulo its length.
 */
using KRT.Animations;
using KRT.Extensions;
using KRT.Timer;

namespace KRT.Common;

/// <summary>
/// The base class of path winning animations: the cards follow each other along a closed path until the time is up, then fly off the table.
/// </summary>
public abstract class KRTWinningAnimationPath(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    private const float ANIMPATH_TOTAL_DURATION = 8, ANIMPATH_CANCEL_DURATION = 0.3f, ANIMPATH_DEFAULT_CARD_ANIMATION_DURATION = 0.3f,
        ANIM_PATH_CARD_SPEED_FACTOR = 0.65f, ANIMPATH_MIN_DURATION = 0.01f, CARD_INTERVAL = 0.05f, EXIT_FACTOR = 0.53f;
    /// <summary>
    /// Limits the hops of all cards together, including the first hop of each.
    /// </summary>
    private const int ANIMPATH_MAX_ANIMATIONS = 1000;

    /// <summary>
    /// The path point that each card is heading for. This array, cardTweener and onLanded share the
    /// card's index in cards.
    /// </summary>
    private int[] destination = [];
    private KRTPositionTweener?[] cardTweener = [];
    private KRTTweenerBase.OnTweenCompletedCallback[] onLanded = [];
    private KRTCountdownTimer? exitTimer;
    private double startTime;
    private int animCount;

    /// <summary>How many path points a card advances with each hop.</summary>
    protected int skipCount { get; init; }

    /// <summary>A skip count for each path point. If set, it replaces <see cref="skipCount"/>.</summary>
    protected int[]? customPathSkip { get; init; }

    protected List<Vector2> path { get; set; } = [];

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        // Allows one second more, because the path's own limit is checked only when a card lands,
        // and the exit follows after that.
        StartAnimationTimer(ANIMPATH_TOTAL_DURATION + 1);
        animCount = 0;
        startTime = Time.Seconds;
        // The card order must be settled before the arrays below are built, as slot i stays with
        // cards[i] for the whole run.
        SortCardsByRank();
        ReorderZValues(false);
        destination = new int[cards.Count];
        cardTweener = new KRTPositionTweener?[cards.Count];
        onLanded = [.. cards.Select((_, i) => new KRTTweenerBase.OnTweenCompletedCallback(() => OnAnimationFinished(i)))];
        // Card i starts 0.05 s after the one before it and heads for point i, wrapped: on a path
        // of 4 points, card 5 goes to point 1.
        for (int i = 0; i < cards.Count; i++)
            AnimateCard(i, i, atEvenSpeed: false, i * CARD_INTERVAL);
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (isRunning)
        {
            // Cleared first, so that a late landing starts no new hop and a second cancel does not
            // restart the exit.
            isRunning = false;
            RemoveTweens(false);
            for (int i = 0; i < cards.Count; i++)
            {
                Transform card = cards[i].Transform;
                // Half of playfield plus card would put a card just outside a playfield centred on
                // the origin; 0.53 goes slightly further, to the upper left.
                var exit = new Vector3(
                    (-playfieldRect.Width - cardRect.Width) * EXIT_FACTOR,
                    (playfieldRect.Height + cardRect.Height) * EXIT_FACTOR,
                    card.LocalPosition.Z);
                KRTPositionTweener tween = cardTweener[i] = new KRTPositionTweener(
                    card.LocalPosition, exit, card, argTweenInWorldSpace: false, ANIMPATH_CANCEL_DURATION);
                tween.Start();
            }
            exitTimer?.Stop();
            if (!immediate)
            {
                exitTimer = KRTTimerManager.instance.StartCountdownTimer(
                    ANIMPATH_CANCEL_DURATION + CARD_INTERVAL, _ => OnEndAnimationComplete(performCallback));
            }
        }
        // Also reached when the exit is already under way, so an immediate cancel can cut it
        // short.
        if (immediate)
            OnEndAnimationComplete(performCallback);
    }

    public override void Cleanup(bool performCallback)
    {
        exitTimer?.Stop();
        exitTimer = null;
        RemoveTweens(false);
        base.Cleanup(performCallback);
    }

    public override float GetDuration() => ANIMPATH_TOTAL_DURATION;

    public override float GetCancelDuration() => ANIMPATH_CANCEL_DURATION;

    /// <summary>Returns the vertices of a regular polygon that fills the playfield. The angle is in radians.</summary>
    protected List<Vector2> GenerateCirclePath(int sideCount, float startingAngle, bool flipY = false)
    {
        // Subtracting the card size keeps whole cards, not just their centres, inside the
        // playfield.
        float radius = isPortrait ? (playfieldRect.Width - cardRect.Width) / 2 : (playfieldRect.Height - cardRect.Height) / 2;
        var points = new List<Vector2>();
        for (int i = 0; i < sideCount; i++)
        {
            var (sin, cos) = MathF.SinCos(startingAngle + MathF.Tau / sideCount * i);
            points.Add(new Vector2(cos, flipY ? -sin : sin) * radius);
        }
        // Aggregate throws on an empty list.
        if (points.Count == 0)
            return points;
        // Centre the polygon's bounding box, not its circumscribed circle.
        Vector2 min = points.Aggregate(Vector2.Min), max = points.Aggregate(Vector2.Max), move = playfieldRect.Center - (min + max) / 2;
        // A triangle of radius 100 that points up spans Y from -50 to 100, so it moves down by 25
        // to sit in the middle.
        return [.. points.Select(point => point + move)];
    }

    private void AnimateCard(int index, int pathIndex, bool atEvenSpeed, float delay)
    {
        animCount++;
        // Adding the length first allows a negative index down to minus the length: -1 on 5 points
        // becomes 4.
        int target = destination[index] = (pathIndex + path.Count) % path.Count;
        KRTCard card = cards[index];
        Vector3 to = card.Transform.LocalPosition with { X = path[target].X, Y = path[target].Y };
        // Later hops cover 0.65 of the playfield's shorter side per second, so with a side of 1000
        // a hop of 325 takes 0.5 s. The minimum covers a hop of no distance.
        float duration = atEvenSpeed
            ? MathF.Max(
                ANIMPATH_MIN_DURATION,
                Vector3.Distance(card.Transform.LocalPosition, to) / (ANIM_PATH_CARD_SPEED_FACTOR * playfieldRect.SmallerDimension()))
            : ANIMPATH_DEFAULT_CARD_ANIMATION_DURATION;
        // Each card reuses one tween and one callback for all its hops.
        KRTPositionTweener tween = cardTweener[index] ??= CreateTween(card);
        tween.Init(
            card.Transform.LocalPosition, to, card.Transform, argTweenInWorldSpace: false, duration, delay, argOnComplete: onLanded[index]);
        tween.Start();
    }

    private void OnAnimationFinished(int index)
    {
        if (!isRunning)
            return;
        if (Time.Seconds - startTime >= ANIMPATH_TOTAL_DURATION || animCount >= ANIMPATH_MAX_ANIMATIONS)
        {
            CancelSequence(performCallback: true, immediate: false);
            return;
        }
        int reached = destination[index], step = customPathSkip?[reached] ?? skipCount;
        // Wraps a backward step by the number of skip entries, so customPathSkip must be as long
        // as the path.
        if (customPathSkip is { Length: var points } && step < 0)
            step += points;
        AnimateCard(index, reached + step, atEvenSpeed: true, 0);
    }

    private static KRTPositionTweener CreateTween(KRTCard card)
    {
        var tween = new KRTPositionTweener();
        // Attached once, when the tween is created; doing it in AnimateCard would add another
        // handler with each hop.
        tween.onTweenBegan += () => card.FlipToSideRotationOnly(KRTCard.Side.Front);
        return tween;
    }

    private void OnEndAnimationComplete(bool performCallback)
    {
        // Puts the cards at their exit points. It must precede Cleanup, which would drop the
        // tweens where they are.
        RemoveTweens(true);
        Cleanup(performCallback);
    }

    private void RemoveTweens(bool toEnd)
    {
        for (int i = 0; i < cardTweener.Length; i++)
        {
            // Without the callback, a removed tween cannot launch another hop.
            cardTweener[i]?.Remove(argTweenValueToEnd: toEnd, argCallOnComplete: false);
            cardTweener[i] = null;
        }
    }
}
