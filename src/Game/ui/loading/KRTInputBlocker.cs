/*
 * Covers the UI with an image made from a template when enabled, and destroys that image when
 * disabled. Enabling leaves it transparent, so it catches the pointer unseen; SetDimmed then fades
 * it to the dim color, or clears it at once. Enable before dimming, as the tween works on that
 * image.
 */
using KRT.Animations;

namespace KRT.UI;

/// <summary>An input blocker keeps pointer input from all views while it is enabled, and can also dim them.</summary>
/// <param name="inputBlockerTemplate">A template whose root covers the window and receives the pointer.</param>
public class KRTInputBlocker(Template inputBlockerTemplate)
{
    private const float DIM_ANIM_IN_TIME = 0.13f;

    private static readonly Color DIM_COLOR = new(0, 0, 0, 0.75f);

    private Image? inputBlockerImage;
    private KRTTweenerBase? dimTweener;
    private bool enabled, dimmed;

    public void SetEnabled(bool argEnabled)
    {
        if (enabled == argEnabled)
            return;
        enabled = argEnabled;
        if (argEnabled)
        {
            inputBlockerImage = inputBlockerImage.Live() ?? inputBlockerTemplate.Create<Image>(KRTUIManager.instance.uiRoot.Object);
            inputBlockerImage.Color = Color.Clear;
            return;
        }
        // Goes first, while the image still exists, so that no running tween is left on a
        // destroyed image.
        SetDimmed(false);
        RemoveDimView();
    }

    public void SetDimmed(bool argDimmed, Action? argOnComplete = null)
    {
        // A request for the current state returns without calling argOnComplete.
        if (dimmed == argDimmed)
            return;
        dimmed = argDimmed;
        dimTweener?.Remove();
        if (!argDimmed)
        {
            if (inputBlockerImage.Live() is { } image)
                image.Color = Color.Clear;
            argOnComplete?.Invoke();
            return;
        }
        dimTweener = KRTUIGraphicColorTweener.GetPooledTween(
            Color.Clear, DIM_COLOR, inputBlockerImage, DIM_ANIM_IN_TIME, 0, KRTTweenerBase.TweenEasing.Linear, () =>
            {
                // The finished tween is pooled, so the reference is dropped before a later call
                // could remove it.
                dimTweener = null;
                argOnComplete?.Invoke();
            });
        dimTweener.Start();
    }

    public void RemoveDimView()
    {
        inputBlockerImage.Live()?.Object.Destroy();
        inputBlockerImage = null;
    }
}
