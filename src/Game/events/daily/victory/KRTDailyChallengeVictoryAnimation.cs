using KRT.Common;
using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>The victory banner of a daily challenge: it shows the crown flying into the calendar, or the month's trophy.</summary>
public class KRTDailyChallengeVictoryAnimation : KRTVictoryAnimation
{
    public KRTHotSwapImageBank crownImageBank = null!;

    /// <summary>The transform that is tweened to move the crown or trophy.</summary>
    public Transform iconRoot = null!;

    /// <summary>The rays behind the icon. They fade when the crown leaves them.</summary>
    public CanvasGroup lightCanvasGroup = null!;

    public KRTHotSwapImage iconView = null!;
    public Emitter iconParticles = null!;
    public KRTTrophyMonthView trophyView = null!;

    /// <summary>The copy of the crown that moves along the trophy meter.</summary>
    public CanvasGroup ghostCrownCanvasGroup = null!;

    public KRTHotSwapImage ghostCrown = null!;
    public KRTDailyChallengesEndGameCalendarController calendarController = null!;

    public void Init(KRTLayout currentLayout, KRTLayout supportedLayouts)
    {
        calendarController.Init(currentLayout, supportedLayouts);
        calendarController.Object.Active = false;
    }

    public void HandleScreenSizeChanged(KRTLayout layout) => calendarController.HandleScreenSizeChanged(layout);

    public void SetCrownView(CrownImages crown)
    {
        ResetScaler();
        lightCanvasGroup.Alpha = 1;
        trophyView.Object.Active = false;
        iconView.Object.Active = true;
        iconView.bank = ghostCrown.bank = crownImageBank;
        iconView.SwapTo(crown);
        ghostCrown.SwapTo(crown);
    }

    public void SetTrophyView(int month, KRTDailyChallengeTrophyType trophy)
    {
        ResetScaler();
        lightCanvasGroup.Alpha = 1;
        trophyView.Object.Active = true;
        iconView.Object.Active = false;
        trophyView.LoadTrophy((Month)month, KRTTrophyMonthView.ConvertTrophyTypeToViewType(trophy), withWreath: true, isDisabled: false);
    }

    // The icon stays at scale zero until a sequence scales it up.
    private void ResetScaler()
    {
        iconRoot.LocalScale = new Vector3(0, 0, 1);
        iconRoot.LocalPosition = default;
    }
}
