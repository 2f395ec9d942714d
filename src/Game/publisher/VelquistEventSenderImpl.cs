namespace Velquist;

/// <summary>Queues events from any thread until the next frame.</summary>
public static class VelquistEventSenderImpl
{
    private sealed class State
    {
        public readonly Queue<Event.VelquistEvent> Queue = new();
        public Event.VelquistEventReceiver? Receiver;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    public static void RegisterEventReceiver(Event.VelquistEventReceiver receiver) => s_state.Value!.Receiver = receiver;

    /// <summary>Queues an event message, and throws if it cannot be parsed. Can be called from any thread.</summary>
    public static void AddVelquistEvent(string text)
    {
        var message = Event.VelquistEvent.Parse(text);
        SdkProvider.RunOnMainThread(() => s_state.Value!.Queue.Enqueue(message));
    }

    /// <summary>
    /// Delivers the queued events in order. An exception ends the pass; the remaining events are delivered in the next frame.
    /// </summary>
    public static void DispatchEventsToGameApp()
    {
        State state = s_state.Value!;
        while (state.Queue.TryDequeue(out Event.VelquistEvent? next))
        {
            VqLog.Log("VelquistEventSenderImpl " + next.eventId);
            switch (next.eventId)
            {
                case Event.ON_VELQUIST_UI_HIDDEN:
                    state.Receiver?.OnVelquistUIHidden();
                    break;
                case Event.ON_VELQUIST_UI_VISIBLE:
                    state.Receiver?.OnVelquistUIVisible();
                    break;
                case Event.ON_USER_STATE_CHANGE:
                    VelquistSdk.VelquistSdkState user = FixEmptyObjects(VelquistSdk.VelquistSdkState.Parse(next.eventMsg));
                    UpdateCrashReporterConfig(user);
                    state.Receiver?.OnUserStateChange(user);
                    break;
                default:
                    throw new NotSupportedException($"There is no event '{next.eventId}'.");
            }
        }
    }

    /// <summary>Replaces profiles that have no id with null.</summary>
    public static VelquistSdk.VelquistSdkState FixEmptyObjects(VelquistSdk.VelquistSdkState state) => new(
        state.currentProfile is { gamerProfileId.Length: > 0 } current ? current : null,
        state.previousProfile is { gamerProfileId.Length: > 0 } previous ? previous : null);

    /// <summary>Updates the crash reporter's user after a sign-in or sign-out, but not after a profile switch.</summary>
    public static void UpdateCrashReporterConfig(VelquistSdk.VelquistSdkState state)
    {
        if (WasLoggedIn(state) || WasLoggedOut(state))
            SdkProvider.GetSdk().UpdateCrashReporterConfig();
    }

    public static bool WasLoggedIn(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: not null, previousProfile: null };

    public static bool WasLoggedOut(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: null, previousProfile: not null };
}
