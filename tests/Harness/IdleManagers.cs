using KRT.Ads;
using KRT.Common;
using KRT.Timer;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>For a test of one class outside the game scene: the managers that it reports to. Nobody starts or steps them.</summary>
internal static class IdleManagers
{
    public static T Add<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();

    public static void AddAnalytics() => Add<KRTAnalyticsManager>();

    public static void AddTable() =>
        KlondikeTable.Create(parent: null, new WendrelUserSettings(), new TablePresenter(), static _ => new FeatureHooks());

    /// <summary>A scene with the managers that the framework's game manager needs to start.</summary>
    public static SceneObject CreateFrameworkScene()
    {
        var scene = new SceneObject("Game");
        scene.Add<KRTStorageManager>();
        scene.Add<KRTTimerManager>();
        scene.Add<KRTAnalyticsManager>();
        scene.Add<KRTAdManager>();
        scene.Add<KRTServerTimeManager>();
        scene.Add<KRTNotificationManager>();
        return scene;
    }

    /// <summary>What the framework's game manager tells of a pause, a resume or a resize.</summary>
    public static void AddForGameManager()
    {
        AddTable();
        if (KRTUIManager.instance is null)
            Add<WendrelUIManager>();
        Add<WendrelDailyChallengesManager>();
    }

    /// <summary>What a goals manager tells of new and achieved goals.</summary>
    public static void AddForGoals()
    {
        AddAnalytics();
        Add<WendrelUIManager>();
        Add<WendrelProgressionManager>().SetProgressionProfile(new KRTPlayerProfile());
    }
}
