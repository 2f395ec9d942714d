using KRT.Ads;
using KRT.Animations;
using KRT.Common;
using KRT.Goals;
using KRT.Networking;
using KRT.Timer;
using KRT.UI;
using Wendrel.CustomerService;

namespace Wendrel;

/// <summary>Everything that lives from the loading screen to the end of the program, in one place.</summary>
public static class GameScene
{
    private static readonly string[] s_screensOfTable =
        ["toolbar", "header", "play-menu", "loading-indicator", "progression-bar", "hint-banner"];

    /// <summary>Uses the time in which the first splash stands still for what would hold up the loading screen.</summary>
    public static void Prepare()
    {
        KlondikeTable.Prepare();
        foreach (string name in s_screensOfTable)
            Screens.CompileAhead("screens/" + name);
        // The first reading of each kind of JSON or XML takes many times as long as the next.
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
        // Last: everything it reaches for exists by then.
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
