/*
 * Handles the play and skip buttons of a goal, asking first where a game or progress could be
 * lost. The click handlers choose between acting at once and going through Ask, whose second
 * button runs the same DealGoalGame or SkipGoal. DealGoalGame leaves the view, whereas SkipGoal
 * keeps it open and flips the card to the replacement.
 */
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace KRT.Goals;

// The play and skip buttons: dealing a game for a goal, or replacing the goal.
public partial class KRTGoalsController
{
    public void HandlePlayButtonClicked(int slot)
    {
        if (!KRTGameLogic.instance.IsGameInProgress)
        {
            DealGoalGame(slot);
            return;
        }
        // The redeal wording needs both conditions: the goal demands a specific deal and the
        // current game already counts for it.
        bool isPlayedAlready = goals.IsSpecificDealRequiredForGoalAtIndex(slot) && goals.IsCurrentGameValidForGoalAtIndex(slot);
        Ask(LocKey.KRT.DEAL_IN_PROGRESS_TITLE,
            isPlayedAlready ? LocKey.KRT.GOAL_DEAL_IN_PROGRESS_MESSAGE : LocKey.KRT.DEAL_IN_PROGRESS_MESSAGE, WARNING_IMAGE,
            isPlayedAlready ? LocKey.KRT.REDEAL : LocKey.KRT.NEW_DEAL, () => DealGoalGame(slot));
    }

    /// <summary>
    /// The first skip ever is confirmed regardless of progress. Later ones ask only if the goal has
    /// active progress, so an empty slot goes straight to SkipGoal.
    /// </summary>
    public void HandleSkipButtonClicked(int slot)
    {
        if (!goals.hasEverSkippedGoal)
            Ask(LocKey.KRT.GOAL_SKIP_TITLE, LocKey.KRT.GOAL_SKIP_MESSAGE_UNLIMITED, SKIP_IMAGE, LocKey.KRT.YES, () => SkipGoal(slot));
        else if (goals.GetActiveGoalAtIndex(slot)?.HasActiveProgress() == true)
            Ask(LocKey.KRT.GOAL_SKIP_IN_PROGRESS_TITLE, LocKey.KRT.GOAL_SKIP_IN_PROGRESS_MESSAGE, WARNING_IMAGE,
                LocKey.KRT.GOAL_SKIP_IN_PROGRESS_CONFIRM_BUTTON, () => SkipGoal(slot));
        else
            SkipGoal(slot);
    }

    public void DealGoalGame(int slot)
    {
        ui.DismissView(this);
        onCloseToDealGoalGame?.Invoke();
        // An empty slot only loses the analytics entry; the deal is still requested.
        if (goals.GetActiveGoalAtIndex(slot) is { } goal)
            KRTGoalsManager.LogGoalAnalyticEvent(KRTAnalyticsKeys.GOALS_SCREEN_START, goal);
        goals.DealGameForGoalAtIndex(slot);
    }

    public void SkipGoal(int slot)
    {
        // Checked before the goal is replaced, so a skip confirmed during a scroll changes
        // nothing.
        if (GetInstancedLayouts.Any(static element => element.IsScrolling))
            return;
        // Must precede the animation, whose callback reads the active goal after the scroll and
        // expects to find the replacement.
        goals.SkipGoalAtIndex(slot);
        ForEachLayout(element => element.ScrollToGoalAtIndex(
            slot, animated: true, () => element.AnimateFlipToGoal(slot, goals.GetActiveGoalAtIndex(slot), null)));
    }

    private static void Ask(LocKey.KRT title, LocKey.KRT text, string image, LocKey.KRT answer, Action action) =>
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(title))
            .SetMainText(KRTLocalization.Get(text))
            .SetImage(image)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.CANCEL), null, KRTMessageBoxController.ButtonColor.Red)
            .SetButton2(KRTLocalization.Get(answer), action, KRTMessageBoxController.ButtonColor.Blue));
}
