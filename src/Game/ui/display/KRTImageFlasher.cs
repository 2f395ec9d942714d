using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>Makes a graphic pulse to draw the eye.</summary>
public class KRTImageFlasher : Component
{
    /// <summary>Whether the flash lights the graphic up or multiplies its colour.</summary>
    public enum ColorModificationType { Add, Multiply }

    private KRTGenericTweener? flashTweener;
    private Color _ownColor;
    private bool _blocksLimiter;

    public Graphic graphic = null!;
    public Color flashStartingColor = Color.Clear;
    public Color flashFullIntensityColor = new(1, 1, 1, 0);
    public ColorModificationType colorModificationType;

    /// <summary>Whether the graphic is there for nothing but its flash.</summary>
    public bool onlyWhileFlashing;

    public bool isFlashing => flashTweener is not null;

    /// <param name="argFlash">Whether to begin or to end; beginning twice changes nothing.</param>
    /// <param name="argFullIntensity">Multiplies the colour at the height of a flash.</param>
    /// <param name="argCycle">Seconds from one flash to the next.</param>
    /// <param name="argFullIntensityTime">The part of a cycle until the height of the flash; it fades as long, then rests.</param>
    /// <param name="argBlockFrameRateLimiter">Whether the flash keeps the picture moving at the full rate while it is shown.</param>
    /// <param name="argRuntime">Seconds after which it ends by itself.</param>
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

    /// <summary>Counts from the next start on.</summary>
    public void SetVisualParameters(Color argStartingColor, Color argFullIntensityColor, ColorModificationType argType)
    {
        flashStartingColor = argStartingColor;
        flashFullIntensityColor = argFullIntensityColor;
        colorModificationType = argType;
    }

    /// <summary>Up for a while, down for as long, then dark for the rest of the cycle.</summary>
    public static float GetFlashIntensity(float argTime, float argFullIntensityTime) =>
        argFullIntensityTime <= 0 ? 0 : 1 - MathF.Abs(Math.Min(2 * argFullIntensityTime, argTime) / argFullIntensityTime - 1);

    protected override void OnDestroy() => SetFlashing(argFlash: false);

    // A dismissed screen may be kept for the next visit: its flash must not keep the table from resting.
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
