using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Gives every card its mesh and sprites. Call <see cref="Init"/> first, then <see cref="LoadForLayout"/> for each window size and <see
/// cref="Configure"/> for each change of the designs.
/// </summary>
public class KRTCardLoader
{
    /// <summary>Callback that reports whether the card sprites were loaded.</summary>
    public delegate void OnConfigured(bool success);

    /// <summary>The card sizes of designs that come in fixed resolutions.</summary>
    public static readonly Vector2 CARDSIZE_1X = new(67, 100), CARDSIZE_2X = new(102, 152), CARDSIZE_3X = new(188, 280);

    private KRTCardLoaderLogic? loaderLogic;

    public Material cardDefaultMaterial { get; set; } = new();

    /// <summary>How much larger than its sprite a card's touch area is for a finger.</summary>
    public float colliderScaleFactor { get; set; } = 1.17f;

    /// <summary>Fires when the atlas is replaced: every sprite may have moved.</summary>
    public KRTEvent onCardAtlasChanged { get; } = new();

    /// <summary>Whether the cards still show their old sprites while the new ones are painted.</summary>
    public bool isRepainting => loaderLogic is { isRepainting: true };

    public virtual void Init(Vector2 portraitCardSize, Vector2 landscapeCardSize)
    {
        loaderLogic = new KRTCardAtlasLoaderLogic(portraitCardSize, landscapeCardSize, cardDefaultMaterial, colliderScaleFactor);
        loaderLogic.onCardAtlasChanged.Subscribe(onCardAtlasChanged.Trigger);
    }

    /// <summary>Sets the card sizes, in pixels, for portrait and landscape. Takes effect with the next load.</summary>
    public void SetTargetPixelSize(Vector2 portraitCardSize, Vector2 landscapeCardSize) =>
        loaderLogic?.SetCardTagetPixelSize(portraitCardSize, landscapeCardSize);

    /// <summary>Switches to other designs.</summary>
    public void Configure(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow, OnConfigured? callback,
        KRTCustomCardImageDefinition? customCardImage = null) =>
        loaderLogic?.Configure(face, back, shadow, customCardImage, callback);

    /// <summary>Loads the atlas for an orientation. If the current atlas fits, nothing happens and the callback is not called.</summary>
    public void LoadForLayout(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        OnConfigured? callback, KRTCustomCardImageDefinition? customCardImage = null) =>
        loaderLogic?.LoadForLayout(orientation, face, back, shadow, customCardImage, callback);

    public void CreateCard(KRTCard card, float widthHeightRatio, float height) => CreateCard(card, null, null, widthHeightRatio, height);

    public void CreateCard(KRTCard card, KRTCardFaceDefinition? face, KRTCardBackDefinition? back, float widthHeightRatio, float height) =>
        loaderLogic?.CreateCard(card, face, back, widthHeightRatio, height);

    /// <param name="widthHeightRatio">0 or less uses the sprite's own ratio.</param>
    public void SetCardImage(KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height) =>
        loaderLogic?.SetCardImage(card, side, design, widthHeightRatio, height);

    public void SetCardImageWithResourceName(
        KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height) =>
        loaderLogic?.SetCardImageWithResourceName(card, side, design, widthHeightRatio, height);

    /// <summary>Rebuilds the shadow mesh, which all cards share.</summary>
    public void UpdateShadowMesh(KRTCardShadowDefinition design, float widthHeightRatio, float height) =>
        loaderLogic?.UpdateSharedCardShadowMesh(design, widthHeightRatio, height);

    public void SetQuadImage(KRTMeshComponents components, KRTCard.Side side, Material material, Vector2 size, Rect textureRectangle) =>
        loaderLogic?.SetQuadImage(components, side, material, size, textureRectangle);

    /// <summary>The atlas texture and the UV rectangle of a card face.</summary>
    public void GetRawFrontImage(
        KRTCard.Suit suit, KRTCard.Rank rank, KRTCardFaceDefinition face, out Texture? texture, out Rect rectangle) =>
        GetRawCardData(KRTCardLoaderLogic.FormatCardFaceName(suit, rank, face.resourceName), out texture, out rectangle);

    public void GetRawBackImage(KRTCardBackDefinition back, out Texture? texture, out Rect rectangle) =>
        GetRawCardData(back.resourceName, out texture, out rectangle);

    private void GetRawCardData(string spriteName, out Texture? texture, out Rect rectangle)
    {
        (texture, rectangle) = (null, default);
        loaderLogic?.GetRawCardData(spriteName, out texture, out rectangle);
    }
}
