using KRT.Common;
using VMC.Leagues;

namespace VMC;

/// <summary>
/// The game manager of a game with leagues. It holds sub-managers, looked up by type, and includes them in its first update, frame updates
/// and saves. The leagues access the game only through it.
/// </summary>
public abstract class VMCGameManager : KRTGameManagerBase
{
    private readonly List<object> _order = [];
    private readonly Dictionary<Type, object> subManagers = [];

    // Also caches failed lookups, as null.
    private readonly Dictionary<Type, object?> cachedSubManagerRelations = [];

    private string pendingLeaguesRestoreCode = "", pendingLeaguesRestoreHash = "";
    private bool hasAttachedSubManagers;

    public VMCLocStringConfiguration locStringConfiguration = null!;

    /// <summary>Null in games without leagues.</summary>
    public static VMCGameManager? vmcInstance => instance as VMCGameManager;

    public VMCLocStringConfiguration GetLocStrings() => locStringConfiguration;

    /// <summary>Adds a sub-manager. A second one of the same type is ignored.</summary>
    public void AddSubManager(object? argManager)
    {
        if (argManager is null || cachedSubManagerRelations.ContainsKey(argManager.GetType()))
            return;
        if (!subManagers.TryAdd(argManager.GetType(), argManager))
            return;
        cachedSubManagerRelations.Add(argManager.GetType(), argManager);
        _order.Add(argManager);
    }

    /// <summary>Returns the first sub-manager added that is a T, or null.</summary>
    public T? GetSubManager<T>() where T : class
    {
        if (cachedSubManagerRelations.TryGetValue(typeof(T), out object? known))
            return (T?)known;
        T? found = _order.OfType<T>().FirstOrDefault();
        // A miss is not cached until all sub-managers are attached, because a match may still be added.
        if (found is not null || hasAttachedSubManagers)
            cachedSubManagerRelations.Add(typeof(T), found);
        return found;
    }

    /// <summary>Returns the game logic as a T, or null if it is not one.</summary>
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

    /// <summary>Adds all sub-managers that <see cref="GetSubManager{T}"/> should find.</summary>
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
