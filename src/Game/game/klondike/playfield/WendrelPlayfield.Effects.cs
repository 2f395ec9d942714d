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

    /// <summary>Makes the four effects.</summary>
    public void CreateSuitEffects()
    {
        foreach (KRTCard.Suit suit in GameLogic.WENDREL_SUITS)
            suitEffects.Add(new SceneObject($"{suit}Effect", Object).Add<KRTSuitParticleSystem>(effect => effect.suit = suit));
    }
}
