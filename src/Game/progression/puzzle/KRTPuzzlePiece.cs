namespace KRT.Common;

/// <summary>The meshes of one puzzle piece: its textured face, a beveled rim, and a white overlay for the flash.</summary>
public sealed class KRTPuzzlePiece : Component
{
    private const float RIM = 0.035f;

    private static readonly Vector2 LIGHT = Vector2.Normalize(new Vector2(-1, 1.4f));

    /// <summary>The white overlay's material. Its alpha is the strength of the flash.</summary>
    public Material flash { get; private set; } = null!;

    /// <param name="size">The side length of a cell.</param>
    /// <param name="picture">The center and size of the cell in texture coordinates.</param>
    public static KRTPuzzlePiece Create(
        string name, SceneObject parent, int outline, float size, (Vector2 Middle, float Size) picture, Material face, Material rim)
    {
        Vector2[] points = KRTPuzzleOutline.GetPoints(outline);
        KRTPuzzlePiece piece = new SceneObject(name, parent).Add<KRTPuzzlePiece>();
        Mesh mesh = MakeFace(points, size, picture);
        piece.flash = new Material { Color = Color.White.WithAlpha(0) };
        new SceneObject("Face", piece.Object).Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, face));
        new SceneObject("Rim", piece.Object).Add<MeshRenderer>(r => (r.Mesh, r.Material) = (MakeRim(points, size), rim));
        new SceneObject("Flash", piece.Object).Add<MeshRenderer>(r => (r.Mesh, r.Material) = (mesh, piece.flash));
        return piece;
    }

    private static Mesh MakeFace(Vector2[] points, float size, (Vector2 Middle, float Size) picture)
    {
        var mesh = new Mesh();
        foreach (Vector2 point in points)
            mesh.Add(new Vector3(point * size, 0), picture.Middle + point * picture.Size, Color.White);
        foreach (var (a, b, c) in KRTPuzzleOutline.Triangulate(points))
            mesh.Triangle(a, b, c);
        return mesh;
    }

    // The rim is bright where it faces the light and dark where it faces away.
    private static Mesh MakeRim(Vector2[] points, float size)
    {
        var mesh = new Mesh();
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 from = points[i], to = points[(i + 1) % points.Length];
            Vector2 way = Vector2.Normalize(to - from), outwards = new(-way.Y, way.X);
            float light = Vector2.Dot(outwards, LIGHT);
            Color shade = (light > 0 ? Color.White : Color.Black).WithAlpha(0.12f + 0.38f * MathF.Abs(light)), none = shade.WithAlpha(0);
            int first = mesh.Add(new Vector3(from * size, 0), default, shade);
            mesh.Add(new Vector3(to * size, 0), default, shade);
            mesh.Add(new Vector3((to - outwards * RIM) * size, 0), default, none);
            mesh.Add(new Vector3((from - outwards * RIM) * size, 0), default, none);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }
        return mesh;
    }
}
