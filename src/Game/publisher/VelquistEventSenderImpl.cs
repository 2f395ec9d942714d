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
                    VelquistSdk.VelquistSdkState user = FixEmptyObjects(VelquistSdk.VelquistSdkState.Parse(next.eventMsg));
                    UpdateCrashReporterConfig(user);
                    state.Receiver?.OnUserStateChange(user);
                    break;
                default:
                    throw new NotSupportedException($"There is no event '{next.eventId}'.");
            }
        }
    }

    /// <summary>A profile without an id is no profile.</summary>
    public static VelquistSdk.VelquistSdkState FixEmptyObjects(VelquistSdk.VelquistSdkState state) => new(
        state.currentProfile is { gamerProfileId.Length: > 0 } current ? current : null,
        state.previousProfile is { gamerProfileId.Length: > 0 } previous ? previous : null);

    /// <summary>Signing in or out changes whose crash reports they are; a switch between profiles does not.</summary>
    public static void UpdateCrashReporterConfig(VelquistSdk.VelquistSdkState state)
    {
        if (WasLoggedIn(state) || WasLoggedOut(state))
            SdkProvider.GetSdk().UpdateCrashReporterConfig();
    }

    public static bool WasLoggedIn(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: not null, previousProfile: null };

    public static bool WasLoggedOut(VelquistSdk.VelquistSdkState? state) => state is { currentProfile: null, previousProfile: not null };
}
