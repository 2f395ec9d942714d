namespace KRT;

/// <summary>Puts an object of the world at a fraction of the window, with an offset in pixels, whenever it is switched on.</summary>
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
