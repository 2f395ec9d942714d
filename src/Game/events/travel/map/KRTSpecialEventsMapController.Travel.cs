/*
 * Moves the arrow along a list of path positions, counts down the mile sign and celebrates the end
 * of the journey. SetupTraversingPathAnimation prepares the sign and one tween per leg, and
 * PlayMapAnimations starts what was prepared. When a leg ends, ArriveAt lowers progressLeft, which
 * the next leg's sounds depend on. After the last leg the sequence either calls the caller's
 * callback or first plays the completion, which calls it at its end.
 */
using KRT.Animations;
using KRT.Audio;
using PlayStyle = KRT.Animations.KRTTweenerBase.PlayStyle;
using TweenEasing = KRT.Animations.KRTTweenerBase.TweenEasing;

namespace KRT.SpecialEvents;

// Animates the arrow from checkpoint to checkpoint, and the arrival at the last one.
public partial class KRTSpecialEventsMapController
{
    private const float PATH_TRAVERSAL_SEQUENCE_DELAY = 0.95f, TRAVEL_DURATION = 0.2f, PATH_ARROW_PIP_STOP_DELAY = 0.4f,
        MILE_SIGN_START_DURATION = 0.15f, MILE_SIGN_Y_POS_OFFSET = 30, MILE_SIGN_POS_OFFSET_DURATION = 0.1f, SHRINK_ANIM_DURATION = 0.07f,
        MILE_SIGN_ANIM_SHRINK_SCALE = 0.75f, PATH_ARROW_ANIM_SHRINK_SCALE = 0.7f, MARKER_ANIM_DURATION = 0.15f, MARKER_Y_MOVE_AMOUNT = 45,
        ARROW_MOVE_BETWEEN_CHECKPOINTS_SOUND_DELAY = 0.25f, GOD_RAY_TURN_DURATION = 10;

    // At the last checkpoint the arrow vanishes while the star swells, spins once and settles.
    private const float ARROW_VANISH_DURATION = 0.1f, STAR_SWELL_DURATION = 0.3f, STAR_SWELL_SCALE = 2, STAR_SPIN_DELAY = 0.05f,
        STAR_SPIN_DURATION = 0.75f, STAR_SPIN_DEGREES = -360, STAR_SETTLE_DELAY = 0.75f, STAR_SETTLE_DURATION = 0.3f;

    private const int MIN_CONFETTI = 50, MAX_CONFETTI = 79, COMPLETION_CONFETTI = 125;

    private readonly KRTTweenSequenceController traversingMapSequence = new(), eventCompleteSequence = new();
    /// <summary>
    /// A height of 0 folds the sign flat, so scaling to one opens it upright.
    /// </summary>
    private readonly Vector3 mileSignStartScale = new(1, 0, 1), mileSignTargetScale = Vector3.One;
    /// <summary>
    /// Fields are reused for successive tweens, such as the sign's unfolding and its later pulses,
    /// so a cancel method reaches only the latest one.
    /// </summary>
    private KRTTweenerBase? pathArrowScaleTweener, mileSignScaleTweener, milesSignPositionTweener, markerTweener, godRayFadeInTweener,
        godRayRotationTweener;

    /// <summary>The delay before the arrow starts moving, for views that time their own tweens to it.</summary>
    public static float pathTraversalSequenceDelay => PATH_TRAVERSAL_SEQUENCE_DELAY;

    public static float pathSegmentTravelDuration => TRAVEL_DURATION;

    /// <summary>
    /// Without event data the count is 0, which leads to the branches without travel.
    /// </summary>
    public void SetupTraversingPathAnimation(IReadOnlyList<float> positions, Action? completion) =>
        SetupTraversingPathAnimation(positions, completion, specialEventData?.GetEventProgressLeft() ?? 0);

    /// <summary>
    /// Prepares the arrow's animation through these path positions. With an empty list it does nothing, and the completion callback never
    /// runs.
    /// </summary>
    public void SetupTraversingPathAnimation(IReadOnlyList<float> positions, Action? completion, int checkpointsLeft)
    {
        if (positions.Count == 0)
            return;
        // The count is the one before the journey. With positions 0.2, 0.4, 0.6 and a count of 3,
        // the arrow makes two legs and the sign goes from 3 to 2 to 1.
        if (checkpointsLeft > 0)
        {
            UpdateTraversedPath(positions[0]);
            SetUpMileSign(checkpointsLeft);
            // The first position is where the arrow already stands, so n positions make n - 1
            // legs.
            for (int i = 0; i < positions.Count - 1; i++)
                traversingMapSequence.AddTweener(CreateLeg(i, positions[i], positions[i + 1]));
            traversingMapSequence.onSequenceCompleted = (_, _) =>
            {
                // Tests the count passed in, not progressLeft, which the legs have lowered by now.
                if (ShouldShowSouvenirPopup() || checkpointsLeft <= 1)
                    PlayCompletion(completion);
                else
                    completion?.Invoke();
            };
        }
        else if (ShouldShowSouvenirPopup())
        {
            // Nothing is left to travel but the souvenir is still due, so the celebration plays at
            // once.
            PlayCompletion(completion);
        }
        else
        {
            // The journey was celebrated before: the end state appears without animation and the
            // callback runs before this method returns.
            ShowCompleted();
            completion?.Invoke();
        }
    }

    /// <summary>Adds a caller's tween to the sequence that moves the arrow.</summary>
    public void AddTweenToTraversingMapSequence(KRTTweenerBase tween) => traversingMapSequence.AddTweener(tween);

    /// <summary>Starts all prepared tweens.</summary>
    public void PlayMapAnimations()
    {
        traversingMapSequence.StartSequence();
        foreach (KRTTweenerBase? tween in (ReadOnlySpan<KRTTweenerBase?>)[markerTweener, godRayFadeInTweener, godRayRotationTweener])
        {
            // A tween that is already running is left alone.
            if (tween is { tweenRunning: false })
                tween.Start();
        }
        // The sign's two tweens start only as a pair. The hop has the unfolding's duration as its
        // delay, so it begins when the sign is open.
        if (milesSignPositionTweener is { tweenRunning: false } hop && mileSignScaleTweener is { tweenRunning: false } unfold)
        {
            hop.Start();
            unfold.Start();
        }
    }

    private void SetUpGoal()
    {
        // The target is relative to the marker's present place, so a repeated call after the lift
        // would raise it by another 45 units.
        Vector3 start = mapMarker.LocalPosition, target = start + new Vector3(0, MARKER_Y_MOVE_AMOUNT, 0);
        mapMarker.Object.Active = mapEndCheckpoint.Object.Active = mapGodRay.Object.Active = true;
        // Zero scale and a clear colour keep the goal and its rays unseen until PlayMapAnimations
        // starts the tweens.
        mapEndCheckpoint.LocalScale = default;
        mapGodRayImage.Color = Felt.Color.Clear;
        markerTweener = new KRTGenericTweener(factor =>
        {
            mapMarker.LocalPosition = Vector3.Lerp(start, target, factor);
            mapEndCheckpoint.LocalScale = new Vector3(factor);
        }, MARKER_ANIM_DURATION);
        godRayFadeInTweener = new KRTUIGraphicColorTweener(
            Felt.Color.White.WithAlpha(0), Felt.Color.White, mapGodRayImage, MARKER_ANIM_DURATION);
        // A full turn ends where it began, so the loop shows no jump.
        godRayRotationTweener = new KRTRotationTweener(
            default, new Vector3(0, 0, -360), mapGodRay, argDuration: GOD_RAY_TURN_DURATION, argPlayStyle: PlayStyle.Loop);
    }

    private void SetUpMileSign(int checkpointsLeft)
    {
        // Must be set before the legs run, since PlayLegSounds and ArriveAt work on it.
        progressLeft = checkpointsLeft;
        SetMapMilesLeft(progressLeft);
        mileSign.LocalScale = mileSignStartScale;
        mileSignScaleTweener = new KRTScaleTweener(
            mileSignStartScale, mileSignTargetScale, mileSign, argDuration: MILE_SIGN_START_DURATION);
        // Tied to the tween's start, because the sign is prepared here but opens only later.
        mileSignScaleTweener.onTweenBegan += static () => KRTCoreAudioHooks.instance.weeklyEventMileSignAppear.PlayNullCheck();
        Vector2 place = mileSign.AnchoredPosition;
        milesSignPositionTweener = new KRTAnchoredPositionTweener(
            place, place + new Vector2(0, MILE_SIGN_Y_POS_OFFSET), mileSign, MILE_SIGN_POS_OFFSET_DURATION, MILE_SIGN_START_DURATION,
            argPlayStyle: PlayStyle.PingPongOnce);
    }

    private KRTGenericTweener CreateLeg(int index, float from, float to)
    {
        // The delays count from the start of the sequence, so the index alone spaces the legs: leg
        // 0 runs from 0.95 to 1.15 seconds, leg 1 from 1.55 to 1.75, with a rest of 0.4 between
        // them.
        var leg = new KRTGenericTweener(
            factor =>
            {
                float position = float.Lerp(from, to, factor);
                PlaceArrow(position);
                // Redraws the filled path from the start up to the arrow, so that both move
                // together.
                fullPath.ForceMeshRedraw(0, position);
            },
            TRAVEL_DURATION, PATH_TRAVERSAL_SEQUENCE_DELAY + index * (TRAVEL_DURATION + PATH_ARROW_PIP_STOP_DELAY),
            argOnComplete: () => ArriveAt(to));
        leg.onTweenBegan += PlayLegSounds;
        return leg;
    }

    private void PlayLegSounds()
    {
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        sounds.arrowMovesFromCheckpoint.PlayNullCheck();
        // The count drops only on arrival, so a value of 1 here means that this leg reaches the
        // end.
        bool isLast = progressLeft < 2 || KRTSpecialEventsManager.instance.activeEvent?.IsEventCompleted() == true;
        KRTAudioHook arrival = isLast ? sounds.arrowArrivesAtFinalCheckpoint : sounds.arrowArrivesAtCheckpoint;
        // A leg takes 0.2 seconds, so the arrival sounds 0.05 seconds after the arrow stops.
        arrival.PlayNullCheck(delay: ARROW_MOVE_BETWEEN_CHECKPOINTS_SOUND_DELAY);
    }

    private void ArriveAt(float position)
    {
        progressLeft--;
        SetMapMilesLeft(progressLeft);
        FillNodes(position);
        if (checkPointConfetti is { } place)
            place.LocalPosition = pathArrow.LocalPosition;
        // Next excludes its upper bound; the + 1 makes 79 possible.
        if (checkpointConfettiParticles is not null)
            checkpointConfettiParticles.Emit(Engine.Random.Next(MIN_CONFETTI, MAX_CONFETTI + 1));
        mileSignScaleTweener = Pulse(mileSign, MILE_SIGN_ANIM_SHRINK_SCALE, TweenEasing.Linear);
        pathArrowScaleTweener = Pulse(pathArrow, PATH_ARROW_ANIM_SHRINK_SCALE, TweenEasing.SineInOut);
        mileSignScaleTweener.Start();
        pathArrowScaleTweener.Start();
    }

    /// <summary>
    /// Starts at full scale and returns to it, so the object should be at scale one beforehand or
    /// it will jump.
    /// </summary>
    private static KRTScaleTweener Pulse(RectTransform sign, float scale, TweenEasing easing) =>
        new(Vector3.One, new Vector3(scale, scale, scale), sign, argDuration: SHRINK_ANIM_DURATION, argEasingStyle: easing,
            argPlayStyle: PlayStyle.PingPongOnce);

    // The arrow turns into a star.
    private void PlayCompletion(Action? completion)
    {
        // Must come before the lines below: cancelling jumps tweens to their end values, which
        // would otherwise overwrite the scales set here.
        CancelAllTweeners();
        ShowCompleted();
        eventCompletionParticles.Emit(COMPLETION_CONFETTI);
        pathArrow.LocalScale = Vector3.One;
        pathStar.LocalScale = default;
        mileSign.LocalScale = mileSignTargetScale;
        mileSignScaleTweener = Pulse(mileSignContent, MILE_SIGN_ANIM_SHRINK_SCALE, TweenEasing.Linear);
        // The tweens overlap by their delays: the arrow is gone after 0.1 seconds, the star
        // reaches double size at 0.3, spins from 0.05 to 0.8 and settles from 0.75 to 1.05.
        eventCompleteSequence.AddTweeners(
        [
            new KRTScaleTweener(Vector3.One, default, pathArrow, argDuration: ARROW_VANISH_DURATION),
            new KRTScaleTweener(default, new Vector3(STAR_SWELL_SCALE), pathStar, argDuration: STAR_SWELL_DURATION),
            new KRTRotationTweener(
                default, new Vector3(0, 0, STAR_SPIN_DEGREES), pathStar, argDuration: STAR_SPIN_DURATION, argDelay: STAR_SPIN_DELAY),
            new KRTScaleTweener(
                new Vector3(STAR_SWELL_SCALE), Vector3.One, pathStar, argDuration: STAR_SETTLE_DURATION, argDelay: STAR_SETTLE_DELAY,
                argEasingStyle: TweenEasing.ElasticInOut),
            mileSignScaleTweener,
        ]);
        // The caller's callback waits for the longest of these tweens, about one second.
        eventCompleteSequence.onSequenceCompleted = (_, _) => completion?.Invoke();
        eventCompleteSequence.StartSequence();
    }
}
