using KRT.Localization;

namespace Wendrel;

/// <summary>Tells the engine what the game's screen files may name. Runs before the first screen is made.</summary>
public static class ScreenSetup
{
    public static void Register()
    {
        Screens.Use(typeof(ScreenSetup).Assembly);
        LocalizeText.UseInScreens();
    }
}
