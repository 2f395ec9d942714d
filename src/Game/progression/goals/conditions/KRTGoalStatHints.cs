using KRT.Common;

namespace KRT.Goals;

/// <summary>Limits the hints of a game.</summary>
public sealed class KRTGoalStatHints : KRTGoalStatInt
{
    /// <summary>The text says by itself how many.</summary>
    public bool ignoreDescriptionFormatParameter;

    public override bool Evaluate(KRTGameLogic logic) => Read(logic.GetLogicStateForGoal().hintsUsed);

    public override string GetBackingLogicalOpName() => "Num Hints";

    public override void GetStringEditorDisplayParameters(List<string> labels)
    {
        if (!ignoreDescriptionFormatParameter)
            base.GetStringEditorDisplayParameters(labels);
    }

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        if (!ignoreDescriptionFormatParameter)
            base.GetDescriptionFormatParams(parameters);
    }
}
