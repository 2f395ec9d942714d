using KRT.Common;

namespace KRT.Animations;

public abstract partial class KRTTweenerBase
{
    public delegate void OnTweenBeganCallback();

    public delegate void OnTweenCompletedCallback();

    public delegate void OnTweenCleanupCallback(KRTTweenerBase tween);

    public delegate float DoCustomEaseDelType(float argTweenFactor);

    private Callbacks<OnTweenBeganCallback> _began;
    private Callbacks<OnTweenCompletedCallback> _completed;
    private Callbacks<OnTweenCleanupCallback> _cleanup;

    /// <summary>Fires when the delay has passed and the tween begins to move.</summary>
    public event OnTweenBeganCallback? onTweenBegan
    {
        add => _began.Add(value);
        remove => _began.Remove(value);
    }

    /// <summary>Fires once, when the tween finishes or is ended with argCallOnComplete.</summary>
    public event OnTweenCompletedCallback? onTweenCompleted
    {
        add => _completed.Add(value);
        remove => _completed.Remove(value);
    }

    /// <summary>Fires when the manager removes the tween.</summary>
    public event OnTweenCleanupCallback? onTweenCleanup
    {
        add => _cleanup.Add(value);
        remove => _cleanup.Remove(value);
    }

    public virtual void SetOnTweenCompleted(OnTweenCompletedCallback? argOnCompletedCallback)
    {
        _completed.Clear();
        _completed.Add(argOnCompletedCallback);
    }

    public void ClearOnTweenCompleted() => _completed.Clear();

    /// <summary>Called by the manager. A pooled tween is then cleaned up for reuse.</summary>
    public virtual void TweenRemovedFromManager()
    {
        if (wasFetchedFromPool)
            CleanupTweenForReuse();
        else
            CallCleanup();
    }

    public virtual void CleanupTweenForReuse()
    {
        CallCleanup();
        tweenStarted = tweenCompleted = false;
        animationCurve = null;
        customEaseMethod = null;
        _began.Clear();
        _completed.Clear();
        _cleanup.Clear();
    }

    /// <summary>Cleans up the tween and returns it to its type's pool.</summary>
    public virtual void ReturnToPool() { }

    public static void PooledTweenerFetch(KRTTweenerBase argFetchedTweener) => argFetchedTweener.wasFetchedFromPool = true;

    private protected void ReturnTo<T>(KRTPool<T> pool) where T : KRTTweenerBase
    {
        CleanupTweenForReuse();
        pool.Return((T)this);
    }

    private void CallBegan() => _began.Fire(static (callback, _) => callback(), this);

    private void CallCompleted() => _completed.Fire(static (callback, _) => callback(), this);

    private void CallCleanup() => _cleanup.Fire(static (callback, tween) => callback(tween), this);

    /// <summary>
    /// A list of callbacks in the order added, duplicates allowed. Firing iterates over a reused copy, so changes made meanwhile apply from
    /// the next firing.
    /// </summary>
    private struct Callbacks<T> where T : Delegate
    {
        private static readonly Static<List<T>> s_calling = new(static () => []);

        private List<T>? _registered;

        public void Add(T? callback)
        {
            if (callback is not null)
                (_registered ??= []).Add(callback);
        }

        public readonly void Remove(T? callback)
        {
            if (callback is not null)
                _registered?.Remove(callback);
        }

        public readonly void Clear() => _registered?.Clear();

        public readonly void Fire(Action<T, KRTTweenerBase> call, KRTTweenerBase tween)
        {
            if (_registered is not { Count: > 0 })
                return;
            List<T> calling = s_calling.Value!;
            // A callback may restart and end the tween, so firing can nest: each level appends its own range to the list.
            int first = calling.Count;
            calling.AddRange(_registered);
            int end = calling.Count;
            try
            {
                for (int i = first; i < end; i++)
                    call(calling[i], tween);
            }
            finally
            {
                calling.RemoveRange(first, calling.Count - first);
            }
        }
    }
}
