using KRT.Goals;

namespace Wendrel.Tests;

/// <summary>A goals manager beside a headless table, which has no game manager to say whether this is a fresh install.</summary>
internal sealed class HeadlessGoals : KRTGoalsManager
{
    public override float GetNewGoalsToastDelay() => 0;
}
