/*
 * Shows one stop of the map in its default, filled or final look. Init must come first, because it
 * places the stop and stores the colour that CheckPointAchieved applies.
 */
namespace KRT.SpecialEvents;

/// <summary>A checkpoint on the map of a special event.</summary>
public class KRTSpecialEventMapCheckpoint : Component
{
    private static readonly Color CHECKPOINT_COLOR_END = Color.White;

    private Color defaultColor, filledColor;

    public RectTransform checkpointRect = null!;
    public Image checkpointImage = null!;

    /// <summary>Its position on the path, from 0 to 1.</summary>
    public float samplePointValue { get; set; }

    public void Init(Vector2 position, float scale, Color defaultColor, Color filledColor)
    {
        checkpointRect.LocalPosition = new Vector3(position, 0);
        // Multiplies the present size, so a second Init would scale it again: 0.5 twice gives a
        // quarter.
        checkpointRect.SizeDelta *= scale;
        this.defaultColor = defaultColor;
        this.filledColor = filledColor;
        checkpointImage.Color = this.defaultColor;
    }

    public void CheckPointAchieved() => checkpointImage.Color = filledColor;

    public void EndCheckPoint()
    {
        checkpointImage.Color = CHECKPOINT_COLOR_END;
        // The default vector is zero, so the stop stays unseen until something scales it up.
        checkpointRect.LocalScale = default;
    }

    public RectTransform GetCheckPointRect() => checkpointRect;
}
