using KRT.Animations;

namespace KRT.Goals;

/// <summary>One beat of a check mark: it grows and comes back.</summary>
internal sealed class KRTCheckmarkPulse
{
    public const float DURATION = 0.16f, DELAY = 0.33f;

    private const float SCALE = 1.5f;

    private KRTScaleTweener? _up, _down;

    /// <param name="onTop">Runs when the mark is largest.</param>
    /// <param name="onDone">Runs when it is itself again.</param>
    public void Start(Transform mark, float delay = DELAY, Action? onTop = null, Action? onDone = null)
    {
        Cancel(performCallback: false);
        _down = Scale(mark, SCALE, 1, 0, () =>
        {
            _down = null;
            onDone?.Invoke();
        });
        _up = Scale(mark, 1, SCALE, delay, () =>
        {
            _up = null;
            onTop?.Invoke();
            _down?.Start();
        });
        _up.Start();
    }

    /// <summary>Ends a running beat at once; nothing happens at its top any more.</summary>
    public void Cancel(bool performCallback)
    {
        KRTScaleTweener? up = _up, down = _down;
        _up = _down = null;
        up?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        down?.Remove(argTweenValueToEnd: true, argCallOnComplete: performCallback);
    }

    private static KRTScaleTweener Scale(Transform mark, float from, float to, float delay, KRTTweenerBase.OnTweenCompletedCallback onDone) =>
        KRTScaleTweener.GetPooledTween(
            new Vector3(from), new Vector3(to), mark, argTweenInWorldSpace: false, DURATION, delay, KRTTweenerBase.TweenEasing.Linear,
            onDone);
}
