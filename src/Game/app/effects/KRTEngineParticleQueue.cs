/*
 * Reuses effect instances so that playing an effect need not create a new object each time.
 * Fetching switches an instance on and gives it a callback, which KRTEngineParticles calls once
 * its emitters have stopped playing; the callback hands the instance back, and returning it
 * switches it off.
 */
using KRT.Common;

namespace KRT.Effects;

/// <summary>A pool of instances of one particle effect. A fetched instance returns to the pool when its particles have ended.</summary>
public sealed class KRTEngineParticleQueue
{
    private readonly Template sourceParticles;
    private readonly KRTPool<KRTEngineParticles> particlePool;
    private SceneObject? poolParent;

    public KRTEngineParticleQueue(Template argSourceParticles)
    {
        sourceParticles = argSourceParticles;
        particlePool = new KRTPool<KRTEngineParticles>(Create, static instance => instance.Object.Destroy(), OnFetched, OnReturned);
    }

    /// <summary>
    /// The parent is set first because Create attaches new instances to it. The count is a target
    /// total, not an addition: if the pool's Count is 2 and 5 are asked for, three are created.
    /// </summary>
    public void InitializeCacheAndPrewarm(int count, SceneObject parent)
    {
        SetTransformParent(parent);
        while (particlePool.Count < count)
        {
            KRTEngineParticles instance = Create();
            instance.PrewarmParticles();
            particlePool.Return(instance);
        }
    }

    public KRTEngineParticles Fetch() => particlePool.Fetch();

    public void Release(KRTEngineParticles instance) => particlePool.Return(instance);

    public void SetTransformParent(SceneObject parent)
    {
        poolParent = parent;
        particlePool.PerformOnEach(instance => instance.Object.SetParent(parent, keepWorld: false));
    }

    private KRTEngineParticles Create() => sourceParticles.Create<KRTEngineParticles>(poolParent);

    private void OnFetched(KRTEngineParticles instance)
    {
        instance.Object.Active = true;
        instance.SetOnParticlesEndedCallback(() => Release(instance));
    }

    private static void OnReturned(KRTEngineParticles instance)
    {
        // Cleared so that an instance already in the pool cannot release itself a second time.
        instance.SetOnParticlesEndedCallback(null);
        instance.Object.Active = false;
    }
}
