namespace KRT.Common;

/// <summary>
/// The listeners of one event. Each is registered once, may unsubscribe while the event fires, and is dropped when its target is destroyed.
/// Subscribe an instance method or a lambda: a static method has no target and is never called.
/// </summary>
public abstract class KRTEventBase<T> where T : Delegate
{
    private HashSet<T?>? registeredDelegates;
    private List<T?>? delegatesToCall;

    /// <summary>Whether subscribing the same listener again writes a warning.</summary>
    public bool logMultipleSubscribes = true;

    public void Subscribe(T? listener)
    {
        registeredDelegates ??= [];
        if (!registeredDelegates.Add(listener) && logMultipleSubscribes)
            Log.Warning("Unable to register event as listener was already added");
    }

    public void Unsubscribe(T? listener) => registeredDelegates?.Remove(listener);

    public void ClearAll() => registeredDelegates?.Clear();

    /// <summary>
    /// Takes a snapshot of the listeners, or returns false if there are none. The caller owns the list until <see cref="Done"/>, so a
    /// listener may trigger the event again.
    /// </summary>
    protected bool PrepareForCall(out List<T?> calls)
    {
        if (registeredDelegates is not { Count: > 0 })
        {
            calls = null!;
            return false;
        }
        calls = delegatesToCall ?? [];
        delegatesToCall = null;
        calls.AddRange(registeredDelegates);
        return true;
    }

    /// <summary>Whether this listener of the snapshot is still subscribed and its target alive.</summary>
    protected bool CanCall(List<T?> calls, int index)
    {
        if (calls[index] is not { } listener)
        {
            Log.Warning($"Invoking event with a null delegate [{index}]");
            return false;
        }
        if (listener.Target.Live() is not null)
            return registeredDelegates!.Contains(listener);
        if (registeredDelegates!.Remove(listener))
            Log.Warning("Invoking event with a null target; its owner should have unsubscribed when it was destroyed");
        return false;
    }

    protected void Done(List<T?> calls)
    {
        calls.Clear();
        delegatesToCall = calls;
    }
}
