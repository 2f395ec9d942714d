using KRT.Common;
using KRT.Localization;

namespace Wendrel;

/// <summary>The game manager of this game: its settings, its flags, and the orders in which everything is brought up, stepped, read and saved.</summary>
public sealed partial class GameManager : KRTGameManagerBase
{
    /// <summary>The running game manager, or null.</summary>
    public static GameManager? AsGM => instance as GameManager;

    public WendrelUserSettings gameSettings { get; } = new();

    public override KRTUserSettings baseSettings => gameSettings;

    protected override void OnCreate()
    {
        base.OnCreate();
        tapMovePrompt = new KRTTapMovePrompt();
        appRater.messageBoxConfig.mainText = Text(LocKey.Game.RATE_PROMPT_MESSAGE);
    }

    public override bool DoesAppSupportAndroidFullscreenSetting() => true;
}
