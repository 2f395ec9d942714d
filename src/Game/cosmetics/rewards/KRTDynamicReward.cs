/*
 * Turns a pair of reward type and resource id into a reward whose key can be saved and read back.
 * CreateReward starts from an enum value and ParseRewardKey from a saved key; both end in Get,
 * which reuses a cached instance or adds a new one. The pair is kept as unchecked text until
 * SetRewardStatus, which parses it, finds the design in the customization options and switches it
 * on or off.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>A reward created at run time for any design, by reward type and resource id. There is one instance for each pair.</summary>
public sealed class KRTDynamicReward : KRTVisualCustomizationReward
{
    public const string SAVE_PREFIX = "DYNAMICREWARD";
    public const char SPLITTER = '%';

    /// <summary>
    /// Get adds to this list and nothing removes from it, so a pair keeps its instance once
    /// created.
    /// </summary>
    private static readonly Static<List<KRTDynamicReward>> s_cachedRewards = new(static () => []);

    private KRTDynamicReward(string type, string resourceId)
    {
        (rewardType, this.resourceId) = (type, resourceId);
        // Must come after the assignments above, because BuildRewardKey reads both properties.
        rewardKey = BuildRewardKey();
    }

    /// <summary>The numeric value of a <see cref="KRTVisualCustomizationRewardType"/>, as a string.</summary>
    public string rewardType { get; }

    public string resourceId { get; }

    public static KRTDynamicReward CreateReward(KRTVisualCustomizationRewardType type, string resourceId) =>
        Get(EnumToString(type), resourceId);

    /// <summary>Searches only the rewards created so far.</summary>
    public static KRTDynamicReward? FindReward(string type, string resourceId) =>
        s_cachedRewards.Value!.Find(reward => reward.rewardType == type && reward.resourceId == resourceId);

    public static bool SupportsRewardKey(string key) => key.StartsWith(SAVE_PREFIX, StringComparison.Ordinal);

    /// <summary>Returns the reward for a saved key. For an invalid key it logs an error and returns null.</summary>
    public static KRTDynamicReward? ParseRewardKey(string key)
    {
        if (!SupportsRewardKey(key))
        {
            KRTLogger.LogError("KRTDynamicReward, save prefix is not present.");
            return null;
        }
        // Exactly three parts are accepted: "DYNAMICREWARD%0%12" gives type "0" and resource id
        // "12". A resource id that contains '%' would make four parts and end in the error below.
        if (key.Split(SPLITTER) is [_, var type, var resourceId])
            return Get(type, resourceId);
        KRTLogger.LogError("KRTDynamicReward does not have the correct number of params.");
        return null;
    }

    public override void SetRewardStatus(bool unlocked)
    {
        // The first failed check logs its error and leaves the designs alone. None needs its own
        // branch because -1 is a defined enum value and passes IsDefined. A valid id without a
        // design is ignored silently.
        if (!TryRead(rewardType, out int type))
            KRTLogger.LogError("KRTDynamicReward, Reward type is not an int.");
        else if (!Enum.IsDefined((KRTVisualCustomizationRewardType)type))
            KRTLogger.LogError("KRTDynamicReward, Reward type is not defined.");
        else if (!TryRead(resourceId, out int id))
            KRTLogger.LogError("KRTDynamicReward, only supports int resource ids at this time.");
        else if (type == (int)KRTVisualCustomizationRewardType.None)
            KRTLogger.LogError("KRTDynamicReward, unsupported reward type.");
        else if (FindDesign((KRTVisualCustomizationRewardType)type, id) is { } design)
            design.IsActive = unlocked;
    }

    private static KRTResourceDefinition? FindDesign(KRTVisualCustomizationRewardType type, int id)
    {
        KRTCustomizationOptions? catalogue = KRTGameLogic.instance.playCustomizationOptions;
        // The default arm means CardFace, since SetRewardStatus has already rejected None and
        // undefined values. A new enum member needs its own arm, or it would be looked up as a
        // card face.
        return type switch
        {
            KRTVisualCustomizationRewardType.CardBack => catalogue?.GetCardBackForId(id),
            KRTVisualCustomizationRewardType.Background => catalogue?.GetBackgroundForId(id),
            _ => catalogue?.GetCardFaceForId(id),
        };
    }

    private static KRTDynamicReward Get(string type, string resourceId)
    {
        if (FindReward(type, resourceId) is { } found)
            return found;
        var made = new KRTDynamicReward(type, resourceId);
        s_cachedRewards.Value!.Add(made);
        return made;
    }

    private string BuildRewardKey() => string.Join(SPLITTER, SAVE_PREFIX, rewardType, resourceId);

    private static string EnumToString(KRTVisualCustomizationRewardType type) => ((int)type).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Allows a leading sign but no spaces or separators, in the same culture that EnumToString
    /// writes: "-1" is read, " 1" is not.
    /// </summary>
    private static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}
