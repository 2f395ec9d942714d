/*
 * Runs the two waves that spread from the resting arrow, and gathers the methods that stop the
 * map's tweens. SetupPingSequence puts a short swelling of the arrow and both looping waves into
 * one sequence and starts it. Most cancel methods jump a tween to its end value without running
 * its completion callback, so stopping the map does not trigger the steps that would have
 * followed.
 */
using KRT.Animations;
using PlayStyle = KRT.Animations.KRTTweenerBase.PlayStyle;

namespace KRT.SpecialEvents;

// The ping waves that mark the arrow's position, and cancelling the map's tweens.
public partial class KRTSpecialEventsMapController
{
    /// <summary>
    /// Counted from the start of the sequence, the arrow swells at 1.35 seconds, the first wave
    /// starts at 1.85 and the second at 1.85 + 0.35 = 2.2.
    /// </summary>
    private const float ARROW_GROW_SCALE = 1.5f, ARROW_GROW_DELAY = 1.35f, ARROW_GROW_ANIMATION_DURATION = 0.15f, PING_GROW_SCALE = 9,
        PING_START_DELAY = 1.85f, DELAY_BETWEEN_PINGS = 0.35f, PING_ANIM_DURATION = 1.5f, DELAY_BETWEEN_PING_WAVES = 3;

    // Negative, so that a wave is invisible long before it reaches its full size.
    private const float PING_END_ALPHA = -3.5f;

    private readonly KRTTweenSequenceController pingWaveSequence = new();

    public void SetupPingSequence()
    {
        // The position is copied once, so the waves do not follow an arrow that moves later.
        pingWave1.LocalPosition = pingWave2.LocalPosition = pathArrow.LocalPosition;
        pingWave1.Object.Active = pingWave2.Object.Active = true;
        pathArrowScaleTweener = new KRTScaleTweener(
            Vector3.One, new Vector3(ARROW_GROW_SCALE), pathArrow, argDuration: ARROW_GROW_ANIMATION_DURATION, argDelay: ARROW_GROW_DELAY,
            argEasingStyle: KRTTweenerBase.TweenEasing.SineInOut, argPlayStyle: PlayStyle.PingPongOnce);
        Vector3 start = pingWave1.LocalScale;
        pingWaveSequence.AddTweeners(
        [
            pathArrowScaleTweener,
            CreateWave(pingWave1, pingWave1Image, start, PING_START_DELAY),
            CreateWave(pingWave2, pingWave2Image, start, PING_START_DELAY + DELAY_BETWEEN_PINGS),
        ]);
        pingWaveSequence.onSequenceCompleted = (_, _) => pingWave1.Object.Active = pingWave2.Object.Active = false;
        pingWaveSequence.StartSequence();
    }

    public void StopPathProgress() => CancelAllTweeners();

    public void CancelAllTweeners()
    {
        CancelPathArrowTweeners();
        CancelMileSignScaleTweener();
        CancelMileSignPositionTweener();
        CancelMarkerCheckpointTweener();
        CancelGodRayRotationTweener();
        CancelTraversingMapSequenceTweener();
        CancelPingSequenceTweener();
    }

    /// <summary>Cancels the animations and shows their end state.</summary>
    public void CancelSpecialEventAnimations()
    {
        // Cancelling comes first, so that no running tween overwrites the state set below. The
        // sign's scale is then set outright, because its unfolding starts at a height of 0 and its
        // pulse goes down to 0.75.
        CancelAllTweeners();
        mileSign.Object.Active = true;
        mileSign.LocalScale = mileSignTargetScale;
        UpdateMapForSpecialEvent();
    }

    /// <summary>
    /// The field holds the arrow tween created last, either the swelling before the pings or the
    /// pulse on arrival, and is null before the first of them.
    /// </summary>
    public void CancelPathArrowTweeners() => pathArrowScaleTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public void CancelMileSignScaleTweener() => mileSignScaleTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public void CancelMileSignPositionTweener() => milesSignPositionTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public void CancelTraversingMapSequenceTweener() => traversingMapSequence.CancelSequence();

    public void CancelPingSequenceTweener() => pingWaveSequence.CancelSequence();

    public void CancelMarkerCheckpointTweener() => markerTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    public void CancelGodRayRotationTweener() => godRayRotationTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);

    // These tweens loop and would never end by themselves.
    protected override void OnDestroy()
    {
        CancelGodRayRotationTweener();
        CancelPingSequenceTweener();
    }

    /// <summary>
    /// The pause between waves is part of the tween: a round lasts 1.5 + 3 = 4.5 seconds. Alpha
    /// runs from 1 to -3.5 and passes 0 at a factor of 1 / 4.5, about 0.22. With an evenly growing
    /// factor the wave is therefore visible for about one second and unseen for the rest of the
    /// round.
    /// </summary>
    private static KRTGenericTweener CreateWave(RectTransform wave, Image picture, Vector3 start, float delay) => new(factor =>
    {
        wave.LocalScale = Vector3.Lerp(start, new Vector3(PING_GROW_SCALE), factor);
        picture.Color = Felt.Color.White.WithAlpha(float.Lerp(1, PING_END_ALPHA, factor));
    }, PING_ANIM_DURATION + DELAY_BETWEEN_PING_WAVES, delay, argPlayStyle: PlayStyle.Loop);
}
