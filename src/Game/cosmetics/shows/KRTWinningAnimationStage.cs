using KRT.Extensions;

namespace KRT.Common;

/// <summary>
/// Shows cards in depth, over the table: a camera that sees them as large as they are there where z is 0, and a light from the
/// upper left, so that sides turned away grow darker.
/// </summary>
internal sealed class KRTWinningAnimationStage
{
    /// <summary>The layer that only this camera draws.</summary>
    public const int LAYER = 2;

    private const float FIELD_OF_VIEW = 40, DEPTH = 6, SHADE = 0.42f, LIGHT = 0.72f;

    private static readonly Vector3 s_towardsLight = Vector3.Normalize(new Vector3(-0.45f, 0.55f, -1));

    private readonly SceneObject _root;

    /// <param name="elevation">By how many degrees the camera looks down.</param>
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

    /// <summary>From the camera to where the table lies.</summary>
    public float cameraDistance { get; }

    /// <summary>Tints a card by how it stands to the light; how far it has faded stays.</summary>
    public void Light(KRTCard card)
    {
        Matrix4x4 world = card.Transform.World;
        float brightness = GetBrightness(world.Translation, new Vector3(world.M31, world.M32, world.M33));
        card.SetVertexColor(new Color(brightness, brightness, brightness, card.GetLeftVertexColor().A));
    }

    /// <summary>Of a flat thing that stands upright on a direction. Both its sides can be seen: the one that faces the viewer counts.</summary>
    public float GetBrightness(Vector3 place, Vector3 normal)
    {
        if (Vector3.Dot(normal, _root.Transform.Position - place) < 0)
            normal = -normal;
        float length = normal.Length();
        return length > 0 ? MathF.Min(1, SHADE + LIGHT * MathF.Max(0, Vector3.Dot(normal, s_towardsLight) / length)) : 1;
    }

    public void Destroy() => _root.Destroy();
}
