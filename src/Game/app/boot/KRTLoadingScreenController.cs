using KRT.Common;
using KRT.UserDataRights;
using Velquist;

namespace KRT.Loading;

/// <summary>Shows the publisher's splash screen, the developer's, and then the loading screen until the game behind it is ready.</summary>
public sealed partial class KRTLoadingScreenController : Component
{
    private sealed class State
    {
        public bool IsVisible;
        public Action? CreateGame;
        public KRTLoadingScreenController? Instance;
    }

    private const float SECONDS_AFTER_CONSENT = 0.1f, DRAG_THRESHOLD_INCHES = 15f / 240;

    private static readonly Static<State> s_state = new(static () => new State());

    private static readonly Func<bool> s_needsFullRate = static () => isCoveringGame;

    // Filled by the screen file.
    public CanvasGroup canvasGroup = null!;
    public KRTLoadingAnimation loadingAnimation = null!;
    public KRTTextHintsLoader loadingScreenTips = null!;
    public Label loadingText = null!;
    public CanvasGroup Velquist_brackenloftLogo = null!;
    public SceneObject Velquist_developerSplashScreenRoot = null!;
    public Image Velquist_velquistLogo = null!;
    public CanvasGroup Velquist_velquistLogoCanvasGroup = null!;

    /// <summary>The duration of the final fade-out, in seconds.</summary>
    public float fadeTime { get; set; } = 1;

    public float phonePortraitTipsLabelMargin { get; set; } = 120;

    public float phoneLandscapeTipsLabelMargin { get; set; } = 300;

    public float tabletTipsLabelMargin { get; set; } = 200;

    internal Func<bool> ShouldAskForConsent { get; set; } = KRTUserDataRightsConsentHandler.ShouldShowUserDataRightsConsent;

    /// <summary>While true, no sound plays and no toast appears. It becomes false before the final fade-out.</summary>
    public static bool isLoadingScreenVisible => s_state.Value!.IsVisible;

    /// <summary>True until the final fade-out has ended. Meanwhile pointer input goes to the loading screen, not to the table.</summary>
    public static bool isCoveringGame => s_state.Value!.Instance.Live() is not null;

    public static bool isTablet => KRTUtil.IsDeviceTablet();

    /// <summary>Shows the boot scene. The game is created behind it after the splash screens.</summary>
    public static void Show(Template screen, Action createGame)
    {
        s_state.Value!.CreateGame = createGame;
        screen.Create(Canvas.Create("Boot", int.MaxValue).Object);
    }

    protected override void OnCreate()
    {
        if (!isCoveringGame)
            s_state.Value!.Instance = this;
    }

    protected override void OnStart()
    {
        if (s_state.Value!.Instance != this)
            return;
        Window.Resized.Add(AdaptToWindow);
        AdaptToWindow();
        // Started here so that the very first frame shows the splash screen.
        Run(VelquistShowSplashScreensAndBeginLoading());
    }

    protected override void OnDestroy() => Window.Resized.Remove(AdaptToWindow);

    protected override void OnFrame(float delta)
    {
        // A tap or key press during the first splash screen skips the second.
        if (Input.Pointer.Phase == PointerPhase.Began || Input.AnyPressed)
            CancelDeveloperSplashScreen();
        WatchForFailedStart(delta);
    }

    public void SetLandscapeOrientation() => SetTextSize(phoneLandscapeTipsLabelMargin);

    public void SetPortraitOrientation() => SetTextSize(phonePortraitTipsLabelMargin);

    private IEnumerator<Wait> VelquistShowSplashScreensAndBeginLoading()
    {
        Time.TargetRate = KRTGameManagerBase.DEFAULT_TARGET_FRAME_RATE;
        // The splash screens run as steps of this routine: waiting for a routine of their own would lose a frame at each end.
        foreach (Wait wait in PlayVelquistSplashScreenCoroutine().Concat(PlayDeveloperSplashScreenCoroutine()))
            yield return wait;
        // Both switch in the same frame, or the window would flash black.
        canvasGroup.Object.Active = true;
        Velquist_developerSplashScreenRoot.Active = false;
        new SceneObject("VelquistDeepLink").Add<VelquistDeepLinkHandler>();
        var sdk = new SceneObject("VelquistSdk");
        sdk.Add<SdkProvider>();
        KRTVelquistEventHandler handler = sdk.Add<KRTVelquistEventHandler>();
        handler.OnInitialLoad += BeginLoadingProcess;
        // There is no sign-in, so this event would never arrive: send an empty initial user state.
        VelquistEventSenderImpl.AddVelquistEvent("""{"eventId":"onUserStateChange","eventMsg":"{}"}""");
    }

    private void BeginLoadingProcess()
    {
        KRTUserDataRightsFlags.PerformOneTimeNativeDataMigration();
        KRTUserDataRightsFlags.PerformGDPRConsentLogicMigration();
        if (!KRTUserDataRightsFlags.HasUserConsented())
            KRTUserDataRightsFlags.UserConsentApproved();
        KRTUserDataRightsFlags.currentUserDataRightsDesignation = KRTUtil.IsCountryInEU(useLocaleOnly: true, defaultResult: true)
            ? KRTUserDataRightsFlags.UserDataRightsDesignation.GDPR : KRTUserDataRightsFlags.UserDataRightsDesignation.CCPA;
        if (ShouldAskForConsent())
        {
            AskForConsent();
            return;
        }
        KRTUserDataRightsFlags.SetIABUSPrivacyString(true);
        StartGameLoading();
    }

    private void AskForConsent()
    {
        Object.Add<KRTUserDataRightsConsentHandler>().Init(() => Run(WaitBeforeStartGameLoading()));
        loadingScreenTips.HideHint();
        // The UI manager normally sets the drag threshold, but does not exist yet.
        Input.DragThreshold = MathF.Max(1, MathF.Round(KRTUtil.GetScreenDPI() * DRAG_THRESHOLD_INCHES));
    }

    // Lets the popup disappear before creating the game stalls a frame.
    private IEnumerator<Wait> WaitBeforeStartGameLoading()
    {
        yield return Wait.For(SECONDS_AFTER_CONSENT);
        StartGameLoading();
    }

    private void StartGameLoading()
    {
        StartLoading();
        loadingAnimation.Enabled = true;
    }

    private void StartLoading()
    {
        loadingScreenTips.ShowHintIfAble();
        s_state.Value!.IsVisible = true;
        Run(LoadGame());
    }

    // Draws the loading screen first, because creating the game takes longer than a frame.
    private IEnumerator<Wait> LoadGame()
    {
        yield return Wait.FrameEnd;
        CreateGame();
        // Otherwise the idle table would lower the frame rate while the loading screen is still animating.
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(s_needsFullRate);
        Run(WaitToDismiss());
    }

    private IEnumerator<Wait> WaitToDismiss()
    {
        yield return Wait.Until(static () => KRTGameManagerBase._dismissLoadingScreen);
        yield return Wait.Until(Run(DismissLoadingScreen()));
    }

    private void AdaptToWindow()
    {
        FillWindow(Velquist_velquistLogo);
        if (Window.IsPortrait)
            SetPortraitOrientation();
        else
            SetLandscapeOrientation();
    }

    private void SetTextSize(float phoneMargin)
    {
        var (size, margin) = isTablet ? (80, tabletTipsLabelMargin) : (100, phoneMargin);
        loadingScreenTips.SetHintTextSize(size, new Vector4(margin, 0, margin, 0));
        loadingText.Size = size;
    }
}
