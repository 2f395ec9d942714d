namespace KRT.UI;

/// <summary>A rectangle on its way through the packer.</summary>
public record struct KRTRect(float x, float y, float width, float height)
{
    public static implicit operator Rect(KRTRect rect) => new(rect.x, rect.y, rect.width, rect.height);
}
