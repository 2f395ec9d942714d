using System.Globalization;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Gives every card its shape and its pictures. All pictures lie in one texture, painted at exactly the cards' size and kept
/// in the data folder until the design or the size changes.
/// </summary>
public class KRTCardLoader
{
    /// <summary>Hears whether the pictures are there.</summary>
    public delegate void OnConfigured(bool success);

    private const string ATLAS_FILE = "CardAtlas.png", SHADOW = "shadow";

    // The shadow's drawing reaches beyond the card by the same measure on both axes of the card's 188 by 280.
    private static readonly Vector2 s_shadowSize = new(211.4f / 280, 310.6f / 280);

    private readonly KRTAtlas cardAtlas = new();
    private readonly Material cardMaterial = new();
    private readonly Mesh sharedShadowMesh = new();
    private Vector2 _portraitSize = new(102, 152), _landscapeSize = new(102, 152);

    public KRTEvent onCardAtlasChanged { get; set; } = new();

    /// <summary>A card can be touched this much beyond its edge.</summary>
    public float colliderScaleFactor { get; set; } = 1;

    public virtual void Init(Vector2 portraitCardSize, Vector2 landscapeCardSize) => SetTargetPixelSize(portraitCardSize, landscapeCardSize);

    public virtual void SetTargetPixelSize(Vector2 portraitCardSize, Vector2 landscapeCardSize) =>
        (_portraitSize, _landscapeSize) = (portraitCardSize, landscapeCardSize);

    /// <summary>Paints the pictures anew.</summary>
    public virtual void Configure(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow, OnConfigured? callback)
    {
        KRTLayout.LayoutOrientations orientation = KRTUIManager.currentLayout.orientation;
        cardAtlas.RegenerateAtlas(PaintAll(face, back, shadow, GetSize(orientation)), GetValidationText(orientation, face, back, shadow));
        try
        {
            cardAtlas.SaveToFile(ATLAS_FILE);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            KRTLogger.LogWarning(e);
        }
        Use(callback);
    }

    /// <summary>Takes the kept pictures when they fit, else paints them. Nothing happens when the present ones still fit.</summary>
    public virtual void LoadForLayout(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        OnConfigured? callback)
    {
        string validation = GetValidationText(orientation, face, back, shadow);
        if (cardMaterial.Texture is not null && cardAtlas.Validate(validation))
            return;
        if (cardAtlas.LoadFromFile(ATLAS_FILE, validation))
            Use(callback);
        else
            Configure(face, back, shadow, callback);
    }

    public virtual void CreateCard(KRTCard card, float widthHeightRatio, float height)
    {
        if (card.cardComponents is not null)
            return;
        var quad = new Mesh
        {
            Positions = new Vector3[8], Uvs = new Vector2[8], Triangles = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7], Colors = new Color[8],
        };
        quad.Colors.Fill(Color.White);
        card.cardComponents = new KRTMeshComponents(card.Object.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Order) = (quad, cardMaterial, 1)));
        card.shadowComponents = new KRTMeshComponents(
            new SceneObject("Shadow", card.Object).Add<MeshRenderer>(r => (r.Mesh, r.Material) = (sharedShadowMesh, cardMaterial)));
    }

    public virtual void SetCardImage(KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height)
    {
        string name = side == KRTCard.Side.Front ? FormatCardFaceName(card.suit, card.rank, design.resourceName) : design.resourceName;
        if (card.cardComponents?.mesh is not { } mesh || !cardAtlas.ContainsSprite(name))
            return;
        Rect uv = cardAtlas[name]!.spriteRect;
        float y = height / 2, x = (widthHeightRatio > 0 ? widthHeightRatio : GetRatio(uv)) * y;
        // The back is seen after a half turn, so it is mirrored here.
        if (side == KRTCard.Side.Back)
            x = -x;
        int first = 4 * (int)side;
        ReadOnlySpan<Vector3> corners = [new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)];
        ReadOnlySpan<Vector2> places = [new(uv.X, uv.Y), new(uv.X, uv.Top), new(uv.Right, uv.Top), new(uv.Right, uv.Y)];
        corners.CopyTo(mesh.Positions[first..]);
        places.CopyTo(mesh.Uvs[first..]);
        mesh.Changed();
    }

    /// <summary>One shadow serves all cards.</summary>
    public virtual void UpdateShadowMesh(KRTCardShadowDefinition design, float widthHeightRatio, float height)
    {
        if (!cardAtlas.ContainsSprite(SHADOW))
            return;
        sharedShadowMesh.Clear();
        sharedShadowMesh.Add(new Rect(-s_shadowSize.X / 2, -s_shadowSize.Y / 2, s_shadowSize.X, s_shadowSize.Y), cardAtlas[SHADOW]!.spriteRect);
        sharedShadowMesh.Triangles = [0, 1, 2, 0, 2, 3, 0, 2, 1, 0, 3, 2];
    }

    public void GetRawFrontImage(KRTCard.Suit suit, KRTCard.Rank rank, KRTCardFaceDefinition face, out Texture? texture, out Rect rectangle) =>
        GetRawCardData(FormatCardFaceName(suit, rank, face.resourceName), out texture, out rectangle);

    public void GetRawBackImage(KRTCardBackDefinition back, out Texture? texture, out Rect rectangle) =>
        GetRawCardData(back.resourceName, out texture, out rectangle);

    public static string FormatCardFaceName(KRTCard.Suit suit, KRTCard.Rank rank, string format) =>
        string.Format(CultureInfo.InvariantCulture, format, char.ToLowerInvariant(suit.ToString()[0]), (int)rank);

    private void GetRawCardData(string name, out Texture? texture, out Rect rectangle)
    {
        KRTAtlasSprite? sprite = cardAtlas.ContainsSprite(name) ? cardAtlas[name] : null;
        texture = sprite is null ? null : cardAtlas.atlasTexture;
        rectangle = sprite?.spriteRect ?? default;
    }

    private void Use(OnConfigured? callback)
    {
        cardMaterial.Texture = cardAtlas.atlasTexture;
        callback?.Invoke(true);
        onCardAtlasChanged.Trigger();
    }

    private Vector2 GetSize(KRTLayout.LayoutOrientations orientation) =>
        orientation == KRTLayout.LayoutOrientations.Portrait ? _portraitSize : _landscapeSize;

    private string GetValidationText(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        Vector2 size = GetSize(orientation);
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{KRTUtil.versionFull}-{face.UniqueId}-{back.UniqueId}-{shadow.UniqueId}-{MathF.Round(size.X)}x{MathF.Round(size.Y)}");
    }

    private float GetRatio(Rect uv) => uv.Width * cardAtlas.atlasTexture!.Width / (uv.Height * cardAtlas.atlasTexture.Height);

    private static List<(string, Bitmap)> PaintAll(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow, Vector2 size)
    {
        var names = new List<(string Name, string Path, float Scale)>();
        foreach (KRTCard.Suit suit in (ReadOnlySpan<KRTCard.Suit>)[KRTCard.Suit.Spades, KRTCard.Suit.Diamonds, KRTCard.Suit.Clubs, KRTCard.Suit.Hearts])
        {
            foreach (KRTCard.Rank rank in KRTCard.allRanks)
            {
                string name = FormatCardFaceName(suit, rank, face.resourceName);
                names.Add((name, $"{face.assetBundleName}/{name}.svg", 1));
            }
        }
        names.Add((back.resourceName, $"{back.assetBundleName}/{back.resourceName}.svg", 1));
        names.Add((SHADOW, $"{shadow.assetBundleName}/{shadow.resourceName}.svg", s_shadowSize.Y));
        byte[]?[] files = [.. names.Select(static n => Content.Load<byte[]>(n.Path))];
        var pictures = new Bitmap?[names.Count];
        // Reading a court card takes as long as a frame: all processors share the work.
        Parallel.For(0, names.Count, i =>
        {
            if (files[i] is { } svg)
                pictures[i] = new Drawing(svg).Paint(Math.Max(1, (int)MathF.Round(size.Y * names[i].Scale)));
        });
        return [.. names.Zip(pictures).Where(static p => p.Second is not null).Select(static p => (p.First.Name, p.Second!))];
    }
}
