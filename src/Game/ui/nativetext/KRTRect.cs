namespace KRT.UI;

/// <summary>A rectangle used by the texture packer.</summary>
public record struct KRTRect(float x, float y, float width, float height)
{
    public static implicit operator Rect(KRTRect rect) => new(rect.x, rect.y, rect.width, rect.height);
}
