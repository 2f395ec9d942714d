namespace KRT.Common;

/// <summary>The picture of an empty spot.</summary>
public class KRTCardStackBackground : Component
{
    public virtual void SetBackground(Material? material, Vector2 size, Rect textureRectangle) { }
}
