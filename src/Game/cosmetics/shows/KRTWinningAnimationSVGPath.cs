using KRT.Animations;

namespace KRT.Common;

/// <summary>A winning animation: the cards follow each other along an SVG path, then fade out one by one.</summary>
public sealed class KRTWinningAnimationSVGPath : KRTWinningAnimationCascade
{
    private const float PERFORMANCE_TIME = 11, FADE_OUT_DELAY = 5.25f, FADE_OUT_TIME = 0.75f, FADE_OUT_STAGGER = 0.05f;

    private readonly string drawing;
    private readonly bool cardsAlignWithPath;
    private readonly float stepSpeedFactor;
    private readonly KRTBezierPath bezierCurvePath;

    /// <param name="drawing">An SVG drawing with a closed "path" as its first child, and an "image" for the cards' size.</param>
    /// <param name="cardsAlignWithPath">Whether the cards' tops point along the path.</param>
    /// <param name="stepSpeedFactor">The number of laps in eleven seconds.</param>
    public KRTWinningAnimationSVGPath(
        KRTDeck deck, string drawing, bool cardsAlignWithPath, Rect playfieldRect, Rect screenRect, Rect cardRect, float stepSpeedFactor)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (beginDuration, performanceDuration, endDuration) = (0, PERFORMANCE_TIME, 0);
        (this.drawing, this.cardsAlignWithPath, this.stepSpeedFactor) = (drawing, cardsAlignWithPath, stepSpeedFactor);
        bezierCurvePath = KRTBezierPathSVGParser.CreateBezierPathFromTextAsset(drawing) ?? new KRTBezierPath();
    }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        cardDestinations = [];
        // Without a path there are no destinations, and the animation only waits for its duration.
        if (bezierCurvePath.totalCurves == 0)
            return;
        Vector3 cardScale = KRTWinningAnimationSVGParser.ParseCardSize(drawing, cardRect);
        for (int i = 0; i < cards.Count; i++)
        {
            Vector3 position = bezierCurvePath.GetPointOnPath(i / (float)cards.Count);
            cardDestinations.Add(new(cards[i], $"Card{i}") { position = position, scale = cardScale });
        }
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.SetVertexColor(Color.White);
    }

    public override void Cleanup(bool performCallback)
    {
        base.Cleanup(performCallback);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            place.card.SetVertexColor(Color.White);
            if (place.card.GetVisibility())
                place.card.SetShadowVisibility(true);
        }
    }

    protected override void PositionCardsForBeginning()
    {
        Vector2 corner = GetOffScreenCorner();
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform card = place.card.Transform;
            card.LocalPosition = new Vector3(-corner.X, corner.Y, card.LocalPosition.Z);
        }
    }

    protected override void DoPerformanceAnimation()
    {
        float pace = isShortened ? timeLimit / totalDuration : 1;
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            AnimateToVertexColor(
                cardDestinations[i].card, Color.White.WithAlpha(0), FADE_OUT_TIME * pace, (FADE_OUT_DELAY + FADE_OUT_STAGGER * i) * pace,
                KRTTweenerBase.TweenEasing.IOSEaseInOut,
                i == cardDestinations.Count - 1 ? () => CancelSequence(performCallback: true, immediate: true) : null);
        }
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        float walked = stepSpeedFactor * elapsed / PERFORMANCE_TIME;
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            float distance = (walked + i / (float)cardDestinations.Count) % 1;
            bezierCurvePath.GetPointAndTanAlongPath(distance, out Vector3 point, out Vector3 tangent);
            place.destination!.LocalPosition = point with { Z = place.position.Z };
            if (cardsAlignWithPath)
            {
                float angle = MathF.Atan2(tangent.Y, tangent.X) - MathF.PI / 2;
                place.card.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
            }
        }
    }
}
