namespace KRT.UI.DailyChallenges;

/// <summary>The trophies of every month.</summary>
public class KRTTrophyRoomPopupController : KRTMultiLayoutUI<KRTTrophyRoomPopupElement>
{
    public Template trophyMonthButtonTemplate = null!;
}
