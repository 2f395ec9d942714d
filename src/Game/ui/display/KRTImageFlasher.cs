using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>Flashes a graphic to attract attention.</summary>
public class KRTImageFlasher : Component
{
    /// <summary>Whether the flash adds to the graphic's color or multiplies it.</summary>
    public enum ColorModificationType { Add, Multiply }

    private KRTGenericTweener? flashTweener;
    private Color _ownColor;
    private bool _blocksLimiter;

    public Graphic graphic = null!;
    public Color flashStartingColor = Color.Clear;
    public Color flashFullIntensityColor = new(1, 1, 1, 0);
    public ColorModificationType colorModificationType;

    /// <summary>Whether the graphic is active only while it flashes.</summary>
    public bool onlyWhileFlashing;

    public bool isFlashing => flashTweener is not null;

    /// <param name="argFlash">Whether to start or stop flashing. Starting twice has no effect.</param>
    /// <param name="argFullIntensity">Multiplies the color at the peak of a flash.</param>
    /// <param name="argCycle">Seconds from one flash to the next.</param>
    /// <param name="argFullIntensityTime">
    /// The fraction of a cycle until the peak. The flash fades for as long, then stays off until the next cycle.
    /// </param>
    /// <param name="argBlockFrameRateLimiter">Whether to keep the full frame rate while the graphic is visible.</param>
    /// <param name="argRuntime">Seconds after which the flashing stops.</param>
    public void SetFlashing(
        bool argFlash, float argFullIntensity = 1, float argCycle = 1, float argFullIntensityTime = 0.5f,
        bool argBlockFrameRateLimiter = false, float argRuntime = float.MaxValue)
    {
        if (!argFlash)
        {
            flashTweener?.Remove(false);
            return;
        }
        if (flashTweener is not null)
            return;
        if (graphic.Live() is not { } target)
        {
            KRTLogger.LogErrorFormat("KRTImageFlasher {0}: Missing graphic", Object.Name);
            return;
        }
        _ownColor = target.Color;
        _blocksLimiter = argBlockFrameRateLimiter;
        if (onlyWhileFlashing)
            target.Object.Active = true;
        (ColorModificationType type, Vector4 from) = (colorModificationType, (Vector4)flashStartingColor);
        Vector4 full = (Vector4)flashFullIntensityColor, dimmed = full * argFullIntensity;
        Vector4 to = onlyWhileFlashing ? full with { W = dimmed.W } : dimmed;
        flashTweener = new KRTGenericTweener(
            factor => Pulse(type, Vector4.Lerp(from, to, factor)), argCycle, 0, KRTTweenerBase.TweenEasing.Linear, OnFlashEnded,
            KRTTweenerBase.PlayStyle.Loop, null, argRuntime)
        {
            customEaseMethod = time => GetFlashIntensity(time, argFullIntensityTime),
            blockFrameRateLimiter = argBlockFrameRateLimiter,
        };
        flashTweener.Start();
    }

    /// <summary>Takes effect the next time flashing starts.</summary>
    public void SetVisualParameters(Color argStartingColor, Color argFullIntensityColor, ColorModificationType argType)
    {
        flashStartingColor = argStartingColor;
        flashFullIntensityColor = argFullIntensityColor;
        colorModificationType = argType;
    }

    /// <summary>Rises to 1, falls for the same time, then stays 0 for the rest of the cycle.</summary>
    public static float GetFlashIntensity(float argTime, float argFullIntensityTime) =>
        argFullIntensityTime <= 0 ? 0 : 1 - MathF.Abs(Math.Min(2 * argFullIntensityTime, argTime) / argFullIntensityTime - 1);

    protected override void OnDestroy() => SetFlashing(argFlash: false);

    // A dismissed view may be cached for reuse, so a hidden flash must not block the frame rate limiter.
    private void Pulse(ColorModificationType type, Vector4 value)
    {
        bool isShown = graphic.Live() is { Object.ActiveInTree: true };
        if (flashTweener is not null)
            flashTweener.blockFrameRateLimiter = _blocksLimiter && isShown;
        if (isShown)
            Show(type, value);
    }

    private void OnFlashEnded()
    {
        flashTweener = null;
        Show(colorModificationType, GetDefaultColorPropertyValue());
        if (onlyWhileFlashing && graphic.Live() is { } target)
            target.Object.Active = false;
    }

    private Vector4 GetDefaultColorPropertyValue() => colorModificationType == ColorModificationType.Add ? Vector4.Zero : Vector4.One;

    private void Show(ColorModificationType type, Vector4 value)
    {
        if (graphic.Live() is not { } target)
            return;
        if (type == ColorModificationType.Add)
            target.Glow = (Color)(value with { W = value is { X: 0, Y: 0, Z: 0 } ? 0 : 1 });
        else
            target.Color = _ownColor * (Color)value;
    }
}
