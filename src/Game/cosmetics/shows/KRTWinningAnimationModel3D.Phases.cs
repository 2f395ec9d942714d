/*
 * Implements the three phases of a model show: how the cards arrive, what the finished model does,
 * and how each card leaves. beginType, performanceType and endType each pick one variant. Arriving
 * cards move towards local position zero, which is their place on the destination node; during the
 * performance the destination nodes or the root move and the cards follow. Spin speeds are only
 * set here, and the wave and build-up delays come from a card's relative position in the model,
 * through GetRange and GetPart.
 */
using KRT.Animations;
using KRT.Extensions;

namespace KRT.Common;

// The begin, performance and end phases of a 3D model.
public partial class KRTWinningAnimationModel3D
{
    private const float DEAL_TIME = 0.3f, DEAL_SPIN = 10, BUILDUP_TIME = 0.75f, POP_IN_TIME = 0.6f,
        FLY_IN_SPIN = 5, FLY_IN_DURATION = 9, FLIGHT = 6, FLIGHT_DELAY = 3, CARDS_PER_WAVE = 13,
        HALF_TURNS = 540, SLOW_SPIN = 20, QUARTER_SPIN = 90, FAST_SPIN = 180, WAVE_PERIOD = 1.1f, HOP = 5,
        HOP_DELAY = 0.2f, HEIGHT_DELAY = 0.25f, BOUNCE = 10, BOUNCE_PERIOD = 2, BEYOND_EDGE = 1.4f;

    protected override void BeginAnimation()
    {
        Transform root = nodeHierarchy!.Transform;
        if (model is not null)
            root.LocalScale = new Vector3(playfieldRect.SmallerDimension() / MODEL_SIZE * MODEL_FILL);
        root.Angles = new Vector3(0, 90, 0);
        // Cards stay invisible until their own entry begins, so each variant has to bring the
        // scale back.
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.Transform.LocalScale = Vector3.Zero;
        switch (beginType)
        {
            case BeginType.DEAL:
                ResetSpinSpeeds(DEAL_SPIN);
                // The starts are spread so that the last card still lands within the phase: with
                // 5.5 seconds and 52 cards they are 0.1 s apart, and the last card lands at 5.4 s.
                for (int i = 0; i < cardDestinations.Count; i++)
                    AnimateCardToDestination(cardDestinations[i], DEAL_TIME, (beginDuration - DEAL_TIME) / cardDestinations.Count * i);
                break;
            case BeginType.BUILDUP:
                BuildUp();
                break;
            case BeginType.POPINTOEXISTENCE:
                PopIn();
                break;
            case BeginType.FLYIN:
                BeginFlyIn();
                break;
            default:
                KRTLogger.LogErrorFormat("Invalid begin type ({0})", beginType);
                base.BeginAnimation();
                break;
        }
    }

    protected override void DoPerformanceAnimation()
    {
        switch (performanceType)
        {
            case PerformanceType.WAVE:
                performanceSpinSpeed = FAST_SPIN;
                DoWave();
                break;
            case PerformanceType.SPIN:
                DoSpin();
                break;
            case PerformanceType.FASTSPIN:
                DoFastSpin();
                break;
            case PerformanceType.FASTSPINBOUNCE:
                performanceSpinSpeed = FAST_SPIN;
                DoBounce();
                break;
            default:
                KRTLogger.LogErrorFormat("Invalid performanceType ({0})", performanceType);
                break;
        }
    }

    protected override void MoveCardToEndPosition(KRTWinningAnimationCardDestination place)
    {
        Transform card = place.card.Transform;
        // All targets begin as the current values, so a case changes only what it needs and the
        // other tweens stand still.
        Vector3 to = card.LocalPosition, angles = card.LocalAngles, scale = card.LocalScale;
        Color color = place.card.GetLeftVertexColor();
        // Beyond the playfield's full size, so that cards clear the edge. On 800 by 600, flying in
        // all directions covers 1400, which is 1.4 times the diagonal.
        Vector2 way = playfieldRect.Size * BEYOND_EDGE;
        float duration = 0.5f;
        switch (endType)
        {
            case EndType.VERTICALSPLIT:
                to.X += cardDestinations.IndexOf(place) % 2 == 0 ? way.X : -way.X;
                break;
            case EndType.FLYINALLDIRECTIONS:
                duration = 1;
                var (sin, cos) = MathF.SinCos(RandomBetween(0, MathF.Tau));
                to += new Vector3(cos, sin, 0) * way.Length();
                break;
            case EndType.POPOUTOFEXISTENCE:
                duration = 0.75f;
                (angles, scale) = (Vector3.Zero, Vector3.Zero);
                break;
            default:
                color = Color.White.WithAlpha(0);
                break;
        }
        const KRTTweenerBase.TweenEasing easing = KRTTweenerBase.TweenEasing.IOSEaseInOut;
        AnimateToVertexColor(place.card, color, duration, 0, easing);
        AnimateToRotation(card.LocalAngles, angles, card, duration, 0, easing);
        AnimateToScale(card.LocalScale, scale, card, duration, 0, easing);
        AnimateToPosition(card.LocalPosition, to, card, duration, 0, easing);
    }

    // Builds from the bottom up. The last card rotates twice as far.
    private void BuildUp()
    {
        (float low, float high) = GetRange(static place => place.position.Y);
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            Transform card = place.card.Transform;
            // The lowest cards start at once, and the highest start BUILDUP_TIME before the end,
            // so they land just as the phase ends.
            float delay = GetPart(place.position.Y, low, high) * (beginDuration - BUILDUP_TIME);
            float turn = i == cardDestinations.Count - 1 ? 2 * HALF_TURNS : HALF_TURNS;
            // The world position must be set before the tween is made, because the tween reads the
            // resulting local position as its start.
            card.Position = place.destination!.Position + Vector3.UnitY * playfieldRect.Height;
            place.card.ResetScaleToNormal();
            AnimateToPosition(card.LocalPosition, Vector3.Zero, card, BUILDUP_TIME, delay);
            // The start is given as angles rather than as a pose, so the tween runs through the
            // full turns: 540 degrees, or 1080 for the last card.
            AnimateToRotation(new Vector3(turn, 0, turn), Vector3.Zero, card, BUILDUP_TIME, delay);
        }
    }

    private void PopIn()
    {
        ResetSpinSpeeds(QUARTER_SPIN);
        (float low, float high) = GetRange(static place => place.position.Z);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform card = place.card.Transform;
            // Cards with the lowest Z come first. The easing bunches the early starts together,
            // and the last card still has POP_IN_TIME to finish.
            float delay = (beginDuration - POP_IN_TIME) * KRTTweenerBase.IOSEaseIn(GetPart(place.position.Z, low, high));
            card.LocalPosition = Vector3.Zero;
            AnimateToScale(Vector3.Zero, place.card.GetNormalScale(), card, POP_IN_TIME, delay);
            AnimateToRotation(new Vector3(360, 360, 0), Vector3.Zero, card, POP_IN_TIME, delay);
        }
    }

    // The first cards of the list arrive last.
    private void BeginFlyIn()
    {
        float pace = 1;
        if (HasTimeLimit() && timeLimit < beginDuration)
        {
            // What the limit leaves after the other two phases becomes the new length. With a
            // limit of 6, phases of 2 and 1, and a begin phase of 9, that is 3 seconds and a pace
            // of 1/3.
            float shortened = timeLimit - performanceDuration - endDuration;
            pace = shortened / beginDuration;
            beginDuration = shortened;
        }
        // Dividing by the pace turns the model by the same total angle in the shorter time.
        ResetSpinSpeeds(FLY_IN_SPIN / pace);
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            Transform card = place.card.Transform;
            float wave = i / (float)CARDS_PER_WAVE;
            // At pace 1, card 0 waits 3 s and flies 6, landing at 9; card 13 lands at 2 + 5 = 7,
            // and card 39 starts at once and lands at 3. The clamps keep late cards from getting
            // negative times.
            float duration = pace * Math.Clamp(FLIGHT - wave, 0, FLIGHT), delay = pace * Math.Clamp(FLIGHT_DELAY - wave, 0, FLIGHT_DELAY);
            KRTPositionTweener flight = AnimateToPosition(
                Vector3.Zero, Vector3.Zero, card, duration, delay, KRTTweenerBase.TweenEasing.IOSEaseOut);
            // The model turns while a card waits, so the local point that lies towards the camera
            // is known only when the flight begins. The start is therefore computed here and
            // written into the running tween.
            flight.onTweenBegan += () =>
            {
                place.card.ResetScaleToNormal();
                card.Position = place.destination!.Position - Vector3.UnitZ * stageInUse.cameraDistance;
                flight.from = card.LocalPosition;
            };
            AnimateToRotation(new Vector3(360, 360, 0), Vector3.Zero, card, duration, delay, KRTTweenerBase.TweenEasing.IOSEaseOut);
        }
    }

    private void DoSpin()
    {
        // After a fly-in the speed is left as it is, so the model does not change pace between the
        // phases.
        if (beginType != BeginType.FLYIN)
            performanceSpinSpeed = SLOW_SPIN;
    }

    private void DoFastSpin() => performanceSpinSpeed = FAST_SPIN;

    // Each card hops and then rests. The delays make the hops travel through the model as a wave.
    private void DoWave()
    {
        // A shortened show fits whole hops into its time: 3 seconds give round(2.73) = 3 hops of 1
        // s. The minimum of 1 avoids a division by zero when the time is less than half a period.
        float period = isShortened
            ? availablePerformanceDuration / MathF.Max(1, MathF.Round(availablePerformanceDuration / WAVE_PERIOD))
            : WAVE_PERIOD;
        (float low, float high) = GetRange(static place => place.position.Y);
        (float near, float far) = GetRange(static place => place.position.Z);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform node = place.destination!;
            // The Z range spans exactly one period, so the nearest and farthest cards at the same
            // height hop in step and one full wave lies along the model.
            float delay = GetPart(place.position.Y, low, high) * HEIGHT_DELAY + period * GetPart(place.position.Z, near, far) + HOP_DELAY;
            // The easing is above zero only between 1/12 and 5/12 of the period and peaks at 1/4
            // with 2 * (1 - 0.5) = 1. It is zero at both ends, so the loop repeats without a jump.
            AnimateToPosition(
                node.LocalPosition, node.LocalPosition + Vector3.UnitY * HOP, node, period, delay,
                style: KRTTweenerBase.PlayStyle.Loop).customEaseMethod =
                static part => 2 * Math.Clamp(MathF.Sin(MathF.Tau * part) - 0.5f, 0, 1);
        }
    }

    private void DoBounce()
    {
        Transform root = nodeHierarchy!.Transform;
        // One period holds two bounces, because EaseBounce takes the absolute value of a full
        // sine. With 3.3 seconds left, the period is 2 * 3.3 / 3 = 2.2, which gives three whole
        // bounces of 1.1 s.
        float available = availablePerformanceDuration - HOP_DELAY,
            period = isShortened ? BOUNCE_PERIOD * available / MathF.Max(1, MathF.Round(available)) : BOUNCE_PERIOD;
        // The height is multiplied by the root's scale, so it keeps its proportion to the model's
        // size.
        AnimateToPosition(
            root.LocalPosition, root.LocalPosition + Vector3.UnitY * BOUNCE * root.LocalScale.Y,
            root, period, HOP_DELAY, style: KRTTweenerBase.PlayStyle.Loop).customEaseMethod = _easeBounce;
    }

    // The faster it spins, the lower it bounces.
    private float EaseBounce(float part)
    {
        // performanceSpinSpeed is the divisor, so it must be set before the bounce starts, as
        // DoPerformanceAnimation does. At full speed the height is halved.
        float spin = KRTTweenerBase.IOSEaseInOut(Math.Clamp(currentSpinSpeed / performanceSpinSpeed, 0, 1));
        return MathF.Abs(MathF.Sin(MathF.Tau * part)) * (1 - 0.5f * spin);
    }

    /// <summary>
    /// Uses the planned positions, not the animated ones. With no destinations, low stays above
    /// high, which GetPart turns into 0.
    /// </summary>
    private (float Low, float High) GetRange(Func<KRTWinningAnimationCardDestination, float> coordinate)
    {
        float low = float.MaxValue, high = float.MinValue;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            (low, high) = (MathF.Min(low, coordinate(place)), MathF.Max(high, coordinate(place)));
        return (low, high);
    }

    /// <summary>
    /// Maps low to 0 and high to 1, so 3 in the range 1 to 5 gives 0.5. A flat model has no range
    /// and gives 0 instead of dividing by zero, so all its cards get the same delay.
    /// </summary>
    private static float GetPart(float value, float low, float high) => high > low ? (value - low) / (high - low) : 0;
}
