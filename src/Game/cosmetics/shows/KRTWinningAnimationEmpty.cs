/*
 * Hides the cards and reports the given seconds as its duration; without a time limit it ends
 * itself as soon as it starts.
 */
namespace KRT.Common;

/// <summary>An empty winning animation: it shows nothing and only waits for its duration.</summary>
public sealed class KRTWinningAnimationEmpty : KRTWinningAnimationBase
{
    public KRTWinningAnimationEmpty(KRTDeck deck, float seconds) : base(deck, default, default, default) => timeLimit = seconds;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    { }

    public override void StartSequence(Action? onCompleted)
    {
        base.StartSequence(onCompleted);
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        // There is nothing to wait for in this case, so the sequence ends here and still asks for
        // the callback.
        if (!HasTimeLimit())
            CancelSequence(performCallback: true, immediate: false);
    }

    /// <summary>
    /// No motion has to be wound down, so immediate makes no difference.
    /// </summary>
    public override void CancelSequence(bool performCallback, bool immediate) => Cleanup(performCallback);

    public override float GetDuration() => timeLimit;
}
