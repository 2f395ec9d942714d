/*
 * Builds the localized texts about the current objective and the time left, and pushes them into
 * the in-game header. InitializeUIForCurrentDealObjective fills the whole header when an objective
 * is assigned or reset, while EvaluateDealObjective refreshes only the progress text. The header
 * hides its stat when the goal has no tracked stat name. The methods read the manager's objectives
 * and timers without changing them.
 */
using System.Text;
using KRT.Common;
using KRT.Goals;
using KRT.Localization;
using KRT.UI;

namespace KRT.WeeklyEvents;

// The texts for the header, the message boxes and the weekly event popups.
public partial class KRTWeeklyEventsManager
{
    public string GetDealObjectiveText()
    {
        if (currentGoal is { } goal)
            return goal.GetGoalDisplayDescription();
        KRTLogger.LogError("GetDealObjectiveText() called with null deal objective.");
        return "";
    }

    /// <summary>
    /// Falls back to the current objective when there is no next one, for instance on the last
    /// deal.
    /// </summary>
    public string GetNextDealObjectiveText() => nextDealObjective?.backingGoal?.GetGoalDisplayDescription() ?? GetDealObjectiveText();

    public virtual string GetSoftFailPopupDealObjectiveDescription() => KRTLocalization.Get(
        krtGameLogic.IsOutOfMoves()
            ? LocKey.KRT.DEAL_OBJECTIVE_OUT_OF_MOVES_POPUP_BODY
            : LocKey.KRT.DEAL_OBJECTIVE_SOFT_FAIL_POPUP_BODY);

    public string GetDealObjectiveSoftFailPopupBodyText()
    {
        string description = GetSoftFailPopupDealObjectiveDescription();
        // With no moves left the description stands alone; otherwise the objective comes before it
        // and the advice after it.
        if (krtGameLogic.IsOutOfMoves())
            return description;
        LocKey.KRT advice = WillNextDealEase() ? LocKey.KRT.DEAL_OBJECTIVE_DIFFERENT_DEAL : LocKey.KRT.DEAL_OBJECTIVE_UNDO_OR_RETRY;
        return $"{GetDealObjectiveText()}\n{description} {KRTLocalization.Get(advice)}";
    }

    /// <summary>The time until the week ends, labeled "next event" once the current one is completed.</summary>
    public string GetTimeLeftString(bool withLabel)
    {
        // The cast drops the fraction, so -0.5 becomes 0 and the out of time text starts at -1.
        int seconds = (int)approxSecondsToRefreshTime;
        if (seconds < 0)
            return KRTLocalization.Get(LocKey.KRT.EVENT_TIMER_OUT_OF_TIME);
        var text = new StringBuilder();
        if (withLabel)
            text.Append(KRTLocalization.Get(eventCompleted ? LocKey.KRT.NEXT_EVENT : LocKey.KRT.TIME_LEFT)).Append(' ');
        KRTLocalization.AppendTimeLeft(seconds, text);
        return text.ToString();
    }

    private string? GetDealObjectiveStatHeaderText() =>
        currentGoal?.GetTrackedStatDisplayName() is { Length: > 0 } statName ? statName + ":" : null;

    private string GetDealObjectiveStatProgressText()
    {
        if (currentGoal is not { } goal)
            return "";
        // A timed goal counts down in whole seconds: a limit of 300 with 45.9 seconds played gives
        // 255, and after 312 seconds it stays at 0. Other goals show their current and maximum
        // values.
        return goal.GetGoalStatOfType<KRTGoalStatTime>() is not null
            ? KRTLocalization.ToTimeString(Math.Max(0, goal.GetProgressMaxValue() - (int)krtGameLogic.gameplayTime))
            : KRTLocalization.Get(LocKey.KRT.PROGRESS_LABEL_FORMAT, goal.GetProgressCurValue(), goal.GetProgressMaxValue());
    }

    private void InitializeUIForCurrentDealObjective()
    {
        if (currentDealObjective is null)
            return;
        KRTUIManager ui = KRTUIManager.instance;
        if (ui.inGameHeader is { } header && currentGoal is not null)
        {
            header.SetObjectiveDescriptionText(GetDealObjectiveText());
            header.SetObjectiveDescriptionAchievedState(HasCompletedDealObjective());
            string? statHeader = GetDealObjectiveStatHeaderText();
            header.SetObjectiveStatVisibility(statHeader is not null);
            if (statHeader is not null)
            {
                header.SetObjectiveStatHeaderText(statHeader);
                header.SetObjectiveStatText(GetDealObjectiveStatProgressText());
            }
            KRTEventMapTheme? theme = GetCurrentEventDefinition()?.mapTheme;
            header.SetObjectiveDecorationImages(theme?.playAreaLeftDecoration, theme?.playAreaRightDecoration);
        }
        // Runs without a header too, since the button has its own badge.
        ui.weeklyEventsPlayfieldButton.Live()?.UpdateEventBadge();
    }
}
