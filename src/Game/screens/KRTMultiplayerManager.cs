/*
 * Delivers recorded games through a callback instead of a return value; the list can be null, so
 * receivers must check it.
 */
using KRT.Core;

namespace KRT.Common;

/// <summary>Finds recorded games to race against.</summary>
public abstract class KRTMultiplayerManager : KRTSingletonManagerBehaviour<KRTMultiplayerManager>
{
    public abstract void RequestMultiplayerMatch(Action<IReadOnlyList<KRTMultiplayerGhostMatch>?> onCompleted);

    public virtual bool CanEasilyPlayMultiplayer => false;

    public abstract void ClearCachedMatches();
}
