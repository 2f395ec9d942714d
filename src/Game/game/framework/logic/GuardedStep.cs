using System.Runtime.CompilerServices;

namespace KRT.Common;

/// <summary>Keeps a failing feature from ending the game on the table.</summary>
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
