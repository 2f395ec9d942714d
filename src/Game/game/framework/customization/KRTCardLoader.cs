using KRT.UI;

namespace KRT.Common;

/// <summary>Gives every card its shape and its pictures.</summary>
public class KRTCardLoader
{
    /// <summary>Hears whether the pictures are there.</summary>
    public delegate void OnConfigured(bool success);

    public KRTEvent onCardAtlasChanged { get; set; } = new();

    public virtual void Init(Vector2 portraitCardSize, Vector2 landscapeCardSize) { }

    public virtual void SetTargetPixelSize(Vector2 portraitCardSize, Vector2 landscapeCardSize) { }

    public virtual void Configure(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow, OnConfigured? callback) => callback?.Invoke(true);

    public virtual void LoadForLayout(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        OnConfigured? callback) => callback?.Invoke(true);

    public virtual void CreateCard(KRTCard card, float widthHeightRatio, float height) { }

    public virtual void SetCardImage(KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height) { }

    public virtual void UpdateShadowMesh(KRTCardShadowDefinition design, float widthHeightRatio, float height) { }
}
