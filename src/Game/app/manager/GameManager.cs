using KRT.Common;
using KRT.Localization;

namespace Wendrel;

/// <summary>
/// This game's game manager: its settings, its flags, and the order in which the managers are started, updated, loaded and saved.
/// </summary>
public sealed partial class GameManager : KRTGameManagerBase
{
    /// <summary>The running game manager, or null.</summary>
    public static GameManager AsGM => (instance as GameManager)!;

    public WendrelUserSettings gameSettings { get; internal set; } = null!;

    /// <summary>Makes multiplayer matches last only seconds, for testing what follows them.</summary>
    public bool debugShortMultiplayerGames { get; set; }

    public override KRTUserSettings baseSettings => gameSettings;

    protected override void OnCreate()
    {
        base.OnCreate();
        tapMovePrompt = new KRTTapMovePrompt();
        appRater.messageBoxConfig.mainText = Text(LocKey.Game.RATE_PROMPT_MESSAGE);
    }

    protected override void OnStart()
    {
        base.OnStart();
        GameScene.CheckManagers();
    }

    public override string GetAppTitle() => Text(LocKey.Game.APPTITLE);

    public override bool DoesAppSupportAndroidFullscreenSetting() => true;
}
