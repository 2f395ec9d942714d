namespace Velquist;

/// <summary>Creates the one implementation and, every frame, delivers the events that have arrived.</summary>
public sealed class SdkProvider : Component
{
    private static readonly Static<SdkApi> s_sdkImpl = new();

    /// <summary>Whether an implementation exists; asking never makes one.</summary>
    public static bool IsInitialized => s_sdkImpl.Value is not null;

    public static SdkApi GetSdk()
    {
        InitializeSdkImpl();
        return s_sdkImpl.Value!;
    }

    public static void InitializeSdkImpl()
    {
        if (IsInitialized)
            return;
        s_sdkImpl.Value = new VelquistSdkDummyImpl();
        s_sdkImpl.Value.SetupCrashReporter();
    }

    protected override void OnCreate() => InitializeSdkImpl();

    protected override void OnFrame(float delta) => VelquistEventSenderImpl.DispatchEventsToGameApp();
}
