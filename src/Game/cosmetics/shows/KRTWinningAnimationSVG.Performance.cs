/*
 * Moves the assembled shape in a way that performanceType chooses. DoPerformanceAnimation sets up
 * the tweens for throbbing, waves, swinging and reassembly, and also stores
 * hierarchyStartPosition, from which DoPerformanceUpdate then computes the spiral and the tilt;
 * bouncing adds a step per update instead. CreateTimers must have run before a performance with
 * waves, and CancelTimers drops the waves that have not started yet. A shortened performance plays
 * fewer rounds, so that the pace stays about the same.
 */
using KRT.Animations;
using KRT.Extensions;
using KRT.Timer;

namespace KRT.Common;

// The performance phase: how the shape moves once it is assembled.
public sealed partial class KRTWinningAnimationSVG
{
    private const int DEFAULT_NUM_WAVES = 3, SWINGS = 3, TILTS = 4;
    /// <summary>
    /// WAVE is twice HALF_WAVE, because a ping-pong wave plays HALF_WAVE out and again back; DoWave
    /// reserves it for the last card.
    /// </summary>
    private const float THROB_PERIOD = 1.25f, THROB_SCALE = 1.225f, WAVE_SCALE = 1.5f, HALF_WAVE = 0.4f, WAVE = 0.8f,
        REASSEMBLY_PART = 0.8f,
        SPIRAL_RADIANS = 30, BOUNCE_SPEED = 400, TILT_DEGREES = 10;

    private readonly List<KRTCountdownTimer> waveTimers = [];
    /// <summary>
    /// DoWave may lower this, but it must not exceed DEFAULT_NUM_WAVES, since CreateTimers makes
    /// one timer fewer than that.
    /// </summary>
    private int numWaves = DEFAULT_NUM_WAVES;
    private bool reverseWaveScan, flipOrientation, spiralClockwise, travelMovingLeft, travelMovingUp;
    private Vector3 hierarchyStartPosition;

    private static bool RandomBool() => Engine.Random.NextSingle() < 0.5f;

    protected override void DoPerformanceAnimation()
    {
        // Set before the switch, because REASSEMBLE calls AnimateCardToDestination, which would
        // otherwise send the cards to their scattered places again.
        hasAssembled = true;
        if (nodeHierarchy is not { Transform: var shape })
        {
            KRTLogger.LogError(
                "KRTWinningAnimationSVG.DoPerformanceAnimation() node hierarchy is null, desc = " + GetAdditionalDescription());
            return;
        }
        hierarchyStartPosition = shape.LocalPosition;
        switch (performanceType)
        {
            case PerformanceType.REASSEMBLE:
                foreach (KRTWinningAnimationCardDestination place in cardDestinations)
                    AnimateCardToDestination(place, REASSEMBLY_PART * availablePerformanceDuration, 0);
                break;
            case PerformanceType.THROB:
                // Rounded to whole throbs, so that the last one ends with the performance: 4
                // seconds hold 3.2 periods, hence 3 of 1.33 seconds.
                float period = isShortened
                    ? availablePerformanceDuration / MathF.Max(1, MathF.Round(availablePerformanceDuration / THROB_PERIOD)) : THROB_PERIOD;
                foreach (KRTWinningAnimationCardDestination place in cardDestinations)
                {
                    AnimateToScale(
                        place.scale, place.scale * THROB_SCALE, place.destination!, period / 2, 0, KRTTweenerBase.TweenEasing.SineOut,
                        KRTTweenerBase.PlayStyle.PingPong);
                }
                break;
            case PerformanceType.WAVE_SCALE or PerformanceType.WAVE_ROTATE or PerformanceType.WAVE_FLIP or PerformanceType.WAVE_FLIP_3D:
                // DoWave must come first, as it can change numWaves, which the loop reads. Three
                // waves in 6 seconds start at 0, 2 and 4.
                DoWave();
                for (int i = 1; i < numWaves; i++)
                {
                    waveTimers[i - 1].SetTime(performanceDuration * i / numWaves);
                    waveTimers[i - 1].Start();
                }
                break;
            case PerformanceType.SWING:
                AnimateToRotation(
                    shape.Angles, new Vector3(0, 0, 360), shape, availablePerformanceDuration / FitRoundsToTimeLimit(SWINGS), 0,
                    KRTTweenerBase.TweenEasing.QuarticInOut, KRTTweenerBase.PlayStyle.Loop).runtimeLimit = performanceDuration;
                break;
        }
    }

    protected override void DoPerformanceUpdate(float delta, float elapsed)
    {
        if (nodeHierarchy is not { Transform: var shape })
            return;
        switch (performanceType)
        {
            case PerformanceType.TRAVEL_SPIRAL:
                // The radius grows from 0 to half the playfield's shorter side at the midpoint and
                // shrinks back to 0, so the shape ends where it began. The angle reduces to
                // elapsed / performanceDuration * SPIRAL_RADIANS, so shortening does not change
                // the turning speed.
                float part = elapsed / availablePerformanceDuration,
                    angle = part * SPIRAL_RADIANS * availablePerformanceDuration / performanceDuration * (spiralClockwise ? 1 : -1),
                    radius = playfieldRect.SmallerDimension() * MathF.Min(part, 1 - part);
                var (sin, cos) = MathF.SinCos(angle);
                shape.LocalPosition = hierarchyStartPosition + new Vector3(cos, sin, 0) * radius;
                break;
            case PerformanceType.TILT:
                Tilt(shape, elapsed);
                break;
            case PerformanceType.TRAVEL_BOUNCE:
                Travel(shape, delta);
                break;
        }
    }

    /// <summary>Returns the number of rounds that fit a shortened performance at the same pace, but at least one.</summary>
    private float FitRoundsToTimeLimit(int rounds) =>
        isShortened ? MathF.Max(1, MathF.Round(rounds / (performanceDuration / availablePerformanceDuration))) : rounds;

    // Rocks the shape about a pivot far below it.
    private void Tilt(Transform shape, float elapsed)
    {
        // One sine period holds two tilts, one to each side, so 4 tilts make 2 periods.
        float period = availablePerformanceDuration / (FitRoundsToTimeLimit(TILTS) / 2), height = hierarchyBounds.Size.Y;
        float tilt = float.DegreesToRadians(2 * TILT_DEGREES * MathF.Sin(MathF.Tau * elapsed / period));
        // Turns a point one shape height above the pivot. With X 0, height 10 and a tilt of 20
        // degrees, top is about (-3.4, 9.4): the shape moves 3.4 left, sinks 0.6 and leans 20
        // degrees.
        Vector2 top = Vector2.Transform(new Vector2(hierarchyStartPosition.X, height), Matrix3x2.CreateRotation(tilt));
        shape.LocalPosition = new Vector3(top.X, top.Y - height + hierarchyStartPosition.Y, hierarchyStartPosition.Z);
        shape.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(top.Y, top.X) - MathF.PI / 2);
    }

    private void Travel(Transform shape, float delta)
    {
        var direction = new Vector3(travelMovingLeft ? -1 : 1, travelMovingUp ? 1 : -1, 0);
        Vector3 place = shape.LocalPosition + direction * (BOUNCE_SPEED * unit * delta);
        // The shape turns back when its position is within a quarter of its size from an edge.
        // Testing just the edge ahead keeps it from flipping again while it is still too close.
        Vector3 reach = hierarchyBounds.Size / 4;
        if (travelMovingLeft ? place.X - reach.X < playfieldRect.X : place.X + reach.X > playfieldRect.Right)
            travelMovingLeft = !travelMovingLeft;
        if (travelMovingUp ? place.Y + reach.Y > playfieldRect.Top : place.Y - reach.Y < playfieldRect.Y)
            travelMovingUp = !travelMovingUp;
        shape.LocalPosition = place;
    }

    private void DoWave()
    {
        float low = float.MaxValue, high = float.MinValue;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            (low, high) = (MathF.Min(low, Scan(place)), MathF.Max(high, Scan(place)));
        // Flipped on each call, so successive waves sweep in opposite directions.
        reverseWaveScan = !reverseWaveScan;
        if (isShortened)
            numWaves = (int)FitRoundsToTimeLimit(DEFAULT_NUM_WAVES);
        // The latest start that lets a card finish within its wave: 6 seconds and 3 waves give 2 -
        // 0.8 = 1.2. It must not be negative, as Math.Clamp throws if its maximum is below its
        // minimum.
        float window = MathF.Max(0, availablePerformanceDuration / numWaves - WAVE);
        for (int i = 0; i < cardDestinations.Count; i++)
        {
            KRTWinningAnimationCardDestination place = cardDestinations[i];
            // If the cards share one coordinate, part is 0, which avoids dividing by zero.
            float part = waveScanType == WaveScanType.SCAN_ORDERING ? i / (float)KRTDeck.NUM_CARDS_IN_STANDARD_DECK
                : high > low ? (Scan(place) - low) / (high - low) : 0;
            Wave(place, Math.Clamp(window * (reverseWaveScan ? 1 - part : part), 0, window));
        }

        float Scan(KRTWinningAnimationCardDestination place) =>
            waveScanType == WaveScanType.SCAN_HORIZONTAL ? place.position.X : place.position.Y;
    }

    private void Wave(KRTWinningAnimationCardDestination place, float delay)
    {
        Transform node = place.destination!;
        // Starting from the stored pose, not the node's current one, keeps successive waves from
        // adding up.
        Vector3 scale = place.scale, angles = Transform.ToAngles(place.rotation);
        switch (performanceType)
        {
            case PerformanceType.WAVE_SCALE:
                AnimateToScale(scale, scale * WAVE_SCALE, node, HALF_WAVE, delay, style: KRTTweenerBase.PlayStyle.PingPongOnce);
                break;
            case PerformanceType.WAVE_FLIP:
                AnimateToScale(
                    scale, flipOrientation ? scale with { X = 0 } : scale with { Y = 0 }, node, HALF_WAVE, delay,
                    style: KRTTweenerBase.PlayStyle.PingPongOnce);
                break;
            case PerformanceType.WAVE_FLIP_3D:
                AnimateToRotation(angles, angles + (flipOrientation ? Vector3.UnitX : Vector3.UnitY) * 360, node, HALF_WAVE, delay);
                break;
            default:
                AnimateToRotation(angles, angles + new Vector3(0, 0, reverseWaveScan ? -360 : 360), node, WAVE, delay);
                break;
        }
    }

    // The first wave needs none.
    private void CreateTimers()
    {
        for (int i = 1; i < DEFAULT_NUM_WAVES; i++)
            waveTimers.Add(new KRTCountdownTimer(0, _ => DoWave()));
    }

    private void CancelTimers()
    {
        // Stopped before the list is cleared, because a timer still running could call DoWave
        // later.
        foreach (KRTCountdownTimer timer in waveTimers)
            timer.Stop();
        waveTimers.Clear();
    }
}
