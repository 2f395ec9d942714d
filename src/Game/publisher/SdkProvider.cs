namespace Velquist;

/// <summary>Creates the single SDK implementation, and every frame delivers the responses and events that have arrived.</summary>
public sealed class SdkProvider : Component
{
    private static readonly Lock initializationLock = new();
    private static readonly Static<SdkApi> s_sdkImpl = new();
    private static readonly Static<Thread> s_mainThread = new();
    private static readonly Static<Registration> s_registration = new();

    private sealed record Registration(VelquistServices Services, VelquistCrashReporter CrashReporter);

    /// <summary>Whether the implementation exists. Reading this never creates it.</summary>
    public static bool IsInitialized => s_sdkImpl.Value is not null;

    /// <summary>
    /// Call before the SDK's first use. Without registered services, as in this game, the offline implementation is used.
    /// </summary>
    public static void RegisterServices(VelquistServices services, VelquistCrashReporter crashReporter)
    {
        lock (initializationLock)
        {
            if (IsInitialized)
                throw new InvalidOperationException("The implementation has been chosen already.");
            s_registration.Value = new Registration(services, crashReporter);
        }
    }

    public static SdkApi GetSdk()
    {
        if (!IsInitialized)
            InitializeSdkImpl();
        return s_sdkImpl.Value!;
    }

    public static void InitializeSdkImpl()
    {
        lock (initializationLock)
        {
            if (IsInitialized)
                return;
            s_sdkImpl.Value = s_registration.Value is { } registered
                ? new VelquistSdkAndroidImpl(registered.Services, registered.CrashReporter)
                : new VelquistSdkDummyImpl();
            s_sdkImpl.Value.SetupCrashReporter();
        }
    }

    /// <summary>The thread on which the provider was created.</summary>
    public static Thread? GetMainThread() => s_mainThread.Value;

    /// <summary>Receives an event that was sent to this object by name.</summary>
    public static void OnVqEvent(string message)
    {
        VqLog.Log("SdkProvider OnVqEvent");
        VelquistEventSenderImpl.AddVelquistEvent(message);
    }

    /// <summary>Runs an action immediately on the main thread, or in the next frame when called from another thread.</summary>
    internal static void RunOnMainThread(Action action)
    {
        if (GetMainThread() == Thread.CurrentThread)
            action();
        else
            Engine.Post(action);
    }

    protected override void OnCreate()
    {
        s_mainThread.Value = Thread.CurrentThread;
        InitializeSdkImpl();
        VqLog.Log("SdkProvider " + Object.Name);
    }

    protected override void OnFrame(float delta)
    {
        ResponseManager.DispatchResponseOnUiThread();
        VelquistEventSenderImpl.DispatchEventsToGameApp();
    }
}
