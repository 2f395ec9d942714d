using KRT.Common;
using VMC.Leagues;

namespace VMC;

/// <summary>
/// The root of a game with leagues. It carries further managers, found by what they are, and lets them take part in everything it
/// does itself. The leagues reach the game through it alone.
/// </summary>
public abstract class VMCGameManager : KRTGameManagerBase
{
    private readonly List<object> _order = [];
    private readonly Dictionary<Type, object> subManagers = [];

    // Also what was looked for in vain.
    private readonly Dictionary<Type, object?> cachedSubManagerRelations = [];

    private string pendingLeaguesRestoreCode = "", pendingLeaguesRestoreHash = "";
    private bool hasAttachedSubManagers;

    public VMCLocStringConfiguration locStringConfiguration = null!;

    /// <summary>Null in games without leagues.</summary>
    public static VMCGameManager? vmcInstance => instance as VMCGameManager;

    public VMCLocStringConfiguration GetLocStrings() => locStringConfiguration;

    /// <summary>Takes one of each type.</summary>
    public void AddSubManager(object? argManager)
    {
        if (argManager is null || cachedSubManagerRelations.ContainsKey(argManager.GetType()) || !subManagers.TryAdd(argManager.GetType(), argManager))
            return;
        cachedSubManagerRelations.Add(argManager.GetType(), argManager);
        _order.Add(argManager);
    }

    /// <summary>The first one added that is a T.</summary>
    public T? GetSubManager<T>() where T : class
    {
        if (cachedSubManagerRelations.TryGetValue(typeof(T), out object? known))
            return (T?)known;
        T? found = _order.OfType<T>().FirstOrDefault();
        // Before all are here, the right one may still come.
        if (found is not null || hasAttachedSubManagers)
            cachedSubManagerRelations.Add(typeof(T), found);
        return found;
    }

    /// <summary>The game's logic as a T, when it is one.</summary>
    public virtual T? GetGameLogic<T>() where T : class => gameLogicBase as T;

    public override void LaunchUrl(string launchUrl)
    {
        if (!IsValidLaunchUrl(launchUrl))
            return;
        base.LaunchUrl(launchUrl);
        string? tier = KRTUtil.GetUrlParamByName("lrst", launchUrl), hash = KRTUtil.GetUrlParamByName("lrsth", launchUrl);
        if (VMCLeaguesManager.instance is not { } leagues || string.IsNullOrEmpty(tier) || string.IsNullOrEmpty(hash))
            return;
        if (isInitialized)
            leagues.AttemptLeaguesRestoreFromUrl(tier, hash);
        else
            (pendingLeaguesRestoreCode, pendingLeaguesRestoreHash) = (tier, hash);
    }

    /// <summary>Adds everything that <see cref="GetSubManager{T}"/> shall find.</summary>
    protected abstract void AttachRequiredSubManagers();

    protected override void AttemptPendingRestore()
    {
        base.AttemptPendingRestore();
        if (VMCLeaguesManager.instance is { } leagues && pendingLeaguesRestoreCode.Length > 0 && pendingLeaguesRestoreHash.Length > 0)
            leagues.AttemptLeaguesRestoreFromUrl(pendingLeaguesRestoreCode, pendingLeaguesRestoreHash);
    }

    protected override void AddFirstUpdateSteps(List<Action> steps)
    {
        AttachRequiredSubManagers();
        hasAttachedSubManagers = true;
        base.AddFirstUpdateSteps(steps);
        steps.AddRange(_order.OfType<KRTIUpdatable>().Select(static manager => (Action)manager.DoFirstUpdate));
    }

    protected override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        for (int i = 0; i < _order.Count; i++)
            (_order[i] as KRTIUpdatable)?.DoUpdate(argTimeVals);
    }

    protected override void AddSaveParts(KRTSaveParts parts)
    {
        base.AddSaveParts(parts);
        parts.Add([.. _order.OfType<KRTISaveable>()]);
    }
}
