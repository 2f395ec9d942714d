using KRT.Animations;
using KRT.Common;
using KRT.Timer;

namespace Wendrel;

/// <summary>
/// A headless table for tools and tests: the real stacks and the real move handling, without a window. Game time passes only in <see
/// cref="Run"/>. Use one at a time, and dispose it when done.
/// </summary>
public sealed class HeadlessTable : IDisposable
{
    private const float STEP = 0.1f;

    private readonly SceneObject _root = new("HeadlessTable");
    private readonly KRTTimerManager _timers;
    private readonly KRTTweenManager _tweens;

    /// <param name="settings">The user settings; null means the defaults with reduced animations.</param>
    /// <param name="save">The saved data of an earlier table, to be loaded.</param>
    public HeadlessTable(WendrelUserSettings? settings = null, KRTIStorageReader? save = null)
    {
        _timers = _root.Add<KRTTimerManager>();
        _tweens = _root.Add<KRTTweenManager>();
        _root.Add<WendrelPlayableWinningDealsManager>();
        settings ??= new WendrelUserSettings { isReducedAnimationsEnabled = true };
        Logic = KlondikeTable.Create(_root, settings, new TablePresenter(), static _ => new FeatureHooks());
        if (save is not null)
            Logic.LoadMyData(save);
        Logic.DoFirstUpdate();
    }

    public GameLogic Logic { get; }

    /// <summary>Deals without animation. Returns false if the deal was rejected.</summary>
    public bool Deal(WendrelDeal deal)
    {
        Logic.DealGame(deal, isReplay: false);
        Logic.FinishDealAnimationImmediately();
        return Logic.currDeal == deal;
    }

    /// <summary>Makes a move and finishes its tweens. Returns false if the move is illegal.</summary>
    public bool Play(KRTMoveData move)
    {
        if (!Logic.CanMoveBeMade(move))
            return false;
        Logic.HandleMoveMade(move);
        Land();
        return true;
    }

    /// <summary>Deals and plays the solution. Returns the number of legal moves played and whether they won the game.</summary>
    public (int Moves, bool IsWon) PlaySolution(WendrelDeal deal)
    {
        int played = 0;
        if (Deal(deal))
            played = deal.GetSolutionMoves().TakeWhile(Play).Count();
        return (played, Logic.HasGameBeenWon());
    }

    /// <summary>Advances time, in steps of a tenth of a second.</summary>
    public void Run(float seconds)
    {
        for (int steps = (int)MathF.Round(seconds / STEP); steps > 0; steps--)
            Step(new KRTTimeVals(STEP, STEP));
    }

    public void Dispose() => _root.Destroy();

    // Finishes the card tweens without advancing the gameplay timer. A tween starts in one update and ends in the next.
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
