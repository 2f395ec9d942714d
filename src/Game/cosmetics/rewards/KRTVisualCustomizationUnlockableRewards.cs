/*
 * Keeps a map from reward key to unlocked state, stores it as one string and applies it to the
 * designs. LoadMyData reads that string, loads the reward definitions, sets the status of each,
 * and then handles dynamic rewards and cross-promotion unlocks. Later unlocks go through
 * UnlockReward, which updates the map and the design together; the change reaches storage when
 * SaveMyData runs.
 */
using System.Globalization;
using System.Text.Json;

namespace KRT.Common;

/// <summary>Saves which rewards the player has unlocked, and makes only those designs available.</summary>
public class KRTVisualCustomizationUnlockableRewards : KRTISaveable
{
    public const string UNLOCKABLE_REWARDS_KEY = "KRTVisualCustomizationUnlockableRewards";

    private const char SEPARATOR = ',', EQUALS = '=';

    private static readonly JsonSerializerOptions s_format =
        new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    // Ordered, because the rewards are saved in insertion order.
    private readonly OrderedDictionary<string, bool> unlockableRewards = new(StringComparer.Ordinal);
    /// <summary>
    /// Empty until LoadMyData has run, so before that an unlock by key finds no definition and
    /// returns false.
    /// </summary>
    private IReadOnlyList<KRTVisualCustomizationReward> rewardDefinitions = [];

    /// <summary>
    /// A key that was never stored counts as locked.
    /// </summary>
    public bool IsRewardUnlocked(KRTVisualCustomizationReward reward) => unlockableRewards.GetValueOrDefault(reward.rewardKey);

    public void UnlockReward(KRTVisualCustomizationReward reward)
    {
        unlockableRewards[reward.rewardKey] = true;
        reward.SetRewardStatus(true);
    }

    /// <summary>Unlocks any design by reward type and resource id.</summary>
    public void AttemptToUnlockDynamicReward(KRTVisualCustomizationRewardType type, string resourceId) =>
        UnlockReward(KRTDynamicReward.CreateReward(type, resourceId));

    /// <summary>Returns whether the card back was newly unlocked.</summary>
    public bool AttemptToUnlockCardBackReward(string rewardKey, bool showMessage) =>
        AttemptToUnlockCardBackReward(GetRewardDefinition<KRTCardBackReward>(rewardKey), showMessage);

    public bool AttemptToUnlockCardBackReward(KRTCardBackReward? reward, bool showMessage)
    {
        // A null reward comes from a key without a matching definition. Returning early for an
        // unlocked one keeps its message from appearing again.
        if (reward is null || IsRewardUnlocked(reward))
            return false;
        if (showMessage)
            reward.ShowCardBackRewardMessagebox();
        UnlockReward(reward);
        return true;
    }

    public T? GetRewardDefinition<T>(string rewardKey) where T : KRTVisualCustomizationReward =>
        rewardDefinitions.OfType<T>().FirstOrDefault(reward => reward.rewardKey == rewardKey);

    /// <summary>
    /// Two rewards are stored as "A=1,B=0", which is why a key must not contain either separator.
    /// </summary>
    public virtual void SaveMyData(KRTIStorageWriter writer) => writer.SetString(
        UNLOCKABLE_REWARDS_KEY,
        string.Join(SEPARATOR, unlockableRewards.Select(static reward => $"{reward.Key}{EQUALS}{(reward.Value ? 1 : 0)}")));

    public virtual void LoadMyData(KRTIStorageReader reader)
    {
        // The saved states must be read first, because the loop below asks IsRewardUnlocked for
        // each definition and also switches locked designs off.
        Parse(reader.GetString(UNLOCKABLE_REWARDS_KEY, ""));
        rewardDefinitions = LoadRewardDefinitions();
        foreach (KRTVisualCustomizationReward reward in rewardDefinitions)
            reward.SetRewardStatus(IsRewardUnlocked(reward));
        // Dynamic rewards have no entry in the definitions, so they are recreated from their saved
        // keys.
        foreach ((string key, bool unlocked) in unlockableRewards)
        {
            if (KRTDynamicReward.SupportsRewardKey(key))
                KRTDynamicReward.ParseRewardKey(key)?.SetRewardStatus(unlocked);
        }
        // Comes last because it looks names up in the definitions and skips rewards that the save
        // has already unlocked.
        foreach (string name in KRTGameManagerBase.instance.GetCrossPromoUnlockableRewardNames())
            AttemptToUnlockCardBackReward(name, showMessage: false);
    }

    /// <summary>Loads the definitions of the unlockable rewards.</summary>
    protected virtual IReadOnlyList<KRTVisualCustomizationReward> LoadRewardDefinitions() =>
        Content.Load<string>("looks/rewards") is { } text ? JsonSerializer.Deserialize<KRTCardBackReward[]>(text, s_format) ?? [] : [];

    // When a key occurs twice, the first entry wins.
    private void Parse(string stored)
    {
        foreach (string entry in stored.Split(SEPARATOR))
        {
            int split = entry.IndexOf(EQUALS, StringComparison.Ordinal);
            // Skips entries without '=' or with an empty key, including the single empty entry
            // that an empty save yields.
            if (split > 0)
            {
                // Only the number 1 means unlocked: "A=1" gives true, while "A=0", "A=2" and "A=x"
                // give false.
                bool unlocked = int.TryParse(entry.AsSpan(split + 1), CultureInfo.InvariantCulture, out int value) && value == 1;
                unlockableRewards.TryAdd(entry[..split], unlocked);
            }
        }
    }
}
