/*
 * Gives each tween type its own pool, since a generic class has separate static fields per type
 * argument.
 */
using KRT.Common;

namespace KRT.Animations;

/// <summary>The pool for one type of tween.</summary>
internal static class KRTTweenPool<T> where T : KRTTweenerBase, new()
{
    private static readonly Static<KRTPool<T>> s_pool =
        new(static () => new KRTPool<T>(PoolCreate, null, KRTTweenerBase.PooledTweenerFetch, null));

    public static KRTPool<T> pool => s_pool.Value!;

    public static T PoolCreate() => new();
}
