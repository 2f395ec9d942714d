/*
 * Picks the animation that plays after a win and tracks which ones the player has collected.
 * Initialize supplies the weighted pool and the ordered packs, and LoadMyData the collected names.
 * CreateRandomAnimation asks ChooseFromPacks first and falls back on the weighted pool.
 * HandleWinningAnimationPlayed records the name that was played, and the repeat counter it keeps
 * decides when ChooseFromPacks must offer something uncollected. Collected animations are matched
 * by name, so renaming one makes it uncollected again.
 */
using System.Globalization;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>
/// Winning animations (card shows, to the player): chooses the one to play after a win, and saves the player's collection.
/// </summary>
public class KRTWinningAnimations : KRTISaveable
{
    private const string UNLOCKED_WINNING_ANIMATIONS_KEY = "UNLOCKED_WINNING_ANIMATIONS",
        NUM_WINS_SINCE_LAST_WINNING_ANIMATION_UNLOCK_KEY = "NUM_WINS_SINCE_LAST_WINNING_ANIMATION_UNLOCK",
        HAS_SHOWN_WINNING_ANIMATION_COLLECTION_NEW_FEATURE_PROMPT_KEY = "HAS_SHOWN_WINNING_ANIMATION_COLLECTION_NEW_FEATURE_PROMPT";
    /// <summary>
    /// Names must not contain this character, because loading splits the saved string at each one.
    /// </summary>
    private const char UNLOCKED_WINNING_ANIMATIONS_DELIMITER = ',';
    /// <summary>
    /// A counter value that rules out a repeat at once, just as reaching the guaranteed number of
    /// wins does.
    /// </summary>
    private const int FORCE_NEW = -1;

    private static readonly Static<string> s_lastAnimationPlayedDescription = new(static () => "");

    private readonly HashSet<string> unlockedWinningAnimations = [];
    private KRTWeightedList<KRTWinningAnimationObject> weightedWinningAnimations = [];
    private int numWinsSinceLastWinningAnimationUnlock;
    /// <summary>
    /// Set by the first choice from a non-empty pool, so the foundations passed to that call settle
    /// the weights for later ones.
    /// </summary>
    private bool hasAdjustedWeightsForGame;

    /// <summary>A description of the last animation created, for analytics and support reports.</summary>
    public static string lastAnimationPlayedDescription => s_lastAnimationPlayedDescription.Value!;

    /// <summary>The animation created in advance for the next win.</summary>
    public KRTWinningAnimationBase? cachedAnimation { get; set; }

    /// <summary>The name of the most recently chosen animation.</summary>
    public string cachedAnimationName { get; set; } = "";

    public IReadOnlyList<KRTWinningAnimationPack> winningAnimationPacks { get; private set; } = [];

    public bool hasShownWinningAnimationCollectionNewFeaturePrompt { get; set; }

    /// <summary>After this many repeats in a row, the next animation is an uncollected one.</summary>
    public virtual int numWinsToGuaranteeNewWinningAnimationUnlock => 10;

    private static bool isCollecting => KRTGameLogic.instance.IsCollectingWinningAnimations();

    public void Initialize(KRTWinningAnimationsList? list)
    {
        SetWinningAnimationObjects(list?.winningAnimationObjects ?? []);
        winningAnimationPacks = list?.winningAnimationPacks ?? [];
    }

    /// <summary>
    /// Creates nothing while an animation is cached, whatever the arguments, so a new deck or
    /// layout takes effect only once the cache is emptied.
    /// </summary>
    public void CacheWinningAnimation(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) =>
        cachedAnimation ??= CreateRandomAnimation(foundations, deck, playfieldRect, screenRect, cardRect);

    public void ClearCachedAnimation() => (cachedAnimation, cachedAnimationName) = (null, "");

    /// <summary>Does nothing: the debug screen plays its winning animations itself.</summary>
    public void DebugSetNextWinningAnimationCached(
        int index, IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    { }

    /// <summary>Chooses and creates an animation. The caller must initialise it.</summary>
    public KRTWinningAnimationBase CreateRandomAnimation(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        // An empty pool still yields an animation, but the cached name and the last description
        // keep their earlier values.
        if (weightedWinningAnimations.Count == 0)
            return new KRTWinningAnimationPathShape(deck, 3, 1, playfieldRect, screenRect, cardRect);
        if (!hasAdjustedWeightsForGame && foundations is not { Count: > 0 })
        {
            foreach (KRTWinningAnimationObject entry in weightedWinningAnimations.Where(static entry => entry.requiresFoundationStack))
                entry.weight = 0;
        }
        hasAdjustedWeightsForGame = true;
        // The pack choice is null when the game is not collecting, has no packs, has completed
        // them all, or drew an empty slot. The weighted pool then decides.
        KRTWinningAnimationObject chosen = ChooseFromPacks() ?? weightedWinningAnimations.GetRandomItem();
        cachedAnimationName = chosen.name;
        KRTWinningAnimationBase animation = chosen.GetWinningAnimation(deck, playfieldRect, screenRect, cardRect);
        s_lastAnimationPlayedDescription.Value = $"{chosen.name}({chosen.animType}){animation.GetAdditionalDescription()}";
        return animation;
    }

    /// <summary>Records that an animation was played. Returns whether it was newly collected.</summary>
    public bool HandleWinningAnimationPlayed(string name)
    {
        // Add returns false for a name already in the set, which makes this win a repeat and moves
        // the counter towards the guarantee.
        if (!unlockedWinningAnimations.Add(name))
        {
            numWinsSinceLastWinningAnimationUnlock++;
            return false;
        }
        numWinsSinceLastWinningAnimationUnlock = 0;
        // The size of the first pack serves as the step for the whole collection. If it is 5, the
        // 10th collected name reports animationpack_2 and the 11th reports no step. Without packs
        // the step is 0, and the check below avoids dividing by it.
        int total = unlockedWinningAnimations.Count, step = winningAnimationPacks is [var first, ..] ? first.winningAnimations.Count : 0;
        Report("RewardReceived", new() { ["reward"] = name, ["total"] = total.ToString(CultureInfo.InvariantCulture) });
        if (step > 0 && total % step == 0)
            Report("StepCompleted", new() { ["stepcompleted"] = FormattableString.Invariant($"animationpack_{total / step}") });
        return true;

        static void Report(string name, Dictionary<string, string> parameters) =>
            KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name, parameters);
    }

    public bool HasWinningAnimationBeenCollected(string name) => unlockedWinningAnimations.Contains(name);

    /// <summary>Returns the index of the first incomplete pack, or of the last pack when all are complete.</summary>
    public int GetCurrentWinningAnimationPackIndex()
    {
        for (int i = 0; i < winningAnimationPacks.Count; i++)
        {
            if (GetUncollectedWinningAnimationsForPackIndex(i).Count > 0)
                return i;
        }
        // With no packs this is -1, which GetUncollectedWinningAnimationsForPackIndex cannot take,
        // so ChooseFromPacks checks for packs first.
        return winningAnimationPacks.Count - 1;
    }

    public List<KRTWinningAnimationObject> GetUncollectedWinningAnimationsForPackIndex(int index) =>
        [.. winningAnimationPacks[index].Animations.Where(animation => !HasWinningAnimationBeenCollected(animation.name))];

    /// <summary>Returns -1 if no pack matches, as does <see cref="GetPackIndexForPackName"/>.</summary>
    public int GetWinningAnimationPackIndexWithAnimation(string name) =>
        FindPack(pack => pack.Animations.Any(animation => animation.name == name));

    public int GetPackIndexForPackName(string packName) => FindPack(pack => pack.packName == packName);

    /// <summary>
    /// Counts the pack in progress as well: with 3 packs and only the first complete, the index is
    /// 1 and the text is 2/3. No packs gives 0/0.
    /// </summary>
    public string GetAnimationPacksCollectedDescription() =>
        FormattableString.Invariant($"{GetCurrentWinningAnimationPackIndex() + 1}/{winningAnimationPacks.Count}");

    public string GetWinningAnimationsCollectedDescription() =>
        FormattableString.Invariant($"{unlockedWinningAnimations.Count}/{weightedWinningAnimations.Count}");

    /// <summary>
    /// The count is a number of packs, not an index: 2 adds the names of packs 0 and 1. Names
    /// already collected stay, and the repeat counter is unchanged.
    /// </summary>
    public void RestoreAllAnimsUpToPack(int count) =>
        unlockedWinningAnimations.UnionWith(
            winningAnimationPacks.Take(count).SelectMany(static pack => pack.Animations).Select(static animation => animation.name));

    public virtual void SaveMyData(KRTIStorageWriter writer)
    {
        // Loading leaves the set empty when the game is not collecting, so writing it here would
        // replace a saved collection with nothing.
        if (!isCollecting)
            return;
        writer.SetString(
            UNLOCKED_WINNING_ANIMATIONS_KEY,
            string.Concat(unlockedWinningAnimations.Select(static name => name + UNLOCKED_WINNING_ANIMATIONS_DELIMITER)));
        writer.SetInt(NUM_WINS_SINCE_LAST_WINNING_ANIMATION_UNLOCK_KEY, numWinsSinceLastWinningAnimationUnlock);
        writer.SetBool(HAS_SHOWN_WINNING_ANIMATION_COLLECTION_NEW_FEATURE_PROMPT_KEY, hasShownWinningAnimationCollectionNewFeaturePrompt);
    }

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        // Cleared before the check, because loaded names are merged into the set and would
        // otherwise mix with those already there.
        unlockedWinningAnimations.Clear();
        if (!isCollecting)
            return;
        UpdateUnlockedWinningAnimationsWithDataFromString(reader.GetString(UNLOCKED_WINNING_ANIMATIONS_KEY, ""));
        numWinsSinceLastWinningAnimationUnlock = reader.GetInt(NUM_WINS_SINCE_LAST_WINNING_ANIMATION_UNLOCK_KEY, 0);
        hasShownWinningAnimationCollectionNewFeaturePrompt =
            reader.GetBool(HAS_SHOWN_WINNING_ANIMATION_COLLECTION_NEW_FEATURE_PROMPT_KEY, defaultValue: false);
    }

    private void SetWinningAnimationObjects(IEnumerable<KRTWinningAnimationObject> objects) => weightedWinningAnimations = new(objects);

    /// <summary>
    /// Saving puts a delimiter after each name, last one included, so the split would end with an
    /// empty entry, which is dropped. An empty string adds nothing.
    /// </summary>
    private void UpdateUnlockedWinningAnimationsWithDataFromString(string names) =>
        unlockedWinningAnimations.UnionWith(names.Split(UNLOCKED_WINNING_ANIMATIONS_DELIMITER, StringSplitOptions.RemoveEmptyEntries));

    // Packs unlock in order. Chooses any animation of the unlocked packs, or an uncollected one after too many repeats. Choosing an empty
    // slot returns null.
    private KRTWinningAnimationObject? ChooseFromPacks()
    {
        if (!isCollecting || winningAnimationPacks.Count == 0)
            return null;
        int current = GetCurrentWinningAnimationPackIndex();
        List<KRTWinningAnimationObject> missing = GetUncollectedWinningAnimationsForPackIndex(current);
        // The current pack has nothing missing only when all packs are complete, since the index
        // then stays at the last one.
        if (missing.Count == 0)
            return null;
        // With the default limit of 10, counts 0 to 9 allow a repeat, and the tenth repeat in a
        // row makes the next choice an uncollected animation.
        bool mayRepeat = numWinsSinceLastWinningAnimationUnlock != FORCE_NEW &&
            numWinsSinceLastWinningAnimationUnlock < numWinsToGuaranteeNewWinningAnimationUnlock;
        // If the current index is 1, the first branch draws from packs 0 and 1, so it can also
        // give something new.
        return mayRepeat
            ? winningAnimationPacks.Take(current + 1).SelectMany(static pack => pack.winningAnimations).ToList().SelectRandom()
            : missing.SelectRandom();
    }

    private int FindPack(Predicate<KRTWinningAnimationPack> matches)
    {
        for (int i = 0; i < winningAnimationPacks.Count; i++)
        {
            if (matches(winningAnimationPacks[i]))
                return i;
        }
        return -1;
    }
}
