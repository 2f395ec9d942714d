namespace KRT.Common;

/// <summary>A winning animation: each suit becomes a leg of a spider, which then walks down the table and off screen.</summary>
public sealed class KRTWinningAnimationSpider(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationBase(deck, playfieldRect, screenRect, cardRect)
{
    private const float SPIDER_BODY_FORM_TIME = 0.75f, SPIDER_LEG_GROWTH_TIME = 1.1f, SPIDER_LEG_WALKING_TIME = 5,
        SPIDER_LEG_RETRACT_SPEED = 0.05f,
        SPIDER_LEG_RETRACT_STAGGER = 0.01f, SPIDER_LEG_RETRACT_DIFF_PATH_LENGTH = 0.35f, OFFSET_FROM_TOP = 0.4f, KNEE_HEIGHT = 1.3f;
    private const int SPIDER_SUPPORTED_FOUNDATIONS = 8, NUM_CARDS_IN_SUIT = 13;

    // Measured in card widths and heights. Legs with an even index are on the right.
    private static readonly LegShape[] s_shapes =
    [
        new(new(2, 0), new(-1, -1.5f), new(3.5f, 2.25f), new(0, -2), 6), new(new(-2, 0), new(1, -1.5f), new(3.5f, 2.25f), new(0, -2), 7),
        new(new(1.5f, -1), new(-1, -1.5f), new(2.75f, 2), new(-0.5f, -1), 4),
        new(new(-1.5f, -1), new(1, -1.5f), new(2.75f, 2), new(0.5f, -1), 5),
        new(new(1, -2), new(-1, -1.5f), new(2, 1.75f), new(-1, 0), 2), new(new(-1, -2), new(1, -1.5f), new(2, 1.75f), new(0, 0), 3),
        new(new(0.5f, -3), new(-0.5f, -1.5f), new(1.5f, 1.25f), new(1, 0), 0),
        new(new(-0.5f, -3), new(0.5f, -1.5f), new(1.5f, 1.25f), new(1, 0), 1),
    ];

    private readonly List<SpiderLeg> spiderLegs = [];
    private readonly List<List<KRTCard>> fullSuitCardLists = [];
    private float elapsedTime, distanceFromStartingYPosition;

    /// <param name="Hip">The start of the leg, relative to the spider's position.</param>
    /// <param name="Peak">The offset from the knee back to the hip; it is subtracted to get the knee.</param>
    /// <param name="Reach">The offset from the hip to the foot.</param>
    /// <param name="Body">The position of the card that joins the leg to the body.</param>
    /// <param name="Turn">The leg's index in the order in which the legs move.</param>
    private sealed record LegShape(Vector2 Hip, Vector2 Peak, Vector2 Reach, Vector2 Body, int Turn);

    private sealed record SpiderLeg(LegShape Shape, List<KRTCard> Cards, KRTBezierCurve Curve, float Side);

    // In landscape the spider starts lower, so that its knees stay on screen.
    private float screenOffset =>
        MathF.Min(OFFSET_FROM_TOP, isPortrait ? 1 : 0.5f - KNEE_HEIGHT * cardRect.Height / screenRect.Height) * screenRect.Height;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        BuildCardList(foundations);
        GenerateLegCurves();
        SetAllCardsVisibility(visible: false, shadowVisible: false);
    }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        (elapsedTime, distanceFromStartingYPosition) = (0, 0);
        FlipAllCardsToFront();
        // The cards start off screen, to the right.
        foreach (KRTCard card in cards)
            card.Transform.Position = new Vector3(screenRect.Right + cardRect.Width, 0, 1);
        StartAnimationTimer(GetDuration() + 1);
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        base.DoUpdate(timeVals);
        if (!isRunning)
            return;
        if (distanceFromStartingYPosition < -screenRect.Height)
        {
            CancelSequence(performCallback: true, immediate: true);
            return;
        }
        (float formed, float grown, bool isWalking) = UpdateTimeValues(timeVals.deltaGameTime);
        for (int i = 0; i < spiderLegs.Count; i++)
        {
            SpiderLeg leg = spiderLegs[i];
            FormSpider(leg, i, formed);
            if (formed >= 1)
                UpdateLegs(leg, grown * (isWalking ? GetLegPercentages(leg.Shape, elapsedTime / SPIDER_LEG_WALKING_TIME) : 1));
        }
    }

    public override void CancelSequence(bool performCallback, bool immediate) => Cleanup(performCallback);

    public override float GetDuration() => SPIDER_BODY_FORM_TIME + SPIDER_LEG_GROWTH_TIME + SPIDER_LEG_WALKING_TIME;

    // Each leg takes the cards of its foundation if that holds a whole suit, or else the next unused cards.
    private void BuildCardList(IReadOnlyList<KRTCardStack>? foundations)
    {
        fullSuitCardLists.Clear();
        var used = new HashSet<KRTCard>();
        for (int i = 0; i < SPIDER_SUPPORTED_FOUNDATIONS; i++)
        {
            List<KRTCard> leg = foundations?.Count > i && foundations[i].cards.Count == NUM_CARDS_IN_SUIT
                ? [.. foundations[i].cards] : [.. cards.Where(card => !used.Contains(card)).Take(NUM_CARDS_IN_SUIT)];
            used.UnionWith(leg);
            fullSuitCardLists.Add(leg);
        }
    }

    private void GenerateLegCurves()
    {
        spiderLegs.Clear();
        for (int i = 0; i < fullSuitCardLists.Count; i++)
        {
            if (fullSuitCardLists[i].Count >= 2)
                spiderLegs.Add(CreateLeg(i, fullSuitCardLists[i]));
        }
    }

    // Advances the time. First the body forms, then the legs grow, each from 0 to 1; then the spider walks.
    private (float Formed, float Grown, bool IsWalking) UpdateTimeValues(float delta)
    {
        elapsedTime += delta;
        float formed = MathF.Min(1, elapsedTime / SPIDER_BODY_FORM_TIME);
        float grown = Math.Clamp((elapsedTime - SPIDER_BODY_FORM_TIME) / SPIDER_LEG_GROWTH_TIME, 0, 1);
        bool isWalking = grown >= 1;
        if (isWalking)
            distanceFromStartingYPosition -= screenRect.Height * delta / SPIDER_LEG_WALKING_TIME;
        return (formed, grown, isWalking);
    }

    private SpiderLeg CreateLeg(int index, List<KRTCard> leg)
    {
        LegShape shape = s_shapes[index];
        Vector2 size = cardRect.Size, start = size / 2, knee = start - size * shape.Peak;
        float side = index % 2 == 0 ? 1 : -1;
        Vector2 foot = start + size * shape.Reach * new Vector2(side, -1);
        return new SpiderLeg(shape, leg, new KRTBezierCurve(new Vector3(start, 1), new Vector3(knee, 1), new Vector3(foot, 1)), side);
    }

    // Positions the first two cards of a leg: the hip, and the card that is part of the body.
    private void FormSpider(SpiderLeg leg, int index, float part)
    {
        Vector2 hip = cardRect.Size * leg.Shape.Hip + new Vector2(0, screenOffset);
        Vector2 body = cardRect.Size * leg.Shape.Body + new Vector2(0, screenOffset);
        var walked = new Vector2(0, distanceFromStartingYPosition);
        bool isForming = part < 1;
        leg.Cards[0].Transform.Position = new Vector3(hip * part + walked, isForming ? -1 - 0.1f * index : 0.5f * index);
        leg.Cards[1].Transform.Position = new Vector3(body * part + walked, isForming ? -1 - 0.1f * index : 0.6f * index);
    }

    private void UpdateLegs(SpiderLeg leg, float reach)
    {
        Vector3 hip = leg.Cards[0].Transform.Position, half = new(cardRect.Size / 2, 0);
        for (int i = 2; i < leg.Cards.Count; i++)
        {
            float at = reach * (i - 1) / (leg.Cards.Count - 1);
            Vector3 tangent = leg.Curve.GetTangentAlongCurve(at);
            Transform card = leg.Cards[i].Transform;
            card.Position = (hip + leg.Curve.GetPointAlongCurve(at) - half) with { Z = -0.3f * (i - 1) };
            card.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan(tangent.Y / tangent.X) + leg.Side * MathF.PI / 2);
        }
    }

    // Legs bend and stretch in turn.
    private static float GetLegPercentages(LegShape shape, float time)
    {
        float legTime = MathF.Max(time - SPIDER_LEG_RETRACT_STAGGER * shape.Turn, 0);
        float turn = legTime % (2 * SPIDER_LEG_RETRACT_SPEED) / SPIDER_LEG_RETRACT_SPEED;
        return 1 - SPIDER_LEG_RETRACT_DIFF_PATH_LENGTH * (turn <= 1 ? turn : 2 - turn);
    }
}
