namespace KRT.UI;

/// <summary>The size for which an element was drawn, for those who choose its picture.</summary>
public class KRTUIRectTransformSnapshotData : Component
{
    public float width;
    public float height;
}
