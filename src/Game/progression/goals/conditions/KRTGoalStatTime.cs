using KRT.Common;
using KRT.Localization;

namespace KRT.Goals;

/// <summary>Goal stat: limits the time of a game. The target is in seconds.</summary>
public sealed class KRTGoalStatTime : KRTGoalStatInt
{
    private const int SECONDS_IN_MINUTE = 60;

    public bool displayInMinutes;

    /// <summary>Whether the description formats the target as a clock time, such as 3:00.</summary>
    public bool displayAsTimeSpan;

    public override bool Evaluate(KRTGameLogic logic) => Read((int)logic.gameplayTime);

    public override bool IsFailed() => isUpperLimit && !IsAchieved();

    public override string GetBackingLogicalOpName() => "Time";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        int seconds = backingLogicalOp.storedRhs, shown = displayInMinutes ? seconds / SECONDS_IN_MINUTE : seconds;
        parameters.Add(
            displayAsTimeSpan ? KRTLocalization.ToTimeString(seconds)
            : useWrittenOutNumber ? FormatNumber(shown, writtenOut: true)
            : shown.ToString(KRTLocalization.currentCulture));
    }
}
