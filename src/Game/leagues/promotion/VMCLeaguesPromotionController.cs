/*
 * Fills the popup when it is about to appear, and hands the screen back to the hub as it closes.
 * The back button and a tap on the dimmer both go through Dismiss; the hub is refreshed before the
 * view goes, and its rank animation follows once it has gone. The instance then destroys its own
 * object, so it serves a single showing.
 */
using KRT.UI;

namespace VMC.Leagues;

/// <summary>The promotion popup for a new tier. Dismissing it opens the next-game footer of the hub below.</summary>
public class VMCLeaguesPromotionController : KRTMultiLayoutUI<VMCLeaguesPromotionElement>, KRTIDimmableView, KRTIPopup
{
    public KRTBackgroundDimmer bgDim = null!;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    public virtual bool onlyDimTablet => false;

    public virtual bool clickingDimmerDismissesView => true;

    private static VMCLeaguesUIManager? Screens => VMCLeaguesManager.instance?.uiManager;

    public void InitLeaguesPromoteInfo() => ForEachLayout(static e => e.Init());

    public void Dismiss() => KRTUIManager.instance.DismissView(this);

    public virtual void ViewDismissedByClickingDimmer() => Dismiss();

    public virtual void ViewWillBeShown()
    {
        // Every layout is filled, so a change of layout finds its texts ready; the confetti comes
        // only from the one displayed.
        InitLeaguesPromoteInfo();
        currentlyDisplayedElement.EmitCelebrationConfettiParticles();
    }

    public virtual void ViewWasShown() { }

    public virtual void ViewWillBeDismissed()
    {
        ForEachLayout(static e => e.OnViewWillBeDismissed());
        Screens?.RefreshHubUI(argScrollToPlayer: true, argAnimateRanks: false);
        Screens?.TriggerHubControllerNextGameAnimation();
        KRTUIManager.instance.toolBar?.SetInteractionWithToolbarButton(KRTToolbarButtons.MoreGames, allow: true);
    }

    public virtual void ViewWasDismissed()
    {
        bgDim.Clear(true);
        Screens?.HubNewRankAnimation();
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        // Returning true reports the press as handled.
        Dismiss();
        return true;
    }
}
