using KRT.Animations;

namespace KRT.Common;

/// <summary>
/// The game manager is the root of the running game. It starts the other managers, updates them each frame in a fixed order, saves, and
/// owns the settings and the frame rate. A game derives from it and defines those orders.
/// </summary>
public abstract partial class KRTGameManagerBase : Component
{
    public const KRTEnvType ENV = KRTEnvType.Prod;
    public const int DEFAULT_TARGET_FRAME_RATE = 60;

    private static readonly Static<KRTGameManagerBase> s_instance = new();

    /// <summary>The registered game manager; null until the game scene is created.</summary>
    public static KRTGameManagerBase instance => s_instance.Value!;

    public static bool DEBUG => ENV == KRTEnvType.Local;

    public static KRTSchemeType SCHEME => KRTSchemeType.Free;

    /// <summary>Whether the first update has succeeded.</summary>
    public bool isInitialized { get; private set; }

    public bool isPaused { get; private set; }

    /// <summary>Whether this is the first run after installation, and still its first day.</summary>
    public bool isFreshInstall { get; set; }

    /// <summary>Whether an older version has run on this machine.</summary>
    public bool isExistingUser { get; set; }

    public bool isMigratedNativeUser { get; set; }

    public DateTime freshInstallDateTime { get; set; }

    public DateTime currVersionInstallDateTime { get; set; }

    /// <summary>When the previous run started, or when its latest day began.</summary>
    public DateTime gameLastRanDateTime { get; set; }

    /// <summary>When this run started, or when its latest day began.</summary>
    public DateTime gameBootDateTime { get; set; }

    public DateTime migratedDate { get; set; }

    public string migratedVersion { get; set; } = "";

    public string oldestAppVersionRan { get; set; } = "";

    public string? lastAppVersionRan { get; set; }

    public int realDaysPlayedSinceLastUpdate { get; set; }

    public DateTime lastRealDayPlayed { get; set; }

    /// <summary>The camera that shows the table.</summary>
    public Camera? gameCamera { get; set; }

    public KRTTweenerBase.TweenEasing cardDragTweeningMethod { get; set; } = KRTTweenerBase.TweenEasing.QuadOut;

    public float cardDragTweeningDuration { get; set; } = 0.15f;

    /// <summary>Scales time while <see cref="DEBUG"/> is true.</summary>
    public float debugTimeScale { get; set; } = 1;

    /// <summary>An optional debug label in the scene, hidden at startup.</summary>
    public Label? debugLabel { get; set; }

    public bool UseDebugKeys { get; set; } = true;

    public abstract KRTUserSettings baseSettings { get; }

    public virtual string GetAppTitle() => "!!APP TITLE NOT SET!!";

    public virtual int GetAvatarOffsetIndex() => 0;

    public virtual bool PuzzleFeaturesEnabled() => false;

    public abstract void PauseGameplayTimer();

    /// <summary>Called when a view that covered the table has been dismissed.</summary>
    public virtual void OnBlockingViewDismissed() { }

    protected static string CurrentVersion => KRTUtil.versionFull;
}
