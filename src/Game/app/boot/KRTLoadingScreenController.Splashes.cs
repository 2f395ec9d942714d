/*
 * Plays the two splash screens at launch and, once the game asks for it, fades the loading screen
 * out and removes it. The main loading routine runs both splash coroutines as its own steps, and
 * both leave the timing to SplashScreenCoroutine, which fades a canvas group by the clock. Only
 * the second splash can be cut short, through a flag that is polled on every frame.
 * DismissLoadingScreen comes last: it waits for steady frames, fades, hands over to the game and
 * destroys the boot canvas.
 */
using KRT.Common;

namespace KRT.Loading;

// The two splash screens and the final fade-out.
public sealed partial class KRTLoadingScreenController
{
    /// <summary>
    /// The order matters: GetSplashScreenImage adds 1 to the numeric value to get the density in
    /// the path.
    /// </summary>
    public enum Resolution { RESOLUTION_1X, RESOLUTION_2X, RESOLUTION_3X }

    private const string IMAGES_FOLDER = "VelquistImages";
    private const int STEADY_FRAMES = 10;

    /// <summary>
    /// Holds the latest frame times. The extra place is for the new entry, which is added before
    /// the oldest is removed.
    /// </summary>
    private readonly Queue<float> frameCollection = new(STEADY_FRAMES + 1);
    /// <summary>
    /// May be set while the first splash is still showing; the second then finds it set and skips
    /// all its loops.
    /// </summary>
    private bool Velquist_wasDeveloperSplashScreenCanceled;

    /// <summary>The largest difference between recent frame times, in seconds, at which the frame rate counts as stable.</summary>
    public float frameAverageTolerance { get; set; } = 0.1f;

    /// <summary>The longest wait for a stable frame rate, in seconds.</summary>
    public float maxFrameStabilizationWaitTime { get; set; } = 2;

    /// <summary>Ends the developer's splash screen within two frames.</summary>
    public void CancelDeveloperSplashScreen() => Velquist_wasDeveloperSplashScreenCanceled = true;

    /// <summary>
    /// The first matching arm wins: 420 DPI gives 3X, 300 gives 2X and 299 gives 1X.
    /// </summary>
    public static Resolution GetClosestResolution() => KRTUtil.GetScreenDPI() switch
    {
        >= 400 => Resolution.RESOLUTION_3X,
        >= 300 => Resolution.RESOLUTION_2X,
        _ => Resolution.RESOLUTION_1X,
    };

    public static string GetBestSplashScreenImageForThisDevice(bool isPortrait) => GetSplashScreenImage(GetClosestResolution(), isPortrait);

    /// <summary>
    /// Starts painting the splash sprite in the background while the window opens and the main thread loads texts and screens.
    /// </summary>
    internal static void PaintSplashAhead(Vector2 window)
    {
        // A window without a size is skipped, and a square one counts as landscape. The size comes
        // from Covering, as in FillWindow, so that the painted size matches the one shown later
        // for the same window.
        if (window is { X: > 0, Y: > 0 } && LoadSplashScreenImage(isPortrait: window.Y > window.X) is { } splash)
            splash.PaintAhead(Covering(window, splash));
    }

    // A vector image is sharp at every density, so it exists only in the 1x folder.
    private static Sprite? LoadSplashScreenImage(bool isPortrait) =>
        Content.Load<Sprite>(GetBestSplashScreenImageForThisDevice(isPortrait)) ??
        Content.Load<Sprite>(GetSplashScreenImage(Resolution.RESOLUTION_1X, isPortrait));

    private IEnumerable<Wait> PlayVelquistSplashScreenCoroutine()
    {
        Velquist_velquistLogo.Sprite = LoadSplashScreenImage(Window.IsPortrait);
        Velquist_developerSplashScreenRoot.Active = true;
        Velquist_velquistLogo.Object.Active = true;
        // Has to follow the assignment of the sprite, whose proportions determine the size.
        FillWindow(Velquist_velquistLogo);
        yield return Wait.FrameEnd;
        // The last three numbers are fade-in, fade-out and hold: the image is there at once, stays
        // for 1 second and fades for 1 second. The null means that it can't be cancelled.
        foreach (Wait wait in SplashScreenCoroutine(Velquist_velquistLogoCanvasGroup, null, 0, 1, 1))
            yield return wait;
        Velquist_velquistLogo.Object.Active = false;
    }

    private IEnumerable<Wait> PlayDeveloperSplashScreenCoroutine()
    {
        // Set before the logo is activated, so that it isn't visible before its fade-in starts.
        Velquist_brackenloftLogo.Alpha = 0;
        Velquist_brackenloftLogo.Object.Active = true;
        yield return Wait.FrameEnd;
        foreach (Wait wait in SplashScreenCoroutine(
            Velquist_brackenloftLogo, () => Velquist_wasDeveloperSplashScreenCanceled, 0.35f, 0.25f, 1.5f))
            yield return wait;
        Velquist_brackenloftLogo.Object.Active = false;
    }

    private static IEnumerable<Wait> SplashScreenCoroutine(
        CanvasGroup group, Func<bool>? isCanceled, float fadeIn, float fadeOut, float hold)
    {
        double start = Time.Seconds;
        // With a fadeIn of 0 the loop body never runs, which also avoids a division by zero.
        while (Time.Seconds - start < fadeIn && isCanceled?.Invoke() != true)
        {
            group.Alpha = Smooth((float)(Time.Seconds - start) / fadeIn);
            yield return Wait.FrameEnd;
        }
        // The last pass of the loop ends just short of 1. After a cancellation nothing yields
        // between here and the final 0, so the full image isn't drawn.
        group.Alpha = 1;
        start = Time.Seconds;
        while (Time.Seconds - start < hold && isCanceled?.Invoke() != true)
            yield return Wait.FrameEnd;
        start = Time.Seconds;
        while (Time.Seconds - start < fadeOut && isCanceled?.Invoke() != true)
        {
            group.Alpha = 1 - (float)(Time.Seconds - start) / fadeOut;
            yield return Wait.FrameEnd;
        }
        group.Alpha = 0;
        yield return Wait.FrameEnd;

        // Eases in and out between 0 and 1: 0.25 gives about 0.16, and 0.5 gives 0.5.
        static float Smooth(float t) => 3 * t * t - 2 * t * t * t;
    }

    private IEnumerator<Wait> DismissLoadingScreen()
    {
        loadingAnimation.Enabled = false;
        double start = Time.Seconds;
        while (Time.Seconds - start < maxFrameStabilizationWaitTime)
        {
            frameCollection.Enqueue(Time.Delta);
            // The first comparison takes place on the 11th frame, over the latest 10. One frame of
            // 0.3 seconds among frames of 0.016 exceeds the default tolerance until it has left
            // the queue; maxFrameStabilizationWaitTime limits the wait.
            if (frameCollection.Count > STEADY_FRAMES)
            {
                frameCollection.Dequeue();
                if (frameCollection.Max() - frameCollection.Min() <= frameAverageTolerance)
                    break;
            }
            yield return Wait.NextFrame;
        }
        s_state.Value!.IsVisible = false;
        while (canvasGroup.Alpha > 0)
        {
            // Waits first, so that the frame time subtracted belongs to the new frame. The clamp
            // to 0 ends the loop.
            yield return Wait.NextFrame;
            canvasGroup.Alpha = Math.Max(0, canvasGroup.Alpha - Time.Delta / fadeTime);
        }
        Log.Info("table");
        PaintedAhead.Discard();
        KRTGameManagerBase game = KRTGameManagerBase.instance;
        // Must be the same delegate that LoadGame added, which is why it is kept in a static
        // field.
        game.RemoveFrameRateLimiterBlocker(s_needsFullRate);
        game.ScheduleMemoryCleanup(3);
        game.AuthenticateUserIfScheduled(authenticateFromLaunch: true, 0.5f);
        game.OnLoadingScreenDismissed();
        // Comes last because this component lives under that canvas and is destroyed with it.
        Object.Above<Canvas>()!.Object.Destroy();
    }

    private static string GetSplashScreenImage(Resolution resolution, bool isPortrait)
    {
        int density = (int)resolution + 1;
        return $"{IMAGES_FOLDER}/@{density}X/{(isPortrait ? "Portrait" : "Landscape")}@{density}x";
    }

    private void FillWindow(Image picture)
    {
        if (picture.Sprite is { } sprite)
            picture.Rect.SetSize(Covering(Rect.Size, sprite));
    }

    // The smallest size at which the sprite covers the window with its aspect ratio kept.
    private static Vector2 Covering(Vector2 window, Sprite sprite) =>
        sprite.Size * Math.Max(window.X / sprite.Size.X, window.Y / sprite.Size.Y);
}
