using KRT.Animations;
using KRT.Common;
using KRT.Localization;
using KRT.Timer;
using VMC;
using VMC.Leagues;

namespace Wendrel.Tests;

/// <summary>A game that offers the leagues.</summary>
internal sealed class LeagueGame : VMCGameManager
{
    public static LeagueGame Current => (LeagueGame)instance;

    public LeagueTable Table { get; } = new();

    public LeagueSuspendedGame Suspended { get; } = new();

    public override KRTUserSettings baseSettings { get; } = new();

    /// <summary>The Klondike table is only there for the UI manager: nobody starts or steps it.</summary>
    public override KRTGameLogic? gameLogicBase => null;

    /// <param name="options">As on the command line.</param>
    /// <param name="withScreens">Whether the screens of the leagues are loaded.</param>
    /// <param name="earlier">An ended run on the same machine.</param>
    public static EngineTest Start(string options, bool withScreens, EngineTest? earlier = null) => EngineTest.Start(
        () =>
        {
            KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
            LocalizeText.UseInScreens();
            ScreenSetup.Register();
            SceneObject scene = IdleManagers.CreateFrameworkScene();
            scene.Add<KRTTweenManager>();
            scene.Add<WendrelAudioManager>();
            scene.Add<WendrelGoalsManager>();
            if (withScreens)
                scene.Add<LeagueScreens>();
            IdleManagers.AddForGameManager();
            scene.Add<VMCLeaguesManager>(static leagues => leagues.leaguesConfiguration = WendrelLeagues.Load());
            scene.Add<LeagueGame>(static game => game.locStringConfiguration = WendrelLeagues.LoadTexts());
        },
        options, earlier);

    public override T? GetGameLogic<T>() where T : class => Table as T;

    public override void PauseGameplayTimer() { }

    public override void OnAndroidBackButtonPressed() => VMCUIManager.VMCInstance?.OnAndroidBackButtonPressed();

    public void Save() => SaveNow();

    protected override void AttachRequiredSubManagers()
    {
        VMCLeaguesManager.instance.InitSuspendedGame(Suspended);
        foreach (object? manager in
            (object?[])[KRTTimerManager.instance, KRTTweenManager.instance, VMCUIManager.VMCInstance, VMCLeaguesManager.instance, Table])
            AddSubManager(manager);
    }
}
