/*
 * Fills one layout with the tier that the leagues manager currently reports, so the promotion must
 * already be applied when Init runs. The controller calls Init on every layout before showing and
 * then asks the displayed one for confetti. The button closes the popup through the UI manager
 * rather than through the controller directly.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>One layout of the promotion popup.</summary>
public class VMCLeaguesPromotionElement : KRTMultiLayoutElementBase
{
    private const int CONFETTI_COUNT = 125;

    public Label headerLabel = null!;
    public VMCLeaguesBadge tierBadge = null!;
    public Label leagueInfoLabel = null!;
    public Emitter confetti = null!;
    public KRTTextButton nextButton = null!;

    public void Init()
    {
        VMCLeaguesManager leagues = VMCLeaguesManager.instance;
        SetHeaderLabel(KRTLocalization.Get(LocKey.KRT.CONGRATULATIONS));
        tierBadge.SetUpLeagueBadgeIcon(leagues);
        SetLeagueInfoLabel(leagues.GetCurrentLeagueTierName());
        SetNextButtonLabel(KRTLocalization.Get(LocKey.KRT.AWESOME));
        SetNextButtonCallback(() =>
        {
            leagues.uiManager.DismissLeaguesPromotedPopup();
            KRTAnalyticsManager.Report(VMCAnalyticsKeys.LEAGUES_LEVEL_UP_CLICK);
            leagues.PlayAudio(VMCLeaguesAudioType.NewTierClosePopupSound);
        });
    }

    public void EmitCelebrationConfettiParticles() => confetti.Emit(CONFETTI_COUNT);

    /// <summary>
    /// Called on every layout, displayed or not, while the popup is closing.
    /// </summary>
    public void OnViewWillBeDismissed() { }

    public void SetHeaderLabel(string argText) => headerLabel.Text = argText;

    public void SetLeagueInfoLabel(string argText) => leagueInfoLabel.Text = argText;

    public void SetNextButtonLabel(string argText) => nextButton.label.Text = argText;

    /// <summary>
    /// Adds to the button's handlers instead of replacing them, so Init should run once per
    /// instance.
    /// </summary>
    public void SetNextButtonCallback(Action argAction) => nextButton.Clicked.Add(argAction);
}
