namespace KRT.Effects;

/// <summary>The emitters of one particle effect, controlled together. Calls back once when all their particles have ended.</summary>
public sealed class KRTEngineParticles : Component
{
    public delegate void OnParticleSystemEnded();

    private float lastScale = 1;
    private OnParticleSystemEnded? onParticlesEnded;
    private bool wasAlive;

    // Filled by the screen file.
    public List<Emitter> managedParticleSystems = [];

    public void PrewarmParticles()
    {
        foreach (Emitter emitter in managedParticleSystems)
            emitter.Play();
    }

    /// <param name="clear">Whether to remove the live particles too.</param>
    public void StopParticles(bool clear = false)
    {
        foreach (Emitter emitter in managedParticleSystems)
        {
            emitter.Stop();
            if (clear)
                emitter.Clear();
        }
    }

    public void SetScale(float scale)
    {
        if (scale == lastScale)
            return;
        foreach (Emitter emitter in managedParticleSystems)
            emitter.Transform.LocalScale *= scale / lastScale;
        lastScale = scale;
    }

    public void SetOnParticlesEndedCallback(OnParticleSystemEnded? callback) => onParticlesEnded = callback;

    protected override void OnFrame(float delta)
    {
        foreach (Emitter emitter in managedParticleSystems)
        {
            if (!emitter.IsPlaying)
                continue;
            wasAlive = true;
            return;
        }
        if (!wasAlive)
            return;
        wasAlive = false;
        onParticlesEnded?.Invoke();
    }
}
