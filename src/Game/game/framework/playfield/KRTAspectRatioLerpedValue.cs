using KRT.Extensions;

namespace KRT.Common;

/// <summary>A value that depends on the window's aspect ratio, interpolated between the given entries.</summary>
public sealed class KRTAspectRatioLerpedValue
{
    public readonly record struct KRTAspectRatioValue(float aspectRatio, float value);

    public IReadOnlyList<KRTAspectRatioValue> entries { get; set; } = [default];

    public float GetValue(float aspectRatio)
    {
        if (entries.Count == 0)
        {
            KRTLogger.LogError("KRTAspectRatioLerpedValue - Attempted to get a value without any entries");
            return 0;
        }
        KRTAspectRatioValue[] sorted = [.. entries.OrderBy(static entry => entry.aspectRatio)];
        if (sorted.Length == 1 || aspectRatio < sorted[0].aspectRatio)
            return sorted[0].value;
        int next = Array.FindIndex(sorted, 1, entry => entry.aspectRatio > aspectRatio);
        if (next < 0)
            return sorted[^1].value;
        KRTAspectRatioValue low = sorted[next - 1], high = sorted[next];
        return float.Lerp(low.value, high.value, Math.Clamp((aspectRatio - low.aspectRatio) / (high.aspectRatio - low.aspectRatio), 0, 1));
    }

    /// <summary>The value for a camera rectangle's aspect ratio, which is the same in both orientations.</summary>
    public float GetValue(Rect camera) => GetValue(camera.AspectRatio());
}
