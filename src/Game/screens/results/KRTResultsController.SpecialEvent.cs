using KRT.Common;
using KRT.Localization;
using KRT.SpecialEvents;

namespace KRT.UI;

// During a special event (a journey, to the player), its map shows the progress to the next checkpoint.
public partial class KRTResultsController
{
    private const float SPECIAL_EVENT_ANIMATION_TIMER_DELAY = 1;
    private const string TIME_COLOR = " <color=#34D82B>";

    private bool specialEventAnimationPending;
    private float specialEventAnimationDelayTimer;
    private KRTEventCountdown? eventCountdown;

    /// <summary>Shows the special event's map in place of the usual stars.</summary>
    public void ConfigureResultsScreenForSpecialEvent()
    {
        if (!KRTSpecialEventsManager.HasActiveEvent())
            return;
        bool isEventDeal = KRTGameLogic.instance.currDealBase?.type == KRTDealBase.Type.SpecialEvent;
        ForEachLayout(e => e.ConfigureResultsScreenForSpecialEvent(isEventDeal));
    }

    public void SetSpecialEventMapTitle(string argText) => ForEachLayout(e => e.SetSpecialEventMapTitle(argText));

    public void SetSpecialEventMapButton(Action argCallback) => ForEachLayout(e => e.SetSpecialEventMapButton(argCallback));

    public void InsertTableEntriesForSpecialEventResult(KRTResultsData argData) =>
        ForEachLayout(e => e.InsertTableEntriesForSpecialEventResult(argData));

    /// <summary>Prepares the map's path animation. Call it before the win is counted for the special event.</summary>
    public void SetupSpecialEventsData(KRTSpecialEventData argEvent, int argCheckpoints)
    {
        List<float> positions = argEvent.GetNextCheckpointNormalizedPoints(argCheckpoints, includeCurrentPoint: true);
        int left = argEvent.GetEventProgressLeft() - 1;
        eventCountdown = new KRTEventCountdown(
            KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_POP_UP_NEW_EVENT_TIME_AND_GAMES, left) + TIME_COLOR,
            argEvent.GetCountdownTimeSpan(KRTDateTime.Now), text => ForEachLayout(e => e.SetTimeLeftForSpecialEvent(text)));
        ForEachLayout(e =>
        {
            e.SetupSpecialEventsMap(argEvent);
            if (positions.Count == 0)
                return;
            if (!e.Object.ActiveInTree)
            {
                e.UpdateMilesLeftSign(left);
                return;
            }
            e.SetupSpecialEventsMapAnimations(positions, () =>
            {
                e.SetButtonsInteractableForSpecialEventsAnimations(true);
                KRTSpecialEventsManager.instance.AttemptToShowSouvenirPopup(argEvent);
            });
            specialEventAnimationPending = true;
        });
    }

    // The map animation waits until the results are the topmost view.
    private void UpdateSpecialEventMap(float delta)
    {
        if (specialEventAnimationPending)
        {
            specialEventAnimationDelayTimer = KRTUIManager.instance.GetTopmostUI() == this ? specialEventAnimationDelayTimer + delta : 0;
            if (specialEventAnimationDelayTimer >= SPECIAL_EVENT_ANIMATION_TIMER_DELAY)
            {
                specialEventAnimationPending = false;
                ForEachLayout(static e => e.PlaySpecialEventsPathProgress());
            }
        }
        eventCountdown?.Advance(delta);
    }

    private void StopSpecialEventAnimation()
    {
        specialEventAnimationPending = false;
        if (eventCountdown is not null)
            ForEachLayout(static e => e.StopSpecialEventsPathProgress());
    }

    // After a resize another layout's map may be shown, so it skips the animation and shows the end state.
    private void SkipSpecialEventAnimation()
    {
        if (eventCountdown is null || KRTSpecialEventsManager.instance.activeEvent is not { } specialEvent)
            return;
        specialEventAnimationPending = false;
        ForEachLayout(e =>
        {
            e.CancelSpecialEventAnimations();
            e.UpdateMilesLeftSign(specialEvent.GetEventProgressLeft());
        });
        KRTSpecialEventsManager.instance.AttemptToShowSouvenirPopup(specialEvent);
    }
}
