namespace KRT.Common;

/// <summary>General helpers, in one partial file per topic.</summary>
public static partial class KRTUtil
{
    private const string EU_COUNTRIES =
        "AT,BE,BG,HR,CY,CZ,DK,EE,FI,FR,DE,GR,HU,IE,IT,LV,LT,LU,MT,NL,PL,PT,RO,SK,SI,ES,SE,GB,IC,GF,PF,GP,MF,MQ,RE,YT,NC,WF,PM,BL,FO,"
        + "GL,AX,BQ,AW,SX,CW,IM,JE,GG,AI,BM,IO,VG,KY,FK,GI,MS,PN,SH,GS,TC,IS,LI,NO,AC,TA,SJ,BV";

    private const float DEFAULT_DPI = 240;

    /// <summary>The program's version, "0.0.0" when it has none.</summary>
    public static string versionFull =>
        Engine.Host.Options.Version is { Length: > 0 } version && version != "0" ? version : "0.0.0";

    public static KRTRuntimePlatform GetCompiledPlatform() => KRTRuntimePlatform.Android;

    public static float GetScreenDPI() =>
        GetOverrideScreenDPI() is > 0 and float known ? known : Window.Density > 0 ? Window.Density : DEFAULT_DPI;

    /// <summary>The true DPI of device models that report a wrong one; -1 for all others.</summary>
    public static float GetOverrideScreenDPI() => GetEngineDeviceModel() switch
    {
        "iPhone12,1" => 326,
        "iPhone12,3" or "iPhone12,5" => 458,
        _ => -1,
    };

    public static float GetScreenVectorLengthInches(float x, float y) => new Vector2(x, y).Length() / GetScreenDPI();

    public static float GetScreenDiagonal() => GetScreenVectorLengthInches(Window.Width, Window.Height);

    /// <summary>The longer side divided by the shorter one.</summary>
    public static float GetScreenAspectRatio() => Math.Max(Window.Width, Window.Height) / (float)Math.Min(Window.Width, Window.Height);

    public static bool IsDeviceTablet() => Window.IsTablet;

    /// <summary>The whole window, in pixels.</summary>
    public static Rect GetSafeAreaRect() => new(0, 0, Window.Width, Window.Height);

    public static bool DeviceHasSafeArea() => false;

    /// <summary>Keeps a full-screen element within the safe area: on a desktop it fills its parent.</summary>
    public static void UpdateFullscreenRectTransformToSafeAreaSize(RectTransform rectTransform)
    {
        rectTransform.LowOffset = Vector2.Zero;
        rectTransform.HighOffset = Vector2.Zero;
    }

    public static string GetEngineDeviceModel() => device.Model;

    public static string GetDeviceModel() => GetAndroidDeviceModel();

    public static string GetCPUArchitecture() => Engine.Host.Platform.Processor;

    /// <summary>In megabytes.</summary>
    public static int GetDeviceRAMSize() => Engine.Host.Platform.Memory;

    public static string GetGraphicsDeviceType() => "OpenGL";

    public static string GetDeviceOSVersion() => GetAndroidOSVersionString();

    /// <summary>Always false: the game has no online features.</summary>
    public static bool IsInternetAvailable() => false;

    /// <summary>Whether the user's region is one where EU consent rules apply; the default if the region is unknown.</summary>
    public static bool IsCountryInEU(bool useLocaleOnly, bool defaultResult)
    {
        string country = GetCountryCode(useLocaleOnly).Split('-')[0].ToUpperInvariant();
        return country.Length == 0 ? defaultResult : EU_COUNTRIES.Contains(country, StringComparison.Ordinal);
    }

    /// <summary>The folder of all the game's files, as <c>Files</c> takes it: paths are relative to the data folder.</summary>
    public static string GetPersistentDataPath() => GetAndroidFilesDir();
}
