using KRT.Common;
using KRT.Loading;
using KRT.Localization;

namespace Wendrel;

/// <summary>Where the game begins, on a real desktop as in a test.</summary>
public static class Startup
{
    private const string BootScreen = "screens/boot";

    /// <summary>What of <see cref="Begin"/> needs no window, and so can be done while that opens. It only saves time.</summary>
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
        // The loading screen shows words, so the language comes first.
        KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
        ScreenSetup.Register();
        KRTUserSettings.ApplyStartLook();
        KRTLoadingScreenController.Show(Content.Load<Template>(BootScreen)!, static () => GameScene.Create());
        // Nothing may delay the first picture, and what runs in its frame runs before it.
        Engine.NextFrame(static () => Engine.NextFrame(GameScene.Prepare));
    }
}
