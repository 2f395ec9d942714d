namespace KRT.SpecialEvents;

/// <summary>A stop on the way.</summary>
public class KRTSpecialEventMapCheckpoint : Component
{
    public RectTransform checkpointRect = null!;
    public Image checkpointImage = null!;
}
