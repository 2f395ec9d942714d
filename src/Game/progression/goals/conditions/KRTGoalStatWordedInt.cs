namespace KRT.Goals;

/// <summary>A number that the goal's text may say by itself.</summary>
public abstract class KRTGoalStatWordedInt : KRTGoalStatInt
{
    /// <summary>The text says by itself how many.</summary>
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
