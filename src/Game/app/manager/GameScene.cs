using KRT.Ads;
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Goals;
using KRT.Networking;
using KRT.SpecialEvents;
using KRT.Timer;
using KRT.UI;
using KRT.WinningDeals;
using Wendrel.CustomerService;

namespace Wendrel;

/// <summary>The game scene: creates the managers, the table and the camera, which live from the loading screen until exit.</summary>
public static class GameScene
{
    private static readonly string[] s_screensOfTable =
        ["toolbar", "header", "play-menu", "loading-indicator", "progression-bar", "hint-banner"];

    /// <summary>Preloads, while the first splash screen is static, what would otherwise stall the loading screen.</summary>
    public static void Prepare()
    {
        KlondikeTable.Prepare();
        Font.Regular.Prepare();
        Font.Medium.Prepare();
        foreach (string name in s_screensOfTable)
            Screens.CompileAhead("screens/" + name);
        // The first parse of each JSON or XML type is many times slower than later ones.
        ReadSeasons();
        WendrelSpecialEventsContent.Load();
        WendrelProgressionLevelData.Load();
        KRTGoalReader.Read<WendrelGoal>("goals/first");
    }

    public static SceneObject Create()
    {
        var root = new SceneObject("Game");
        var managers = new SceneObject("Managers", root);
        Add<KRTThreadManager>(managers);
        Add<KRTStorageManager>(managers);
        Add<KRTTimerManager>(managers);
        Add<KRTTweenManager>(managers);
        Add<WendrelAnalytics>(managers);
        Add<WendrelABTestManager>(managers);
        Add<KRTAdManager>(managers);
        Add<KRTServerTimeManager>(managers);
        Add<KRTNetworkingManager>(managers);
        Add<WendrelAudioManager>(managers);
        Add<WendrelUIManager>(managers);
        WendrelPlayMenuTabs.Configure(Add<KRTPlayMenuHeaderManager>(managers));
        Add<WendrelInputManager>(managers);
        Add<KRTLocalLeaderboardsManager>(managers);
        Add<WendrelMultiplayerManager>(managers);
        Add<WendrelSpecialEventsManager>(managers);
        Add<WendrelPlayableWinningDealsManager>(managers);
        Add<KRTPlayerIDManager>(managers);
        Add<WendrelProgressionManager>(managers);
        Add<WendrelNotificationManager>(managers);
        Add<WendrelDailyChallengesManager>(managers);
        Add<KRTDynamicContentManager>(managers);
        Add<WendrelGoalsManager>(managers);
        var settings = new WendrelUserSettings();
        KlondikeTable.Create(root, settings, new WendrelTablePresenter(), static logic => new GameFeatureHooks(logic));
        // The game manager comes last, so that everything it uses already exists.
        Camera camera = new SceneObject("Camera", root).Add<Camera>(static c => c.Clear = Color.Black);
        new SceneObject("GameManager", managers).Add<GameManager>(manager =>
        {
            manager.gameSettings = settings;
            manager.gameCamera = camera;
            manager.emailCustomerServiceManager = Add<EmailCustomerServiceProvider>(managers);
            manager.cardLoader = new KRTCardLoader();
            manager.themeEventSpecifications = ReadSeasons();
        });
        return root;
    }

    /// <summary>
    /// Logs an error for each required manager that is missing; all other code uses these without a null test. The manager of
    /// downloads is not among them: it unregisters itself when its folder cannot be used.
    /// </summary>
    public static void CheckManagers()
    {
        Check(KRTAudioManager.instance, "Audio Manager");
        Check(GameLogic.gameInstance, "GameLogic");
        Check(KRTTweenManager.instance, "TweenManager");
        Check(KRTTouchInputManager.instance, "InputManager");
        Check(KRTUIManager.instance, "UIManager");
        Check(KRTThreadManager.instance);
        Check(KRTStorageManager.instance);
        Check(KRTTimerManager.instance);
        Check(KRTAnalyticsManager.instance);
        Check(KRTABTestManager.instance);
        Check(KRTAdManager.instance);
        Check(KRTServerTimeManager.instance);
        Check(KRTNetworkingManager.instance);
        Check(KRTPlayMenuHeaderManager.instance);
        Check(KRTLocalLeaderboardsManager.instance);
        Check(KRTMultiplayerManager.instance);
        Check(KRTSpecialEventsManager.instance);
        Check(KRTPlayableWinningDealsManager.instance);
        Check(KRTPlayerIDManager.instance);
        Check(KRTProgressionManager.instance);
        Check(KRTNotificationManager.instance);
        Check(KRTDailyChallengesManager.instance);
        Check(KRTGoalsManager.instance);
    }

    private static void Check<T>(T? manager, string? name = null) where T : Component
    {
        if (manager.Live() is null)
            KRTLogger.LogError($"CRITICAL ERROR - No {name ?? typeof(T).Name} on GameManager!");
    }

    private static KRTThemeEventSpecifications ReadSeasons() =>
        KRTThemeEventSpecifications.Parse(Content.Load<string>("looks/seasons")!);

    private static T Add<T>(SceneObject managers) where T : Component, new() =>
        new SceneObject(typeof(T).Name, managers).Add<T>();
}
