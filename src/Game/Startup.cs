using KRT.Common;
using KRT.Loading;
using KRT.Localization;

namespace Wendrel;

/// <summary>Where the game begins, on a real desktop as in a test.</summary>
public static class Startup
{
    public static void Begin()
    {
        Installation.CheckContent(
            "art", "blocks", "cards/faces", "deals", "goals", "levels", "looks", "shows",
            "screens/boot.xml", "texts", "theme.xml");
        KRTLoadingScreenController.PaintSplashAhead();
        // The loading screen shows words, so the language comes first.
        KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
        LocalizeText.UseInScreens();
        ScreenSetup.Register();
        KRTUserSettings.ApplyStartLook();
        KRTLoadingScreenController.Show(Content.Load<Template>("screens/boot")!, static () => GameScene.Create());
        // Nothing may delay the first picture, and what runs in its frame runs before it.
        Engine.NextFrame(static () => Engine.NextFrame(GameScene.Prepare));
    }
}
