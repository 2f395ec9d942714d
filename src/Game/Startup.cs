using KRT.Common;
using KRT.Loading;
using KRT.Localization;

namespace Wendrel;

/// <summary>The game's startup, shared by the desktop program and the tests.</summary>
public static class Startup
{
    private const string BootScreen = "screens/boot";

    /// <summary>Does the work of <see cref="Begin"/> that needs no window, while the window opens. It only saves time.</summary>
    public static void WarmUp()
    {
        KRTLoadingScreenController.PaintSplashAhead(Window.ExpectedSize);
        _ = KRTLocalization.englishStrings;
        ScreenSetup.Register();
        Screens.Prepare(BootScreen);
    }

    public static void Begin()
    {
        Installation.CheckContent(
            "art", "blocks", "cards/faces", "deals", "goals", "levels", "looks", "shows",
            "screens/boot.xml", "texts", "theme.xml");
        KRTLoadingScreenController.PaintSplashAhead(new Vector2(Window.Width, Window.Height));
        // The loading screen shows text, so the language is set first.
        KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
        ScreenSetup.Register();
        KRTUserSettings.ApplyStartLook();
        KRTLoadingScreenController.Show(Content.Load<Template>(BootScreen)!, static () => GameScene.Create());
        // Two frames: a callback runs before its frame is drawn, and nothing may delay the first frame.
        Engine.NextFrame(static () => Engine.NextFrame(GameScene.Prepare));
    }
}
