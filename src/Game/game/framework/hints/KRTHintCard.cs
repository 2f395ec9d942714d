namespace KRT.Common;

/// <summary>A copy of a card that shows where it could go.</summary>
public sealed class KRTHintCard : KRTCard
{
    public KRTHintCardGlow hintGlow { get; private set; } = null!;

    public static KRTHintCard CreateHintCardFromSource(KRTCard source, Material? glowMaterial)
    {
        KRTHintCard card = new SceneObject($"Hint_{source.Object.Name}", source.Object.Parent).Add<KRTHintCard>();
        card.SetCardGeometry(new KRTMeshComponents(card.Object.Add<MeshRenderer>(
            static renderer => (renderer.Mesh, renderer.Order) = (KRTCardLoaderLogic.CreateCardMesh(), 1))));
        CopyCard(source, card, makeMaterialCopies: false);
        card.hintGlow = KRTHintCardGlow.CreateHintCardGlow(glowMaterial, card.Object);
        return card;
    }

    /// <summary>Nobody can take it: the card below counts.</summary>
    public override bool IsTouchable() => false;

    public override string ToString() => $"[KRTHintCard: rank={rank}, suit={suit}]";
}
