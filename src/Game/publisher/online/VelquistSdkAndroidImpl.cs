using static Velquist.VelquistCloudSave;

namespace Velquist;

/// <summary>
/// The online SDK implementation: it forwards every operation to the publisher's services. Their failures reach the caller.
/// </summary>
public sealed class VelquistSdkAndroidImpl(VelquistServices services, VelquistCrashReporter crashReporter) : VelquistSdkImpl(crashReporter)
{
    private readonly Lazy<VelquistServices> _started = new(() => Start(services));
    private VelquistAndroidLeaderboard? _leaderboardsApi;
    private VelquistAndroidStats? _statsApi;

    protected override SdkApi.Leaderboards leaderboardsApi
    {
        get
        {
            lock (leaderboardsInitializationLock)
                return _leaderboardsApi ??= new VelquistAndroidLeaderboard(vqgSdkImpl);
        }
    }

    protected override SdkApi.Stats statsApi
    {
        get
        {
            lock (statInitializationLock)
                return _statsApi ??= new VelquistAndroidStats(vqgSdkImpl);
        }
    }

    /// <summary>The services, started at their first use.</summary>
    private VelquistServices vqgSdkImpl => _started.Value;

    public override SdkApi.CrashReporterConfig GetCrashReporterConfig()
    {
        VqLog.Log("GetCrashReporterConfig");
        return VelquistJavaConverter.ToCrashReporterConfig(vqgSdkImpl.GetCrashReporterConfig());
    }

    public override void ShowVelquistMenu(int location)
    {
        VqLog.Log("ShowVelquistMenu");
        vqgSdkImpl.ShowVelquistMenu(location);
    }

    public override void HideVelquistMenu()
    {
        VqLog.Log("HideVelquistMenu");
        vqgSdkImpl.HideVelquistMenu();
    }

    public override void ShowVelquistAccessButton()
    {
        VqLog.Log("ShowVelquistAccessButton");
        vqgSdkImpl.ShowVelquistAccessButton();
    }

    public override void HideVelquistAccessButton()
    {
        VqLog.Log("HideVelquistAccessButton");
        vqgSdkImpl.HideVelquistAccessButton();
    }

    public override void SetLocale(VelquistSdk.Locale locale)
    {
        VqLog.Log("SetLocale");
        vqgSdkImpl.SetLocale(locale.language, locale.country, locale.variant);
    }

    public override string GetNativeSdkVersion()
    {
        VqLog.Log("GetNativeSdkVersion");
        return vqgSdkImpl.GetVqgSdkVersion();
    }

    public override string GetEngineSdkVersion()
    {
        VqLog.Log("GetEngineSdkVersion");
        return vqgSdkImpl.GetEngineSdkVersion();
    }

    public override void OnPushToken(string pushDeviceToken)
    {
        VqLog.Log("OnPushToken");
        vqgSdkImpl.OnPushToken(pushDeviceToken);
    }

    public override void OnMessagingEvent(VelquistMessaging.MessagingEventType eventType, string jsonString)
    {
        VqLog.Log($"OnMessagingEvent {eventType} {(int)eventType}");
        vqgSdkImpl.OnMessagingEvent((int)eventType, jsonString);
    }

    public override void OnDeeplinkReceived(string deepLinkUrl, bool processedByGame)
    {
        VqLog.Log($"OnDeeplinkReceived {deepLinkUrl} {processedByGame}");
        vqgSdkImpl.OnDeeplinkReceived(deepLinkUrl, processedByGame);
    }

    public override void SendCLEvent(string clTypeName, string eventDataJson)
    {
        VqLog.Log("SendCLEvent");
        vqgSdkImpl.SendCLEvent(clTypeName, eventDataJson);
    }

    public override Task<GetSlotIdsResult> GetSlotIds()
    {
        VqLog.Log("GetSlotIds");
        var callback = new VelquistAndroidGetSlotIdsCallback();
        vqgSdkImpl.GetSlotIds(callback.onResult);
        return callback.future;
    }

    public override Task<SaveSlotResult> SaveSlot(string slotId, SlotInfo slotInfo)
    {
        VqLog.Log($"SaveSlot {slotId}, {VqLog.LengthOf(slotInfo.data)}");
        var callback = new VelquistAndroidSaveSlotCallback();
        vqgSdkImpl.SaveSlot(slotId, slotInfo.data is { } data ? Convert.ToBase64String(data) : null, callback.onResult);
        return callback.future;
    }

    public override Task<ReadSlotResult> ReadSlot(string slotId)
    {
        VqLog.Log($"ReadSlot {slotId}");
        var callback = new VelquistAndroidReadSlotCallback();
        vqgSdkImpl.ReadSlot(slotId, callback.onResult);
        return callback.future;
    }

    public override Task<DeleteSlotResult> DeleteSlot(string slotId)
    {
        VqLog.Log($"DeleteSlot {slotId}");
        var callback = new VelquistAndroidDeleteSlotCallback();
        vqgSdkImpl.DeleteSlot(slotId, callback.onResult);
        return callback.future;
    }

    public override Task<ResolveConflictResult> ResolveConflict(string slotId, CloudSaveResolution resolution)
    {
        VqLog.Log($"ResolveConflict {slotId} {resolution}");
        var callback = new VelquistAndroidResolveConflictCallback();
        vqgSdkImpl.ResolveConflict(slotId, (int)resolution, callback.onResult);
        return callback.future;
    }

    public override PlayerIdentity? GetCurrentPlayer()
    {
        VqLog.Log("GetCurrentPlayer");
        return vqgSdkImpl.GetCurrentPlayer() is { } player ? new PlayerIdentity(player.playerId ?? "", player.handle) : null;
    }

    public override Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds)
    {
        VqLog.Log("GetPlayerIdentities " + string.Join(", ", playerIds));
        var callback = new VelquistAndroidGetPlayerIdentitiesCallback();
        vqgSdkImpl.GetPlayerIdentities([.. playerIds], callback.onResult);
        return callback.future;
    }

    private static VelquistServices Start(VelquistServices services)
    {
        VqLog.Log("Calling init");
        services.Init();
        services.RegisterCallback(Engine.Callback<string>(VelquistAndroidCallback.onVqEvent));
        VqLog.Log("Called init");
        return services;
    }
}
