/*
 * Fires listeners that take from zero to three arguments, with the same steps in each variant.
 * Trigger takes a snapshot with PrepareForCall, asks CanCall before each entry and hands the list
 * back with Done. Working on a snapshot lets listeners subscribe, unsubscribe or trigger the same
 * event again during the loop. A listener added while the event fires is first called by a later
 * Trigger.
 */
namespace KRT.Common;

/// <summary>
/// An event with listeners. An exception in a listener propagates from <see cref="Trigger"/> and skips the remaining listeners.
/// </summary>
public sealed class KRTEvent : KRTEventBase<Action>
{
    /// <summary>
    /// Returns the same instance, so += on a field or property assigns the event back to itself; a
    /// property therefore needs a setter.
    /// </summary>
    public static KRTEvent operator +(KRTEvent source, Action listener)
    {
        source.Subscribe(listener);
        return source;
    }

    public static KRTEvent operator -(KRTEvent source, Action listener)
    {
        source.Unsubscribe(listener);
        return source;
    }

    public void Trigger()
    {
        if (!PrepareForCall(out List<Action?> calls))
            return;
        try
        {
            for (int i = 0; i < calls.Count; i++)
            {
                // Asked just before each call, because an earlier listener may have unsubscribed
                // this one or destroyed its target.
                if (CanCall(calls, i))
                    calls[i]!();
            }
        }
        finally
        {
            Done(calls);
        }
    }
}

/// <inheritdoc cref="KRTEvent"/>
public class KRTEvent<T> : KRTEventBase<Action<T>>
{
    public static KRTEvent<T> operator +(KRTEvent<T> source, Action<T> listener)
    {
        source.Subscribe(listener);
        return source;
    }

    /// <summary>
    /// Matches by delegate equality: a method group can be written again, but a lambda has to be
    /// kept in a variable to be removed.
    /// </summary>
    public static KRTEvent<T> operator -(KRTEvent<T> source, Action<T> listener)
    {
        source.Unsubscribe(listener);
        return source;
    }

    public void Trigger(T value)
    {
        if (!PrepareForCall(out List<Action<T>?> calls))
            return;
        try
        {
            for (int i = 0; i < calls.Count; i++)
            {
                if (CanCall(calls, i))
                    calls[i]!(value);
            }
        }
        finally
        {
            // Runs even when a listener throws, so the list is emptied and can be reused by the
            // next Trigger.
            Done(calls);
        }
    }
}

/// <inheritdoc cref="KRTEvent"/>
public sealed class KRTEvent<T1, T2> : KRTEventBase<Action<T1, T2>>
{
    public static KRTEvent<T1, T2> operator +(KRTEvent<T1, T2> source, Action<T1, T2> listener)
    {
        source.Subscribe(listener);
        return source;
    }

    public static KRTEvent<T1, T2> operator -(KRTEvent<T1, T2> source, Action<T1, T2> listener)
    {
        source.Unsubscribe(listener);
        return source;
    }

    public void Trigger(T1 first, T2 second)
    {
        if (!PrepareForCall(out List<Action<T1, T2>?> calls))
            return;
        try
        {
            for (int i = 0; i < calls.Count; i++)
            {
                if (CanCall(calls, i))
                    calls[i]!(first, second);
            }
        }
        finally
        {
            Done(calls);
        }
    }
}

/// <inheritdoc cref="KRTEvent"/>
public sealed class KRTEvent<T1, T2, T3> : KRTEventBase<Action<T1, T2, T3>>
{
    public static KRTEvent<T1, T2, T3> operator +(KRTEvent<T1, T2, T3> source, Action<T1, T2, T3> listener)
    {
        source.Subscribe(listener);
        return source;
    }

    public static KRTEvent<T1, T2, T3> operator -(KRTEvent<T1, T2, T3> source, Action<T1, T2, T3> listener)
    {
        source.Unsubscribe(listener);
        return source;
    }

    public void Trigger(T1 first, T2 second, T3 third)
    {
        if (!PrepareForCall(out List<Action<T1, T2, T3>?> calls))
            return;
        try
        {
            // Count stays fixed during the loop, since a nested Trigger fills a list of its own.
            for (int i = 0; i < calls.Count; i++)
            {
                if (CanCall(calls, i))
                    calls[i]!(first, second, third);
            }
        }
        finally
        {
            Done(calls);
        }
    }
}
