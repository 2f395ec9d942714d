using System.Diagnostics.CodeAnalysis;

namespace KRT.Common;

public static partial class KRTUtil
{
    public enum KRTImageFormats { JPG, PNG, EXR }

    public static readonly Rect DEFAULT_UV_RECT = new(0, 0, 1, 1);

    /// <summary>A quad centred on the origin that shows the whole texture.</summary>
    public static Mesh CreateSimpleQuadMesh(float width, float height) => Mesh.Quad(width, height);

    /// <summary>Rebuilds a mesh as one quad centred on the origin that shows part of the texture.</summary>
    public static void CreateSimpleQuadMesh(Mesh mesh, float width, float height, Rect uv)
    {
        mesh.Clear();
        mesh.Add(new Rect(-width / 2, -height / 2, width, height), uv);
        mesh.Changed();
    }

    /// <summary>Resizes a quad from <see cref="CreateSimpleQuadMesh(float, float)"/>.</summary>
    public static void SetQuadMeshSize(Mesh mesh, float width, float height)
    {
        float x = width / 2, y = height / 2;
        mesh.Positions = [new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)];
    }

    /// <param name="uvIndex">The UV set. A vertex has only set 0; any other index logs an error.</param>
    public static void SetQuadMeshUVs(Mesh mesh, Rect uv, int uvIndex = 0)
    {
        if (uvIndex != 0)
        {
            KRTLogger.LogError($"Unsupported uvIndex supplied to SetQuadMeshUVs(): {uvIndex}");
            return;
        }
        mesh.Uvs = [new(uv.X, uv.Y), new(uv.X, uv.Top), new(uv.Right, uv.Top), new(uv.Right, uv.Y)];
    }

    /// <inheritdoc cref="SetVertexColor"/>
    public static void SetMeshVertexColors(Mesh mesh, Color color) => SetVertexColor(mesh, color);

    /// <summary>Gives every vertex of the mesh the same color.</summary>
    public static void SetVertexColor(Mesh mesh, Color color)
    {
        if (mesh.Colors.Length != mesh.Positions.Length)
            mesh.Colors = new Color[mesh.Positions.Length];
        mesh.Colors.Fill(color);
        mesh.Changed();
    }

    public static Rect CreateRectWithSizeAndCenter(Vector2 size, Vector2 center) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public static Rect CreateRectWithSizeAndCenter(float width, float height, float centerX, float centerY) =>
        CreateRectWithSizeAndCenter(new Vector2(width, height), new Vector2(centerX, centerY));

    public static void ExpandRectToContainRect(ref Rect rect, Rect other) => rect = rect.Union(other);

    /// <summary>The distance from a point to the nearest point of a rectangle.</summary>
    public static float DistPointRect(Vector2 point, Rect rect) => Vector2.Distance(point, Vector2.Clamp(point, rect.Min, rect.Max));

    /// <summary>Maps a value from one range to another, without clamping.</summary>
    public static float TranslateRange(float value, float fromMin, float fromMax, float toMin, float toMax) =>
        fromMax == fromMin ? toMin : (value - fromMin) * (toMax - toMin) / (fromMax - fromMin) + toMin;

    public static bool Approximately(float a, float b, float epsilon) => MathF.Abs(a - b) < epsilon;

    public static bool Approximately(Vector3 a, Vector3 b, float epsilon)
    {
        Vector3 difference = Vector3.Abs(a - b);
        return difference.X < epsilon && difference.Y < epsilon && difference.Z < epsilon;
    }

    public static Vector3 Abs(Vector3 vector) => Vector3.Abs(vector);

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Null for an empty sequence; throws when its first element is of another type.</summary>
    public static T? GetFirstOrDefaultFromEnumerable<T>(System.Collections.IEnumerable sequence) where T : class =>
        (T?)sequence.Cast<object?>().FirstOrDefault();

    /// <summary>The vertical field of view, in degrees, at which a plane of this height fills the camera's view.</summary>
    public static float CalculateCameraVerticalFieldOfView(float distance, float planeHeight) =>
        float.RadiansToDegrees(2 * MathF.Atan(planeHeight / (2 * distance)));

    /// <summary>The camera distance at which a plane of this height fills the view.</summary>
    public static float CalculateCameraDistance(float verticalFieldOfView, float planeHeight) =>
        planeHeight / (2 * MathF.Tan(float.DegreesToRadians(verticalFieldOfView) / 2));

    /// <summary>The size at which an image shows its sprite, in its own units.</summary>
    public static Vector2 GetDisplayedSize(Image image)
    {
        Vector2 frame = image.Rect.Size;
        if (!image.KeepAspect || image.Sprite is not { Size: { X: > 0, Y: > 0 } sprite })
            return frame;
        return sprite * Math.Min(frame.X / sprite.X, frame.Y / sprite.Y);
    }

    /// <summary>The window in canvas units, from its lower left corner.</summary>
    public static Rect GetSafeAreaInUISpace()
    {
        float scale = KRTCoordinatesUtil.CanvasScale;
        return new Rect(0, 0, Window.Width / scale, Window.Height / scale);
    }

    /// <summary>The window's rectangle in world space, centred on the origin.</summary>
    public static Rect GetSafeAreaInWorldSpace() => CreateRectWithSizeAndCenter(Window.Width, Window.Height, 0, 0);

    /// <summary>Writes a bitmap to the data folder, with its format's extension, and calls back with whether that succeeded.</summary>
    public static void SaveOutImage(string path, KRTImageFormats format, Bitmap bitmap, Action<bool>? onComplete = null)
    {
        bool saved = false;
        try
        {
            var (extension, encoding) = format switch
            {
                KRTImageFormats.EXR => (".exr", PictureFormat.Exr),
                KRTImageFormats.PNG => (".png", PictureFormat.Png),
                _ => (".jpg", PictureFormat.Jpeg),
            };
            Files.Write(Path.ChangeExtension(path, extension), bitmap.Encode(encoding, quality: 100));
            saved = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or InvalidOperationException)
        {
            KRTLogger.LogError(e);
        }
        onComplete?.Invoke(saved);
    }

    /// <summary>Writes what the window shows to a PNG file of the data folder.</summary>
    public static void TakeScreenshot(string path, int sizeFactor = 1)
    {
        using Bitmap bitmap = Bitmap.OfWindow(sizeFactor);
        SaveOutImage(path, KRTImageFormats.PNG, bitmap);
    }

    public static void TakeScreenshot(Camera camera, string path)
    {
        using Bitmap bitmap = Bitmap.OfCamera(camera);
        SaveOutImage(path, KRTImageFormats.PNG, bitmap);
    }

    /// <summary>Every active object, not only the roots.</summary>
    public static SceneObject[] GetAllRootSceneObjectsInScene() =>
        [.. SceneObject.Roots.SelectMany(WithDescendants).Where(static found => found.ActiveInTree)];

    /// <summary>Every active object with all its descendants, so most objects appear more than once.</summary>
    public static SceneObject[] GetAllSceneObjectsInScene() => [.. GetAllRootSceneObjectsInScene().SelectMany(WithDescendants)];

    [return: NotNullIfNotNull(nameof(transform))]
    public static Transform? GetRootTransform(Transform? transform)
    {
        while (transform?.Parent is { } parent)
            transform = parent;
        return transform;
    }

    /// <summary>The path from the root, such as "Root/Child/Leaf"; empty for null.</summary>
    public static string GetFullPath(Transform? transform) => transform?.Object.Path ?? "";

    public static T NewSceneObjectWithComponent<T>(string name, SceneObject? parent = null) where T : Component, new() =>
        new SceneObject(name, parent).Add<T>();

    private static IEnumerable<SceneObject> WithDescendants(SceneObject top) => top.Children.SelectMany(WithDescendants).Prepend(top);
}
