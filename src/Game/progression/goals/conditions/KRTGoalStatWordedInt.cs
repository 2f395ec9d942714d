namespace KRT.Goals;

/// <summary>An integer goal stat whose target may be written directly in the goal's description.</summary>
public abstract class KRTGoalStatWordedInt : KRTGoalStatInt
{
    /// <summary>Set when the description states the number itself and takes no format parameter for it.</summary>
    public bool ignoreDescriptionFormatParameter;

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
