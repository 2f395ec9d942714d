namespace KRT.UI;

/// <summary>The authored size of an element, for code that chooses its image.</summary>
public class KRTUIRectTransformSnapshotData : Component
{
    public float width;
    public float height;
}
