using KRT.Localization;

namespace Wendrel;

/// <summary>
/// Registers with the engine the types and text keys that screen files may name. Runs before the first screen is created.
/// </summary>
public static class ScreenSetup
{
    public static void Register()
    {
        Screens.Use(typeof(ScreenSetup).Assembly);
        LocalizeText.UseInScreens();
    }
}
