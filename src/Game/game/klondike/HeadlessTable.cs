using KRT.Animations;
using KRT.Common;
using KRT.Timer;

namespace Wendrel;

/// <summary>
/// A table without a window: the real piles and the real road of every move, for tools and tests. Time passes only in
/// <see cref="Run"/>. One at a time; dispose it when done.
/// </summary>
public sealed class HeadlessTable : IDisposable
{
    private const float STEP = 0.1f;

    private readonly SceneObject _root = new("HeadlessTable");
    private readonly KRTTimerManager _timers;
    private readonly KRTTweenManager _tweens;

    /// <param name="settings">The player's choices; everything off without.</param>
    /// <param name="save">What an earlier table has saved.</param>
    public HeadlessTable(WendrelUserSettings? settings = null, KRTIStorageReader? save = null)
    {
        _timers = _root.Add<KRTTimerManager>();
        _tweens = _root.Add<KRTTweenManager>();
        Logic = KlondikeTable.Create(_root);
        Logic.hooks = new FeatureHooks();
        Logic.ownSettings = settings ?? new WendrelUserSettings { isReducedAnimationsEnabled = true };
        if (save is not null)
            Logic.LoadMyData(save);
        Logic.DoFirstUpdate();
    }

    public GameLogic Logic { get; }

    /// <summary>Deals; false when the deal is none.</summary>
    public bool Deal(WendrelDeal deal)
    {
        Logic.DealGame(deal, isReplay: false);
        Logic.FinishDealAnimationImmediately();
        return Logic.currDeal == deal;
    }

    /// <summary>Makes a move when it is legal, and lets its cards land.</summary>
    public bool Play(KRTMoveData move)
    {
        if (!Logic.CanMoveBeMade(move))
            return false;
        Logic.HandleMoveMade(move);
        Land();
        return true;
    }

    /// <summary>Deals and plays the solution: the number of legal moves, and whether they won.</summary>
    public (int Moves, bool IsWon) PlaySolution(WendrelDeal deal)
    {
        int played = 0;
        if (Deal(deal))
            played = deal.GetSolutionMoves().TakeWhile(Play).Count();
        return (played, Logic.HasGameBeenWon());
    }

    /// <summary>Lets time pass, in steps of a tenth of a second.</summary>
    public void Run(float seconds)
    {
        for (int steps = (int)MathF.Round(seconds / STEP); steps > 0; steps--)
            Step(new KRTTimeVals(STEP, STEP));
    }

    public void Dispose() => _root.Destroy();

    // Cards in the air arrive; the game's clock stands still meanwhile. A tween starts in one step and ends in the next.
    private void Land()
    {
        for (int i = 0; i < 3; i++)
            _tweens.DoUpdate(KRTTimeVals.ONE);
    }

    private void Step(KRTTimeVals time)
    {
        _timers.DoUpdate(time);
        _tweens.DoUpdate(time);
        Logic.DoUpdate(time);
    }
}
