using System.Globalization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Builds the card meshes: a double-sided quad for each card, and one shadow mesh for all. A subclass supplies the sprites.
/// </summary>
public abstract class KRTCardLoaderLogic(Material cardDefaultMaterial, float colliderScaleFactor)
{
    private const int VERTS_PER_FACE = 4, NUMBER_OF_FACES = 2;

    private static ReadOnlySpan<ushort> CARD_TRIANGLES => [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7];

    private readonly Mesh sharedShadowMesh = new();

    public KRTEvent onCardAtlasChanged { get; } = new();

    public abstract bool isRepainting { get; }

    protected float colliderScaleFactor { get; } = colliderScaleFactor;

    /// <summary>The material of all cards and shadows. Its texture holds all their sprites.</summary>
    protected Material cardDefaultMaterial { get; } = cardDefaultMaterial.Copy();

    public virtual void Configure(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? customCardImage, KRTCardLoader.OnConfigured? callback)
    { }

    public abstract void LoadForLayout(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? customCardImage, KRTCardLoader.OnConfigured? callback);

    public abstract void SetCardImage(KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height);

    public abstract void SetCardImageWithResourceName(
        KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height);

    public abstract void SetCardTagetPixelSize(Vector2 portrait, Vector2 landscape);

    public virtual void GetRawCardData(string spriteName, out Texture? texture, out Rect rectangle) =>
        (texture, rectangle) = (null, default);

    public abstract void UpdateSharedCardShadowMesh(KRTCardShadowDefinition design, float widthHeightRatio, float height);

    /// <summary>Creates the card's geometry if it has none. The card has no size until a face or a back is set.</summary>
    public void CreateCard(KRTCard card, KRTCardFaceDefinition? face, KRTCardBackDefinition? back, float widthHeightRatio, float height)
    {
        if (card.cardComponents is null)
        {
            card.SetCardGeometry(CreateDoubleSidedQuad(card.Object, attachCollider: true));
            InstantiateCardShadowUnderSceneObject(card);
        }
        if (face is not null)
            SetCardImage(card, KRTCard.Side.Front, face, widthHeightRatio, height);
        if (back is not null)
            SetCardImage(card, KRTCard.Side.Back, back, widthHeightRatio, height);
    }

    public void InstantiateCardShadowUnderSceneObject(KRTCard card) =>
        card.SetShadowGeometry(new KRTMeshComponents(new SceneObject("Shadow", card.Object).Add<MeshRenderer>(
            renderer => (renderer.Mesh, renderer.Material) = (sharedShadowMesh, cardDefaultMaterial))));

    /// <param name="attachCollider">Whether the quad can be touched.</param>
    public KRTMeshComponents CreateDoubleSidedQuad(SceneObject owner, bool attachCollider)
    {
        // A card is drawn over its shadow, which lies at the same depth.
        MeshRenderer renderer = owner.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Order) = (CreateCardMesh(), cardDefaultMaterial, 1));
        return new KRTMeshComponents(renderer) { collider = attachCollider ? Vector2.Zero : null };
    }

    public static Mesh CreateCardMesh()
    {
        const int vertices = NUMBER_OF_FACES * VERTS_PER_FACE;
        var mesh = new Mesh
        {
            Positions = new Vector3[vertices],
            Uvs = new Vector2[vertices],
            Colors = new Color[vertices],
            Triangles = CARD_TRIANGLES.ToArray(),
        };
        mesh.Colors.Fill(Color.White);
        return mesh;
    }

    public static string FormatCardFaceName(KRTCard card, string nameFormat) => FormatCardFaceName(card.suit, card.rank, nameFormat);

    public static string FormatCardFaceName(KRTCard.Suit suit, KRTCard.Rank rank, string nameFormat) =>
        string.Format(CultureInfo.InvariantCulture, nameFormat, char.ToLowerInvariant(suit.ToString()[0]), (int)rank);

    /// <summary>Sets the sprite and the size of one side of a card's quad.</summary>
    public virtual void SetQuadImage(
        KRTMeshComponents components, KRTCard.Side side, Material material, Vector2 size, Rect textureRectangle)
    {
        if (components is not { renderer: { } renderer, mesh: { } mesh })
            return;
        // The back is seen after a half turn, so it is mirrored here.
        float x = size.X / (side == KRTCard.Side.Back ? -2 : 2), y = size.Y / 2;
        int first = VERTS_PER_FACE * (int)side;
        ReadOnlySpan<Vector3> vertices = [new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)];
        ReadOnlySpan<Vector2> uvs =
        [
            textureRectangle.Min, new(textureRectangle.X, textureRectangle.Top),
            textureRectangle.Max, new(textureRectangle.Right, textureRectangle.Y),
        ];
        vertices.CopyTo(mesh.Positions[first..]);
        uvs.CopyTo(mesh.Uvs[first..]);
        mesh.Changed();
        components.SetSize(size, colliderScaleFactor);
        if (renderer.Material != material)
            renderer.Material = material;
    }

    /// <summary>
    /// Rebuilds the shared shadow mesh, leaving out the middle that the card hides. <paramref name="inner"/> gives that middle in fractions
    /// of the shadow, from its upper left corner.
    /// </summary>
    protected void UpdateSharedShadowMesh(Vector2 offset, Rect inner, Rect textureRectangle, float widthHeightRatio, float height)
    {
        float width = (widthHeightRatio > 0 ? widthHeightRatio : GetRatio(textureRectangle)) * height;
        var outer = new Rect(offset.X - width / 2, offset.Y - height / 2, width, height);
        sharedShadowMesh.Clear();
        // Four rectangles rather than trapezoids: slanted triangles are slow to fill without a graphics card.
        ReadOnlySpan<Rect> frame =
        [
            new(0, 0, 1, inner.Y), new(0, inner.Top, 1, 1 - inner.Top),
            new(0, inner.Y, inner.X, inner.Height), new(inner.Right, inner.Y, 1 - inner.Right, inner.Height),
        ];
        foreach (Rect part in frame)
        {
            AddPart(part);
            // The mirrored copy is seen from the other side of the card.
            AddPart(part with { X = part.Right, Width = -part.Width });
        }
        sharedShadowMesh.Changed();

        void AddPart(Rect part) => sharedShadowMesh.Add(PartOf(outer, part), PartOf(textureRectangle, part), Color.White);
    }

    /// <summary>The aspect ratio, in pixels, of a UV rectangle of the card texture.</summary>
    protected float GetRatio(Rect textureRectangle) => cardDefaultMaterial.Texture is { } texture
        ? textureRectangle.Width * texture.Width / (textureRectangle.Height * texture.Height) : 1;

    private static Rect PartOf(Rect area, Rect fractions) => new(
        area.X + fractions.X * area.Width, area.Top - fractions.Top * area.Height,
        fractions.Width * area.Width, fractions.Height * area.Height);
}
