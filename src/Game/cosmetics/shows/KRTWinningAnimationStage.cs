using KRT.Extensions;

namespace KRT.Common;

/// <summary>
/// The 3D stage of a winning animation, drawn over the table. Its perspective camera shows cards at Z = 0 at their normal size, and a light
/// from the upper left darkens the sides that face away from it.
/// </summary>
internal sealed class KRTWinningAnimationStage
{
    /// <summary>The layer that only this camera draws.</summary>
    public const int LAYER = 2;

    private const float FIELD_OF_VIEW = 40, DEPTH = 6, SHADE = 0.42f, LIGHT = 0.72f;

    private static readonly Vector3 s_towardsLight = Vector3.Normalize(new Vector3(-0.45f, 0.55f, -1));

    private readonly SceneObject _root;

    /// <param name="elevation">The camera's downward angle in degrees.</param>
    public KRTWinningAnimationStage(SceneObject parent, Rect screenRect, float elevation = 0)
    {
        cameraDistance = KRTUtil.CalculateCameraDistance(FIELD_OF_VIEW, screenRect.Height);
        _root = new SceneObject("WinningAnimationStage", parent);
        _root.Transform.Angles = new Vector3(elevation, 0, 0);
        _root.Transform.Position = Vector3.Transform(new Vector3(0, 0, -cameraDistance), _root.Transform.Rotation);
        camera = _root.Add<Camera>(camera =>
        {
            (camera.Perspective, camera.FieldOfView, camera.Layers, camera.Order) = (true, FIELD_OF_VIEW, 1 << LAYER, 1);
            (camera.Near, camera.Far) = (cameraDistance / 100, cameraDistance + DEPTH * screenRect.LargerDimension());
        });
    }

    public Camera camera { get; }

    /// <summary>The distance from the camera to the table's plane.</summary>
    public float cameraDistance { get; }

    /// <summary>Shades a card by its angle to the light, keeping its alpha.</summary>
    public void Light(KRTCard card)
    {
        Matrix4x4 world = card.Transform.World;
        float brightness = GetBrightness(world.Translation, new Vector3(world.M31, world.M32, world.M33));
        card.SetVertexColor(new Color(brightness, brightness, brightness, card.GetLeftVertexColor().A));
    }

    /// <summary>Returns the brightness of a two-sided flat surface with this normal, for the side that faces the camera.</summary>
    public float GetBrightness(Vector3 place, Vector3 normal)
    {
        if (Vector3.Dot(normal, _root.Transform.Position - place) < 0)
            normal = -normal;
        float length = normal.Length();
        return length > 0 ? MathF.Min(1, SHADE + LIGHT * MathF.Max(0, Vector3.Dot(normal, s_towardsLight) / length)) : 1;
    }

    public void Destroy() => _root.Destroy();
}
