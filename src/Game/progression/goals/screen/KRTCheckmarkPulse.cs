using KRT.Animations;

namespace KRT.Goals;

/// <summary>One pulse of a check mark: it scales up and back down.</summary>
internal sealed class KRTCheckmarkPulse
{
    public const float DURATION = 0.16f, DELAY = 0.33f;

    private const float SCALE = 1.5f;

    private KRTScaleTweener? _up, _down;

    /// <param name="onTop">Called when the check mark is at its largest.</param>
    /// <param name="onDone">Called when it is back at its normal size.</param>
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

    /// <summary>Ends a running pulse at once, without calling its onTop callback.</summary>
    public void Cancel(bool performCallback)
    {
        KRTScaleTweener? up = _up, down = _down;
        _up = _down = null;
        up?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        down?.Remove(argTweenValueToEnd: true, argCallOnComplete: performCallback);
    }

    private static KRTScaleTweener Scale(
        Transform mark, float from, float to, float delay, KRTTweenerBase.OnTweenCompletedCallback onDone) =>
        KRTScaleTweener.GetPooledTween(
            new Vector3(from), new Vector3(to), mark, argTweenInWorldSpace: false, DURATION, delay, KRTTweenerBase.TweenEasing.Linear,
            onDone);
}
