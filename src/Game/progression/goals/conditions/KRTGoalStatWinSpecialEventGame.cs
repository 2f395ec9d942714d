/*
 * Checks on a win that the deal came from a special event, and decides on the template whether the
 * goal may be handed out again. That decision compares the active event's id with the last one
 * recorded and looks at what the medium slot holds now. The given flag and the event id are saved,
 * so the decision carries over between sessions.
 */
using KRT.Common;
using KRT.SpecialEvents;

namespace KRT.Goals;

/// <summary>Goal stat: win a deal of the active special event. It is assigned at most once per event, in the medium slot.</summary>
public sealed class KRTGoalStatWinSpecialEventGame : KRTGoalStatBase
{
    private const string GIVEN_SPECIAL_EVENT_GOAL = "SpecialEventGoal", EVENT_ID_WHEN_GIVEN_GOAL = "EventIdWhenGivenGoal";
    private const int MEDIUM_SLOT = 1;

    // These are kept on the template, so they persist from one goal assignment to the next.
    private bool _hasGivenSpecialEventGoal, _existingGoalFromPreviousEvent;
    private string _eventIdWhenGivenGoal = "";

    public override bool EvaluateGameWin(KRTGameLogic logic) =>
        KRTSpecialEventsManager.instance is not null && logic.currDealBase?.type == KRTDealBase.Type.SpecialEvent;

    public override bool GetRequiredDealDescription(out KRTDealDescription description)
    {
        description = new KRTDealDescription(KRTDealBase.Type.SpecialEvent, "");
        return true;
    }

    public override bool RequirementsForAllowingGoalMet()
    {
        if (!KRTSpecialEventsManager.CanDealSpecialEventDeals())
        {
            // Forgetting the id makes the next available event count as new, even if it is the
            // same one.
            _hasGivenSpecialEventGoal = false;
            _eventIdWhenGivenGoal = "";
            return false;
        }
        string eventId = KRTSpecialEventsManager.instance.activeEvent!.eventDefinition?.eventId ?? "";
        KRTGoal? mediumGoal = KRTGoalsManager.instance.GetActiveGoalAtIndex(MEDIUM_SLOT);
        // Only the goal's first stat is compared, by its kind.
        bool holdsThis = mediumGoal is { stats: [{ } first, ..] } && first.name == name;
        if (eventId != _eventIdWhenGivenGoal)
        {
            // Marks a goal still held from an earlier event, so that it isn't mistaken for the new
            // event's goal.
            _existingGoalFromPreviousEvent |= holdsThis && _eventIdWhenGivenGoal.Length > 0;
            _eventIdWhenGivenGoal = eventId;
            _hasGivenSpecialEventGoal = false;
            return true;
        }
        // If event A's goal fills the slot when B starts, the first check records B and allows the
        // goal, and the second clears the mark and allows it again. A later check that still finds
        // such a goal sets the given flag and refuses, until the event changes or becomes
        // unavailable.
        if (mediumGoal is null || !holdsThis || _existingGoalFromPreviousEvent)
            _existingGoalFromPreviousEvent = false;
        else
            _hasGivenSpecialEventGoal = true;
        return !_hasGivenSpecialEventGoal;
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        _hasGivenSpecialEventGoal = reader.GetBool(GIVEN_SPECIAL_EVENT_GOAL, defaultValue: false);
        _eventIdWhenGivenGoal = reader.GetString(EVENT_ID_WHEN_GIVEN_GOAL, "");
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetBool(GIVEN_SPECIAL_EVENT_GOAL, _hasGivenSpecialEventGoal);
        writer.SetString(EVENT_ID_WHEN_GIVEN_GOAL, _eventIdWhenGivenGoal);
    }
}
