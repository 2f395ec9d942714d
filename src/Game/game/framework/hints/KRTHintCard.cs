namespace KRT.Common;

/// <summary>A hint card: a copy of a card that shows where the card could be moved.</summary>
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

    /// <summary>Touches pass through to the real card below.</summary>
    public override bool IsTouchable() => false;

    public override string ToString() => $"[KRTHintCard: rank={rank}, suit={suit}]";
}
