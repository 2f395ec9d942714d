using KRT.Loading;
using KRT.Localization;

namespace Wendrel;

/// <summary>Where the game begins, on a real desktop as in a test.</summary>
public static class Startup
{
    public static void Begin()
    {
        // The loading screen shows words, so the language comes first.
        KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
        LocalizeText.UseInScreens();
        ScreenSetup.Register();
        KRTLoadingScreenController.Show(Content.Load<Template>("screens/boot")!, static () => GameScene.Create());
        // After the first picture, which nothing may delay.
        Engine.NextFrame(KlondikeTable.PrepareCards);
    }
}
