namespace KRT.Common;

/// <summary>A show that the cards give after a win.</summary>
public abstract class KRTWinningAnimationBase : KRTWinningSequenceStep
{
    /// <summary>In seconds.</summary>
    public float timeLimit { get; set; }

    public bool centerOnRectParameters { get; set; }

    public abstract void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck? deck, Rect playfield, Rect screen, Rect card);
}
