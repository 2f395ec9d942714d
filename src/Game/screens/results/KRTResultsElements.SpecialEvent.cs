/*
 * Replaces the usual results with a special event's map and drives its path animation.
 * ConfigureResultsScreenForSpecialEvent switches the containers, and the table, title, button and
 * timer setters then fill them. The map itself is handled by specialEventsMapController, to which
 * most of the animation calls are passed on. While a path animation plays the buttons are locked,
 * and they stay so until they are explicitly enabled again.
 */
using System.Text;
using KRT.Extensions;
using KRT.Localization;
using KRT.SpecialEvents;

namespace KRT.UI;

// The special event's map. A layout without a container for it keeps the usual results.
public partial class KRTResultsElements
{
    public void ConfigureResultsScreenForSpecialEvent(bool argIsSpecialEventDeal)
    {
        if (specialEventsResultsContainer is not { } container)
            return;
        defaultResultsContainer.Active = false;
        container.Active = true;
        // The stats are swapped only for a deal of the event; otherwise both stats containers keep
        // their current state.
        if (argIsSpecialEventDeal)
        {
            defaultStatsContainer.Active = false;
            specialEventsStatsContainer.Active = true;
        }
        SetSpecialEventMapTitle(KRTLocalization.Get(LocKey.KRT.YOU_WON));
    }

    public void SetSpecialEventMapTitle(string argText) => Show(specialEventsMapText, argText);

    public void SetSpecialEventMapButton(Action argAction)
    {
        if (specialEventsMapButton is not { } button)
            return;
        button.Object.Active = true;
        // Replaces any earlier action, unlike the setters of the other two buttons, which add one.
        button.Clicked.Set(argAction);
    }

    public void InsertTableEntriesForSpecialEventResult(KRTResultsData argData)
    {
        resultsData = argData;
        for (int i = 0; i < specialEventsResultRows.Length; i++)
        {
            KRTResultsElementsRow row = specialEventsResultRows[i];
            bool hasRow = i < argData.resultRows.Count;
            row.SetVisible(hasRow);
            if (!hasRow)
                continue;
            // Only the title and left value are used. Configure is not called, so no rank or star
            // is set up and a value that counts up does so without sound.
            row.SetRowTitle(argData.resultRows[i].rowTitle);
            row.SetLeftColumnValue(argData.resultRows[i].leftColumnValue);
        }
    }

    public void SetupSpecialEventsMap(KRTSpecialEventData argEvent) => specialEventsMapController.Init(argEvent);

    /// <summary>Sets up the map's path animation. The buttons are disabled while it plays.</summary>
    public void SetupSpecialEventsMapAnimations(IReadOnlyList<float> argPositions, Action argOnComplete)
    {
        // With no positions nothing is set up, and argOnComplete is not passed on.
        if (argPositions.Count == 0)
            return;
        specialEventsMapController.SetupTraversingPathAnimation(argPositions, argOnComplete);
        // One position leaves no path to travel, so the buttons stay usable; two or more lock
        // them. Unlocking takes SetButtonsInteractableForSpecialEventsAnimations(true), which
        // CancelSpecialEventAnimations also calls.
        if (argPositions.Count > 1)
            SetButtonsInteractableForSpecialEventsAnimations(false);
    }

    public void SetButtonsInteractableForSpecialEventsAnimations(bool argInteractable)
    {
        buttonOne.Interactable = buttonTwo.Interactable = argInteractable;
        if (specialEventsMapButton is { } button)
            button.Interactable = argInteractable;
    }

    public void SetTimeLeftForSpecialEvent(StringBuilder argText) => specialEventsCountdownTimer.Set(argText);

    public void UpdateMilesLeftSign(int argCount) => specialEventsMapController.SetMapMilesLeft(argCount);

    public void PlaySpecialEventsPathProgress() => specialEventsMapController.PlayMapAnimations();

    public void StopSpecialEventsPathProgress() => specialEventsMapController.StopPathProgress();

    public void UpdateSpecialEventsMap() => specialEventsMapController.UpdateMapForSpecialEvent();

    public void CancelSpecialEventAnimations()
    {
        specialEventsMapController.CancelSpecialEventAnimations();
        // The animation's setup may have locked the buttons, so a cancelled animation must not
        // leave them that way.
        SetButtonsInteractableForSpecialEventsAnimations(true);
    }
}
