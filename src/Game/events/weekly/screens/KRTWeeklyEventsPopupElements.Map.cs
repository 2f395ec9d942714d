/*
 * Fills the map page from the event's progress and prepares the arrow's move after a win. Init
 * must come first, because it builds the checkpoint positions that the markers and the path
 * animation use. SetupTraversingPathAnimation then only prepares the sequence;
 * PlayWeeklyEventMapAnimations starts it later. Objective texts go through Describe, which
 * switches to the completion texts once the event is over.
 */
using KRT.Animations;
using KRT.Localization;
using KRT.SpecialEvents;
using KRT.WeeklyEvents;

namespace KRT.UI;

public partial class KRTWeeklyEventsPopupElements
{
    /// <summary>
    /// The index is the number of wins and the value the position on the path. Four deals give 0,
    /// 0.25, 0.5, 0.75 and 1, one entry more than there are deals.
    /// </summary>
    private float[] checkpointData = [];

    private static KRTWeeklyEventsManager eventsManager => KRTWeeklyEventsManager.instance;

    /// <param name="progressOffset">-1 shows the progress before the latest win.</param>
    public void Init(KRTWeeklyEventDefinition definition, bool showProgress, int progressOffset)
    {
        togglePage.Populate(
            [KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENT_MAP_PAGE_TITLE), KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENT_BADGES_PAGE_TITLE)],
            MAP_PAGE_IND);
        HandlePageToggled(MAP_PAGE_IND);
        SetupBadgePageArrowButtons();
        SetupCloseButton();
        SetupPlayButton();
        // If the current deal has already been won, the objective shown is that of the next deal.
        Describe(
            definition, eventsManager.dealsCompleted, currentDealNumberLabel, currentObjectiveLabel,
            eventsManager.HasCompletedCurrentEventDeal() ? eventsManager.GetNextDealObjectiveText : eventsManager.GetDealObjectiveText);
        currentDealDescriptionCanvasGroup.Object.Active = true;
        nextDealDescriptionCanvasGroup.Object.Active = false;
        checkpointData = GetCheckpointData(eventsManager.dealsInCurrentEvent);
        // The last argument is the number of deals left at the shown position. With 10 deals, 4
        // wins and an offset of -1 it is 10 + 1 - 4 = 7, the count before the latest win.
        specialEventsMapController.Init(
            definition, checkpointData, eventsManager.dealsInCurrentEvent - progressOffset - eventsManager.dealsCompleted);
        if (!showProgress)
        {
            specialEventsMapController.SetArrowActive(false);
            specialEventsMapController.SetMilesActive(false);
        }
        UpdateMapIntermediateMarkers(progressOffset);
        locationNameText.Text = definition.GetEventLocationName();
        earnedBadgeWidget.Object.Active = false;
        earnedBadgeWidget.SetAlpha(0);
        badgeEarnedDimmerImage.Object.Active = false;
        // Kept because the earned-badge animation changes the image's colour and needs the full
        // value as its target.
        badgeEarnedDimmerColor = badgeEarnedDimmerImage.Color;
    }

    public void HandlePageToggled(int page)
    {
        mapPage.Active = page == MAP_PAGE_IND;
        badgePage.Active = page == BADGE_PAGE_IND;
    }

    /// <summary>Marks the checkpoints ahead at which the badge status increases.</summary>
    public void UpdateMapIntermediateMarkers(int offset)
    {
        // With the midway point at 5 and five wins, an offset of -1 gives 4 and keeps the midway
        // marker visible; an offset of 0 gives 5 and hides it.
        int done = offset + eventsManager.dealsCompleted;
        Mark(0, 1);
        Mark(1, eventsManager.dealsToEventMidway);

        void Mark(int marker, int checkpoint) =>
            specialEventsMapController.SetupMapIntermediateMarker(
                marker, checkpointData.ElementAtOrDefault(checkpoint), visible: done < checkpoint);
    }

    /// <summary>
    /// Prepares the arrow's move from one checkpoint to the next, during which the completed objective cross-fades to the next one.
    /// </summary>
    public void SetupTraversingPathAnimation(KRTWeeklyEventDefinition definition, int from, int to, Action completion)
    {
        // The buttons stay off until the arrow arrives. Both from and to must be valid indices of
        // checkpointData.
        SetButtonsInteractable(false);
        specialEventsMapController.SetupTraversingPathAnimation([checkpointData[from], checkpointData[to]], () =>
        {
            // The buttons must be enabled before the completion runs, because that may start the
            // badge animation, which disables them again for its own duration.
            SetButtonsInteractable(true);
            UpdateMapIntermediateMarkers(0);
            completion();
        }, eventsManager.dealsInCurrentEvent - from);
        // Init may have put the next objective in these labels, so they are set back to the deal
        // just won. With from = 2 the label names deal 3.
        currentDealNumberLabel.Text = GetDealNumberLabelTextForDefinition(definition, from);
        currentObjectiveLabel.Text = eventsManager.GetDealObjectiveText();
        Describe(definition, eventsManager.dealsCompleted, nextDealNumberLabel, nextObjectiveLabel, eventsManager.GetNextDealObjectiveText);
        currentDealDescriptionCanvasGroup.Object.Active = nextDealDescriptionCanvasGroup.Object.Active = true;
        Blend(0);
        // The fade shares the arrow's sequence, delay and segment duration, so the texts change
        // while the arrow moves.
        specialEventsMapController.AddTweenToTraversingMapSequence(new KRTGenericTweener(
            Blend, KRTSpecialEventsMapController.pathSegmentTravelDuration, KRTSpecialEventsMapController.pathTraversalSequenceDelay));

        void Blend(float part)
        {
            currentDealDescriptionCanvasGroup.Alpha = 1 - part;
            nextDealDescriptionCanvasGroup.Alpha = part;
        }
    }

    public void PlayWeeklyEventMapAnimations() => specialEventsMapController.PlayMapAnimations();

    public void PlayWeeklyEventPingAnimation() => specialEventsMapController.SetupPingSequence();

    public void SetButtonsInteractable(bool interactable)
    {
        buttonClose.Interactable = buttonPlay.Interactable = interactable;
        togglePage.SetInteractable(interactable);
    }

    /// <summary>
    /// The label names the deal after the completed ones, so zero wins gives deal 1.
    /// </summary>
    public static string GetDealNumberLabelTextForDefinition(KRTWeeklyEventDefinition definition, int dealsCompleted) =>
        definition.GetEventLocationName() + "\n" + KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENTS_DEAL_NUMBER, dealsCompleted + 1);

    /// <summary>The path positions that divide the path into this many equal steps.</summary>
    public static float[] GetCheckpointData(int count) => [.. Enumerable.Range(0, count + 1).Select(i => i / (float)count)];

    /// <summary>
    /// The objective is passed as a function so that it is asked for only while the event is still
    /// running.
    /// </summary>
    private static void Describe(
        KRTWeeklyEventDefinition definition, int dealsCompleted, Label number, Label objective, Func<string> getObjective)
    {
        bool isOver = eventsManager.eventCompleted;
        number.Text = isOver
            ? KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENT_COMPLETE_HEADER)
            : GetDealNumberLabelTextForDefinition(definition, dealsCompleted);
        objective.Text = isOver
            ? KRTLocalization.Get(LocKey.KRT.WEEKLY_EVENT_COMPLETE_BODY, definition.GetEventLocationName())
            : getObjective();
    }
}
