/*
 * Extends the shared manager with this game's screens and lets a click start a deal. OnCreate
 * publishes the object as gameInstance, which gives access to the added members without a cast.
 * DoUpdate runs the shared update first and then looks at the pointer.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel;

/// <summary>The screens that Klondike adds.</summary>
public partial class WendrelUIManager : KRTUIManager
{
    private static readonly Static<WendrelUIManager> s_gameInstance = new();

    public static WendrelUIManager? gameInstance => s_gameInstance.Value;

    protected override void OnCreate()
    {
        base.OnCreate();
        s_gameInstance.Value = this;
    }

    /// <summary>Without a play button, a click on the empty table deals.</summary>
    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        // Deals only on the frame in which the press begins, so holding the button does not deal
        // again. The pattern also fails when there is no game logic, and a running game, replay or
        // winning sequence blocks the deal.
        if (Input.Pointer.Phase == PointerPhase.Began && GameLogic.gameInstance is
            { IsGameInProgress: false, IsGameBeingReplayed: false, gameState: KRTGameLogic.State.Normal } logic && !logic.IsDoingWinningSequence())
            logic.DealNextGame();
    }

    public virtual void SetUIButtonInteraction(bool allow) { }

    public virtual void StartPlayButtonGlow() { }

    public virtual void StopPlayButtonGlow() { }

    public virtual void ShowDealBasedUI() { }

    public virtual TutorialViewController? ShowTutorialView(int startPage) => null;

    public virtual KRTToolbarFTUEController ShowVXToolbarFTUE() => new();

    /// <summary>
    /// Counts as dismissed at once, so that whatever waits for the overlay goes on.
    /// </summary>
    public virtual void ShowHeaderFTUELeaderboardOverlayView(Action onDismiss) => onDismiss();

    public virtual void ShowHeaderFTUECalendarOverlayView(Action onDismiss) => onDismiss();

    public virtual void OnLocalLeaderboardButtonPressed() { }

    public virtual void RemoveMultiplayerBar() { }

    public virtual void UpdateSpecialEventToolbarVisibility(bool show) { }
}
