using KRT.Common;

namespace Wendrel;

// The suit particle effects of cards that land on a foundation, and the hiding of covered shadows.
public partial class WendrelPlayfield
{
    private readonly List<KRTSuitParticleSystem> suitEffects = [];

    /// <summary>The particle system of a suit; null on a headless table.</summary>
    public KRTSuitParticleSystem? GetParticleSystemForSuit(KRTCard.Suit suit) => suitEffects.Find(effect => effect.suit == suit);

    /// <summary>Emits a burst of the suit's particles where a card has landed on a foundation.</summary>
    public void PlaySuitEffect(KRTCard.Suit suit, Vector3 place)
    {
        if (GetParticleSystemForSuit(suit) is not { } effect)
            return;
        effect.Transform.Position = place with { Z = 0 };
        effect.SetScale(GetCardScale(), WendrelPlayfieldPositionerBase.BACKGROUND_ELEMENT_Z);
        effect.Emit();
    }

    private void CoverShadows()
    {
        foreach (KRTCardStack pile in allStacks ?? [])
        {
            for (int i = 0; i < pile.cards.Count; i++)
            {
                bool isCovered = i + 1 < pile.cards.Count && IsCoveredBy(pile.cards[i + 1].Transform, pile.cards[i].Transform);
                pile.cards[i].SetShadowCovered(isCovered);
            }
        }
    }

    private static bool IsCoveredBy(Transform above, Transform below)
    {
        Vector3 distance = above.LocalPosition - below.LocalPosition;
        return distance is { X: 0, Y: 0 } && above.LocalScale == below.LocalScale;
    }

    /// <summary>Creates one particle system per suit.</summary>
    public void CreateSuitEffects()
    {
        foreach (KRTCard.Suit suit in GameLogic.WENDREL_SUITS)
            suitEffects.Add(new SceneObject($"{suit}Effect", Object).Add<KRTSuitParticleSystem>(effect => effect.suit = suit));
    }
}
