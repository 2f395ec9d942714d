namespace KRT.Common;

/// <summary>
/// The device services that the game needs besides window and files, implemented for a desktop. <see cref="KRTUtil"/> goes through this
/// class only, so another platform needs just one subclass.
/// </summary>
public class KRTDevice
{
    /// <summary>High enough for every feature that checks it.</summary>
    public virtual string SDKVersion => "34";

    public virtual string OSVersion => Engine.Host.Platform.SystemName;

    public virtual string Model => "Desktop";

    public virtual string Brand => "PC";

    /// <summary>Empty: the game does not identify the device.</summary>
    public virtual string ID => "";

    /// <summary>The folder that the system assigns for the program's files; empty means the data folder.</summary>
    public virtual string FilesDir => "";

    public virtual string UserAgent => "";

    public virtual string WindowInsets => "";

    public virtual bool IsGoDevice => false;

    public virtual bool IsChromeOS => false;

    public virtual bool HasSoftNavigationBar => false;

    /// <summary>Whether the system ends a program as soon as it goes to the background.</summary>
    public virtual bool EndsHiddenPrograms => false;

    public virtual bool IsAdTrackingLimited => true;

    /// <summary>The system's two-letter region code, or an empty string.</summary>
    public virtual string GetCountryCode(bool useLocaleOnly) => Engine.Host.Platform.Region;

    /// <summary>A desktop program needs no permissions.</summary>
    public virtual bool HasPermission(string permission) => true;

    public virtual bool ShouldAskForPermission(string permission) => false;

    public virtual void OpenSettings(KRTDeviceSettings page) { }

    public virtual void MoveToBack() => Window.Minimise();

    /// <summary>
    /// Asks the system to end the program after this long in the background. Does nothing here: a minimised game must keep running.
    /// </summary>
    public virtual void EndWhenHidden(int seconds, bool enableLogging) { }

    /// <summary>Other programs are never looked up.</summary>
    public virtual bool IsInstalled(string packageIdentifier) => false;

    public virtual bool Launch(string packageIdentifier) => false;

    /// <summary>An earlier program's shared preferences with this name, or null if there are none.</summary>
    public virtual IReadOnlyDictionary<string, object>? GetSharedPreferences(string name) => null;

    /// <summary>One shared preference, in Base64 so that it can hold any character; null if it is missing.</summary>
    public virtual string? GetSharedPreferencesStringSanitized(string name, string key) => null;

    /// <summary>A null name means the program's default preferences.</summary>
    public virtual void ClearSharedPreferences(string? name) { }

    public virtual void SetDefaultSharedPreference(string key, string value) { }

    /// <summary>Queries an earlier program's database and returns the numbers found, separated by spaces.</summary>
    public virtual string? QueryDatabase(string name, string query) => null;

    public virtual void DeleteDatabase(string name) { }

    /// <summary>The ad params that the system delivers. <paramref name="onReady"/> may be called on any thread.</summary>
    public virtual IReadOnlyDictionary<string, object> GetAdParams(string fileName, Action onReady)
    {
        onReady();
        return new Dictionary<string, object>();
    }
}
