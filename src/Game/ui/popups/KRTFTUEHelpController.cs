/*
 * Extends the paginated popup with a background whose color is tweened while the popup is shown
 * and dismissed. Each Will callback starts a tween, and the matching Was callback forces it to its
 * end, so the background is in its final state even if the popup's own animation is shorter. Init
 * must run first, because it stores the color that the fades use.
 */
using KRT.Animations;

namespace KRT.UI;

/// <summary>A first-time user experience (FTUE) popup that explains a feature, over a background that fades in and out.</summary>
public class KRTFTUEHelpController : KRTPaginatedPopupController
{
    private const float FADE_DURATION = 0.2f;

    private Color backgroundEndColor;
    private KRTTweenerBase? backgroundTweener;

    public Image backgroundImage = null!;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        // Read before a fade changes the image, so this is the color to return to when shown.
        backgroundEndColor = backgroundImage.Color;
    }

    /// <summary>Takes effect at the next page change.</summary>
    public void SetKeepOpenUntilEnd(bool argKeep) => ForEachLayout<KRTFTUEHelpElements>(e => e.keepOpenUntilEnd = argKeep);

    public void SetLastPageIndex(int argIndex) => ForEachLayout<KRTFTUEHelpElements>(e => e.SetLastPageIndex(argIndex));

    public override void ViewWillBeShown()
    {
        base.ViewWillBeShown();
        TweenBackground(Color.Clear, backgroundEndColor);
    }

    public override void ViewWasShown()
    {
        base.ViewWasShown();
        EndBackgroundTween();
    }

    public override void ViewWillBeDismissed()
    {
        base.ViewWillBeDismissed();
        TweenBackground(backgroundEndColor, Color.Clear);
    }

    public override void ViewWasDismissed()
    {
        // Comes before the base call, which destroys the popup, so that the countdown to flashing
        // is stopped first.
        ForEachLayout<KRTFTUEHelpElements>(static e => e.StopFlashing());
        EndBackgroundTween();
        base.ViewWasDismissed();
    }

    private void TweenBackground(Color from, Color to)
    {
        EndBackgroundTween();
        backgroundTweener = KRTUIGraphicColorTweener.GetPooledTween(
            from, to, backgroundImage, FADE_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseOut, () => backgroundTweener = null);
        backgroundTweener.Start();
    }

    private void EndBackgroundTween()
    {
        // Jumps to the final color. The completion callback is skipped, so the field is cleared by
        // hand below.
        backgroundTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        backgroundTweener = null;
    }
}
