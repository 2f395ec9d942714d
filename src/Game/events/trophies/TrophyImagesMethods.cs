/*
 * Converts between a month's trophy type and the image shown for it, and tells trophies from
 * placeholders by the enum order, so Bronze, Silver and Gold must stay after both placeholders.
 */
using KRT.Common;

namespace KRT.UI;

public static class TrophyImagesMethods
{
    /// <summary>
    /// Selection matters only without a trophy: a selected Gold month still gives Gold.
    /// </summary>
    public static TrophyImages GetTrophyImageType(KRTDailyChallengeTrophyType trophyType, bool selected) => trophyType switch
    {
        KRTDailyChallengeTrophyType.None => selected ? TrophyImages.SelectedNone : TrophyImages.None,
        KRTDailyChallengeTrophyType.Bronze => TrophyImages.Bronze,
        KRTDailyChallengeTrophyType.Silver => TrophyImages.Silver,
        KRTDailyChallengeTrophyType.Gold => TrophyImages.Gold,
        _ => throw new ArgumentOutOfRangeException(nameof(trophyType)),
    };

    /// <summary>
    /// Both placeholders map to None, so the selected state is lost on the way back.
    /// </summary>
    public static KRTDailyChallengeTrophyType ToDailyChallengeTrophyType(TrophyImages trophyImage) => trophyImage switch
    {
        TrophyImages.None or TrophyImages.SelectedNone => KRTDailyChallengeTrophyType.None,
        TrophyImages.Bronze => KRTDailyChallengeTrophyType.Bronze,
        TrophyImages.Silver => KRTDailyChallengeTrophyType.Silver,
        TrophyImages.Gold => KRTDailyChallengeTrophyType.Gold,
        _ => throw new ArgumentOutOfRangeException(nameof(trophyImage)),
    };

    /// <summary>Whether there is a trophy at all.</summary>
    public static bool IsTrophy(this TrophyImages image) => image >= TrophyImages.Bronze;
}
