using KRT.Ads;
using KRT.Animations;
using KRT.Common;
using KRT.Goals;
using KRT.Networking;
using KRT.Timer;
using KRT.UI;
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
        KlondikeTable.Create(root);
        // The game manager comes last, so that everything it uses already exists.
        Camera camera = new SceneObject("Camera", root).Add<Camera>(static c => c.Clear = Color.Black);
        new SceneObject("GameManager", managers).Add<GameManager>(manager =>
        {
            manager.gameCamera = camera;
            manager.emailCustomerServiceManager = Add<EmailCustomerServiceProvider>(managers);
            manager.cardLoader = new KRTCardLoader();
            manager.themeEventSpecifications = ReadSeasons();
        });
        return root;
    }

    private static KRTThemeEventSpecifications ReadSeasons() =>
        KRTThemeEventSpecifications.Parse(Content.Load<string>("looks/seasons")!);

    private static T Add<T>(SceneObject managers) where T : Component, new() =>
        new SceneObject(typeof(T).Name, managers).Add<T>();
}
