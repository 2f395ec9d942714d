using System.Globalization;
using System.Text;
using KRT.Extensions;

namespace KRT.Common;

// Queries and commands for the operating system, all forwarded to the KRTDevice.
public static partial class KRTUtil
{
    public enum StatusBarStyle
    {
        Default = 0,
        Light = 1,
    }

    public enum StatusBarAnimation
    {
        None = 0,
        Fade = 1,
        Slide = 2,
    }

    private static readonly Static<KRTDevice> s_device = new(static () => new KRTDevice());

    /// <summary>The current device. To use another, set it before the game starts.</summary>
    public static KRTDevice device { get => s_device.Value!; set => s_device.Value = value; }

    /// <summary>The system's two-letter region code, or an empty string.</summary>
    public static string GetCountryCode(bool useLocaleOnly) => device.GetCountryCode(useLocaleOnly);

    public static string GetAndroidID() => device.ID;

    public static string GetAndroidDeviceType() => $"{device.Brand} {device.Model}";

    public static string GetAndroidDeviceModel() => device.Model;

    public static string GetAndroidSDKVersion() => device.SDKVersion;

    public static int GetAndroidSDKVersionInt() => device.SDKVersion.ToInt32(0);

    public static string GetAndroidOSVersionString() => device.OSVersion;

    public static string GetAndroidFilesDir() => device.FilesDir;

    public static string GetAndroidWindowInsets() => device.WindowInsets;

    public static string GetUserAgentString() => device.UserAgent;

    public static bool IsAndroidSoftNavigationBar() => device.HasSoftNavigationBar;

    public static bool IsAndroidGoDevice() => device.IsGoDevice;

    public static bool IsRunningOnChromeOS() => device.IsChromeOS;

    /// <summary>Whether the system ends the game as soon as another program, such as a photo picker, covers it.</summary>
    public static bool IsDontKeepActivitiesEnabled() => device.EndsHiddenPrograms;

    public static bool IsLimitAdTrackingEnabled() => device.IsAdTrackingLimited;

    public static bool HasAndroidPermission(string permission) => device.HasPermission(permission);

    public static bool ShouldAskForAndroidPermission(string permission) => device.ShouldAskForPermission(permission);

    public static void OpenAppSettingsPage() => device.OpenSettings(KRTDeviceSettings.Program);

    /// <summary>Also opens the app's settings page, for systems without a notifications page.</summary>
    public static void OpenAppNotificationsPage()
    {
        device.OpenSettings(KRTDeviceSettings.Notifications);
        OpenAppSettingsPage();
    }

    public static void OpenAndroidDeveloperOptionsScreen() => device.OpenSettings(KRTDeviceSettings.Developer);

    /// <summary>Minimises the program, as the back key does at the table.</summary>
    public static void AndroidMoveTaskToBack() => device.MoveToBack();

    public static void AndroidCreateProcessKiller(int seconds, bool enableLogging) => device.EndWhenHidden(seconds, enableLogging);

    /// <summary>A number that grows with every version: 1.2.3 gives 10203.</summary>
    public static int AndroidGetVersionCode()
    {
        int code = 0;
        string[] parts = versionFull.Split('.');
        for (int i = 0; i < 3; i++)
            code = code * 100 + parts.GetIndexOrDefault(i).ToInt32(0);
        return code;
    }

    public static bool ApplicationInstalled(string packageIdentifier) => device.IsInstalled(packageIdentifier);

    public static bool IsAppInstalled(string packageIdentifier, string? urlScheme = null) => ApplicationInstalled(packageIdentifier);

    public static bool LaunchAndroidAppFromBundleId(string packageIdentifier) => device.Launch(packageIdentifier);

    /// <summary>The URL format of a store page, with the app's identifier as {0}.</summary>
    public static string GetAppStoreLaunchUrlFormatString() => "market://details?id={0}";

    public static void OpenStoreProductPage(int productNumber, string? parameters) { }

    public static void ToggleStatusBar(bool show, StatusBarStyle style, StatusBarAnimation animation) { }

    /// <summary>An earlier program's shared preferences with this name, or null if there are none.</summary>
    public static IReadOnlyDictionary<string, object>? GetAndroidSharedPreferences(string name) => device.GetSharedPreferences(name);

    /// <summary>Reads a string that may contain any characters; null if it cannot be decoded.</summary>
    public static string? GetAndroidSharedPreferencesStringSanitized(string name, string key, string? defaultValue) =>
        device.GetSharedPreferencesStringSanitized(name, key) is { } text ? DecodeStringFromAndroidJava(text) : defaultValue;

    public static void ClearAndroidSharedPreferences(string name) => device.ClearSharedPreferences(name);

    public static void ClearAndroidDefaultSharedPreferences() => device.ClearSharedPreferences(null);

    public static void SetAndroidDefaultSharedPreferencesString(string key, string value) => device.SetDefaultSharedPreference(key, value);

    /// <summary>The rows that a query finds in an earlier program's database; null when there are none.</summary>
    public static List<int[]>? GetAndroidDatabaseQueryData(string databaseName, string query, int expectedColumnCount) =>
        device.QueryDatabase(databaseName, query) is { Length: > 0 } answer
            ? ParseListOfIntArraysFromString(answer, expectedColumnCount, ' ') : null;

    public static void DeleteAndroidDatabase(string databaseName) => device.DeleteDatabase(databaseName);

    /// <summary>
    /// Splits numbers into rows of equal length; empty if they do not divide evenly. A token that is not a number becomes 0.
    /// </summary>
    public static List<int[]> ParseListOfIntArraysFromString(string text, int rowLength, char delimiter)
    {
        int[] all = [.. text.Split(delimiter, StringSplitOptions.RemoveEmptyEntries).Select(static piece => piece.ToInt32(0))];
        return rowLength < 1 || all.Length % rowLength != 0 ? [] : [.. all.Chunk(rowLength)];
    }

    /// <summary>Encodes as Base64, so that every character is preserved. Null logs an error and gives null.</summary>
    public static string? EncodeStringForAndroidJava(string? text) =>
        Recode(text, "encode", static text => Convert.ToBase64String(Encoding.UTF8.GetBytes(text!)));

    /// <summary>Decodes Base64. Invalid input logs an error and gives null.</summary>
    public static string? DecodeStringFromAndroidJava(string? text) =>
        Recode(text, "decode", static text => Encoding.UTF8.GetString(Convert.FromBase64String(text!)));

    private static string? Recode(string? text, string what, Func<string?, string> recode)
    {
        try
        {
            return recode(text);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            KRTLogger.LogError(string.Create(CultureInfo.InvariantCulture, $"Exception while attempting to {what} string: {text}\n{e}"));
            return null;
        }
    }
}
