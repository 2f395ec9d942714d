namespace KRT.Common;

/// <summary>
/// What the game asks of the machine under it beyond window and files. Here stand the answers of a desktop; <see cref="KRTUtil"/>
/// asks nowhere else, so another kind of machine is one class that overrides what it knows better.
/// </summary>
public class KRTDevice
{
    /// <summary>High enough for every feature that asks for it.</summary>
    public virtual string SDKVersion => "34";

    public virtual string OSVersion => Engine.Surroundings.Platform.SystemName;

    public virtual string Model => "Desktop";

    public virtual string Brand => "PC";

    /// <summary>Nobody is told apart by the machine.</summary>
    public virtual string ID => "";

    /// <summary>A folder that the system gave the program for its files; nothing when it is the data folder.</summary>
    public virtual string FilesDir => "";

    public virtual string UserAgent => "";

    public virtual string WindowInsets => "";

    public virtual bool IsGoDevice => false;

    public virtual bool IsChromeOS => false;

    public virtual bool HasSoftNavigationBar => false;

    /// <summary>Whether the system ends a program as soon as another one covers it.</summary>
    public virtual bool EndsHiddenPrograms => false;

    public virtual bool IsAdTrackingLimited => true;

    /// <summary>The system's region in two letters, or nothing.</summary>
    public virtual string GetCountryCode(bool useLocaleOnly) => Engine.Surroundings.Platform.Region;

    /// <summary>A program of the desktop needs no leave.</summary>
    public virtual bool HasPermission(string permission) => true;

    public virtual bool ShouldAskForPermission(string permission) => false;

    public virtual void OpenSettings(KRTDeviceSettings page) { }

    public virtual void MoveToBack() => Window.Minimise();

    /// <summary>Asks the system to end the program when it has been hidden for so long. A minimised game must stay.</summary>
    public virtual void EndWhenHidden(int seconds, bool enableLogging) { }

    /// <summary>Other programs are never looked up.</summary>
    public virtual bool IsInstalled(string packageIdentifier) => false;

    public virtual bool Launch(string packageIdentifier) => false;

    /// <summary>What an earlier program kept under this name, by key; null when there is nothing.</summary>
    public virtual IReadOnlyDictionary<string, object>? GetSharedPreferences(string name) => null;

    /// <summary>One such text, encoded so that any character survives the way here; null when there is none.</summary>
    public virtual string? GetSharedPreferencesStringSanitized(string name, string key) => null;

    /// <summary>Without a name, the program's own.</summary>
    public virtual void ClearSharedPreferences(string? name) { }

    public virtual void SetDefaultSharedPreference(string key, string value) { }

    /// <summary>The numbers that a query finds in an earlier program's database, with blanks between them.</summary>
    public virtual string? QueryDatabase(string name, string query) => null;

    public virtual void DeleteDatabase(string name) { }

    /// <summary>Tunable values that the system delivers; says when they are there, on any thread.</summary>
    public virtual IReadOnlyDictionary<string, object> GetAdParams(string fileName, Action onReady)
    {
        onReady();
        return new Dictionary<string, object>();
    }
}
