namespace KRT.Common;

/// <summary>
/// Listeners of one event: each is kept once, may leave while the event runs, and is dropped when its owner is gone.
/// Subscribe with a method of an object or a lambda; a static method has no owner and is never called.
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
    /// Takes a snapshot of the listeners, or answers false when there are none. The list is this call's own until
    /// <see cref="Done"/>, so that the event may be triggered again by one of its listeners.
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

    /// <summary>Whether this listener of the snapshot is still to be called.</summary>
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
