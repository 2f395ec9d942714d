namespace KRT.Common;

/// <summary>The destination of one card in a winning animation's formation.</summary>
public sealed class KRTWinningAnimationCardDestination(KRTCard card, string name)
{
    public Vector3 position { get; set; }

    public Quaternion rotation { get; set; } = Quaternion.Identity;

    public Vector3 scale { get; set; } = Vector3.One;

    public KRTCard card { get; } = card;

    public string name { get; } = name;

    /// <summary>The node that the card is parented to while the animation runs.</summary>
    public Transform? destination { get; set; }

    /// <summary>
    /// Angle 0 is straight above the centre, and angles increase anticlockwise. The card's top points away from the centre.
    /// </summary>
    public void PlaceOnCircle(Vector2 center, float radius, float degrees)
    {
        PlaceOnCircle(center, radius, degrees, out Vector3 place, out Quaternion turn);
        (position, rotation) = (place, turn);
    }

    public static void PlaceOnCircle(Vector2 center, float radius, float degrees, out Vector3 position, out Quaternion rotation)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees + 90));
        position = new Vector3(center.X + radius * cos, center.Y + radius * sin, 0);
        rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
    }
}
