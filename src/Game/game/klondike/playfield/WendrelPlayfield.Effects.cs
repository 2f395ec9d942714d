using KRT.Common;

namespace Wendrel;

// What celebrates a card that has come home.
public partial class WendrelPlayfield
{
    private readonly List<KRTSuitParticleSystem> suitEffects = [];

    /// <summary>The effect of a suit; none on a table that shows nothing.</summary>
    public KRTSuitParticleSystem? GetParticleSystemForSuit(KRTCard.Suit suit) => suitEffects.Find(effect => effect.suit == suit);

    /// <summary>A burst of the suit's sign where a card has come home.</summary>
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
                pile.cards[i].SetShadowCovered(i + 1 < pile.cards.Count && IsCoveredBy(pile.cards[i + 1].Transform, pile.cards[i].Transform));
        }
    }

    private static bool IsCoveredBy(Transform above, Transform below)
    {
        Vector3 distance = above.LocalPosition - below.LocalPosition;
        return distance is { X: 0, Y: 0 } && above.LocalScale == below.LocalScale;
    }

    /// <summary>Makes the four effects.</summary>
    public void CreateSuitEffects()
    {
        foreach (KRTCard.Suit suit in GameLogic.WENDREL_SUITS)
            suitEffects.Add(new SceneObject($"{suit}Effect", Object).Add<KRTSuitParticleSystem>(effect => effect.suit = suit));
    }
}
