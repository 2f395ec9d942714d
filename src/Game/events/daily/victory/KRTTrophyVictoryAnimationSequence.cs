/*
 * Shows the trophy on the banner, with texts and a clip that depend on its type. Begin sets
 * everything up and starts the clip; the inherited OnAnimationComplete then hides the banner and
 * completes the sequence.
 */
using KRT.Audio;
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>The winning sequence that shows the month's newly earned trophy.</summary>
public sealed class KRTTrophyVictoryAnimationSequence(KRTDealBase completedDeal, KRTDailyChallengeVictoryAnimation victoryUI)
    : KRTDailyChallengeVictoryAnimationSequence(completedDeal, victoryUI)
{
    protected override void Begin()
    {
        // The switch below turns a missing trophy into bronze, so the banner has a trophy and a
        // text in every case.
        KRTDailyChallengeTrophyType? earned = KRTDailyChallengesManager.instance.archives.GetCurrentTrophyForMonth(completedDeal.date);
        (KRTDailyChallengeTrophyType trophy, LocKey.KRT name) = earned switch
        {
            KRTDailyChallengeTrophyType.Gold => (KRTDailyChallengeTrophyType.Gold, LocKey.KRT.TROPHY_EARNED_BOTTOM_GOLD),
            KRTDailyChallengeTrophyType.Silver => (KRTDailyChallengeTrophyType.Silver, LocKey.KRT.TROPHY_EARNED_BOTTOM_SILVER),
            _ => (KRTDailyChallengeTrophyType.Bronze, LocKey.KRT.TROPHY_EARNED_BOTTOM_BRONZE),
        };
        victoryUI.SetTrophyView(completedDeal.date.Month, trophy);
        victoryUI.iconRoot.Object.Active = true;
        // SetTrophyView resets the icon to scale zero, so the trophy would stay invisible if this
        // came before it.
        victoryUI.iconRoot.LocalScale = Vector3.One;
        victoryUI.Object.Active = true;
        KRTIntTuple letters = KRTUIManager.youWinStandardFontSize;
        victoryUI.SetHeaderText(KRTLocalization.Get(LocKey.KRT.TROPHY_EARNED_TOP), isBlue: false, letters.item1, letters.item2);
        victoryUI.SetSubheaderText(KRTLocalization.Get(name), isBlue: false, letters.item1, letters.item2);
        // Gold has its own clip, and silver and bronze share the full one.
        PlayBannerClip(trophy == KRTDailyChallengeTrophyType.Gold ? CLIP_FULL_GOLD_TROPHY_ANIM : CLIP_FULL_ANIM, 0, OnAnimationComplete);
        KRTCoreAudioHooks.instance.trophyEarned.PlayNullCheck();
    }
}
