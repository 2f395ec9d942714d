using KRT.Common;
using KRT.Goals;

namespace Wendrel.Tests;

/// <summary>Connects a headless table to a goals manager, and to no other feature.</summary>
internal sealed class GoalHooks(KRTGoalsManager goals) : FeatureHooks
{
    public override void Dealt() => goals.GameDealt();

    public override void MoveRecorded() => goals.MoveRecorded();

    public override void MoveMade() => goals.MovePerformed();

    public override void Won(KRTDealBase deal, KRTGameWonResult result) => goals.GameWon();

    public override void Abandoned(KRTDealBase deal, bool replayingSameDeal) => goals.GameLost(replayingSameDeal);

    public override void WinSettled() => goals.SettleAllAwards();
}
