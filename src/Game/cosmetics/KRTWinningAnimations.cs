/*
 * Gives the collection of card shows as a base whose virtual methods mostly do nothing or return
 * an empty answer, for a subclass to override. The state held here is the cached show with its
 * name and the flag for the prompt.
 */
namespace KRT.Common;

/// <summary>The player's collection of card shows.</summary>
public class KRTWinningAnimations : KRTISaveable
{
    public static string lastAnimationPlayedDescription => "";

    public KRTWinningAnimationBase? cachedAnimation { get; protected set; }

    public string cachedAnimationName { get; protected set; } = "";

    public virtual IReadOnlyList<object> winningAnimationPacks => [];

    public bool hasShownWinningAnimationCollectionNewFeaturePrompt { get; set; }

    public virtual void Initialize(KRTWinningAnimationsList? list) { }

    public virtual void CacheWinningAnimation(IReadOnlyList<KRTCardStack>? foundations, KRTDeck? deck, Rect playfield, Rect camera) { }

    /// <summary>
    /// A null result means that no show was created, so callers must be able to go on without one.
    /// </summary>
    public virtual KRTWinningAnimationBase? CreateRandomAnimation(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck? deck, Rect playfield, Rect camera, Rect card) => null;

    /// <summary>
    /// Leaves cachedAnimationName as it was.
    /// </summary>
    public virtual void ClearCachedAnimation() => cachedAnimation = null;

    public virtual bool HandleWinningAnimationPlayed(string name) => false;

    public virtual void RestoreAllAnimsUpToPack(int count) { }

    public virtual void SaveMyData(KRTIStorageWriter writer) { }

    public virtual void LoadMyData(KRTIStorageReader reader) { }
}
