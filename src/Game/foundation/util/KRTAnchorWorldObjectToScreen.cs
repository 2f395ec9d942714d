namespace KRT;

/// <summary>Anchors a world object at a fraction of the window plus a pixel offset, each time it is enabled.</summary>
public sealed class KRTAnchorWorldObjectToScreen : Component
{
    public float xPosition, yPosition, xOffset, yOffset;
    public Transform? objectTransform;

    public void PositionElement()
    {
        Transform target = objectTransform.Live() ?? Transform;
        Vector2 place = Window.ToWorld(new Vector2(xPosition * Window.Width + xOffset, yPosition * Window.Height + yOffset));
        target.Position = new Vector3(place, Transform.Position.Z);
    }

    protected override void OnEnable() => PositionElement();
}
