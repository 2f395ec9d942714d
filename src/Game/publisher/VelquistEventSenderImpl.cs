namespace Velquist;

/// <summary>Keeps events until the next frame, whatever thread they came on.</summary>
public static class VelquistEventSenderImpl
{
    private sealed class State
    {
        public readonly Queue<Event.VelquistEvent> Queue = new();
        public Event.VelquistEventReceiver? Receiver;
    }

    private static readonly Static<State> s_state = new(static () => new State());

    public static void RegisterEventReceiver(Event.VelquistEventReceiver receiver) => s_state.Value!.Receiver = receiver;

    /// <summary>Queues one event message; one that is no event fails here. Any thread may call it.</summary>
    public static void AddVelquistEvent(string text)
    {
        var message = Event.VelquistEvent.Parse(text);
        SdkProvider.RunOnMainThread(() => s_state.Value!.Queue.Enqueue(message));
    }

    /// <summary>Delivers what is queued, in order. An event that fails ends the pass; the rest comes in the next frame.</summary>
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
                    var user = VelquistSdk.VelquistSdkState.Parse(next.eventMsg);
                    if (WasLoggedIn(user) || WasLoggedOut(user))
                        SdkProvider.GetSdk().UpdateCrashReporterConfig();
                    state.Receiver?.OnUserStateChange(user);
                    break;
                default:
                    throw new NotSupportedException($"There is no event '{next.eventId}'.");
            }
        }
    }

    public static bool WasLoggedIn(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: not null, previousProfile: null };

    public static bool WasLoggedOut(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: null, previousProfile: not null };
}
