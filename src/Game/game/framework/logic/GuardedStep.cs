using System.Runtime.CompilerServices;

namespace KRT.Common;

/// <summary>Keeps an exception in a feature from interrupting the current game.</summary>
internal static class GuardedStep
{
    /// <summary>Runs a step. An exception is logged with the step's name, and the caller goes on.</summary>
    public static void Guard(Action step, [CallerArgumentExpression(nameof(step))] string name = "")
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            KRTLogger.LogException("StepFailed", name.Replace("() => ", "", StringComparison.Ordinal), e);
        }
    }
}
