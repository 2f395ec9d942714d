/*
 * Sends a burst of coins along curved paths and reports their arrivals. StartUp works out the
 * number and timing of the coins; ParticleUpdate must then be called each frame to launch, move
 * and land them, until Shutdown ends the run. Coins come from a pool: PoolFetchParticle gives each
 * a new path, and activeParticles holds those not yet returned. HandleArrival runs the callbacks
 * and sounds, and Shutdown uses it too if a run ends normally before a coin has landed.
 */
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The experience particles (coins) that fly from where experience was earned into the progression bar. The bar updates them.
/// </summary>
public class KRTProgressionParticles : Component
{
    /// <summary>One coin in flight.</summary>
    public sealed class Particle(Transform transform)
    {
        public Transform transform { get; } = transform;

        public float ageSeconds { get; set; }

        public KRTBezierCurve positionCurve { get; set; } = null!;
    }

    public const int MAX_PARTICLE_SOUNDS_COUNT = 7;

    private const int INITIAL_POOL_SIZE = 10;

    private readonly List<Particle> activeParticles = [];
    private KRTPool<Particle>? particlePool;
    private Transform spawnPosition = null!;
    private Action? firstHitCallback, doneCallback;
    private float timeForEachParticleSpawn, timeUntilNextSpawn, runningTime, particleSoundSpread, particleSoundCounter;
    private int numParticlesRemaining, particleSoundToPlay;
    private bool hasTriggeredFirstHit;
    private KRTAudioRequest? loopingXPSoundRequest;
    private int _minParticlesCount = 1;

    /// <summary>The duration of one particle's flight, in seconds.</summary>
    public float particleLifetime = 0.8f;

    /// <summary>The time over which all particles are spawned, in seconds.</summary>
    public float animationSpawnDuration = 0.8f;

    /// <summary>How far a path may bend to the side, in canvas units.</summary>
    public float travelPerpindicularOffset = 400;

    /// <summary>Whether paths bend to one side only.</summary>
    public bool forcePerpindicularOffsetUnsigned;

    public float experiencePointsPerParticle = 10;
    public int maxParticlesCount = 20;

    public Template particleTemplate = null!;

    public RectTransform destinationTransform = null!;

    /// <summary>A particle's scale by its position on the path.</summary>
    public Curve particleScaleCurve = Curve.Parse("0:0.4 0.2:1 0.85:1 1:0.5");

    /// <summary>The position on the path by normalized age. It must end at 1.</summary>
    public Curve particlePositionCurve = Curve.Parse("0:0 1:1");

    public int minParticlesCount
    {
        get => _minParticlesCount;
        // At least 1, because StartUp divides by the final count.
        set => _minParticlesCount = Math.Max(1, value);
    }

    public bool isAlive { get; private set; }

    /// <summary>Called each time a particle arrives.</summary>
    public Action? destinationHitCallback { get; set; }

    public float totalDuration => particleLifetime + animationSpawnDuration;

    public float particleSpawnDuration => animationSpawnDuration;

    public void SetDestinationTarget(RectTransform argDestination) => destinationTransform = argDestination;

    /// <param name="argExp">Determines the number of particles.</param>
    /// <param name="argOnFirstHit">Called when the first particle arrives.</param>
    public virtual void StartUp(Transform argSpawnPosition, uint argExp, Action? argOnFirstHit, Action? argOnDone)
    {
        if (particlePool is null)
        {
            particlePool = new KRTPool<Particle>(PoolCreateParticle, PoolDestroyParticle, PoolFetchParticle, PoolReturnParticle);
            particlePool.Prepopulate(INITIAL_POOL_SIZE);
        }
        (spawnPosition, firstHitCallback, doneCallback) = (argSpawnPosition, argOnFirstHit, argOnDone);
        // With 10 points per particle, 120 points give 12 coins, 500 are capped at 20, and 3 round
        // to 0, which minParticlesCount then raises. The minimum is applied last, so it wins over
        // a smaller maximum.
        int count = MathF.Abs(experiencePointsPerParticle) > float.Epsilon
            ? (int)Math.Min(MathF.Round(argExp / experiencePointsPerParticle), maxParticlesCount)
            : maxParticlesCount;
        count = Math.Max(count, minParticlesCount);
        numParticlesRemaining = count;
        // Between n coins there are n - 1 gaps, so the last one starts as the spawn time ends: 5
        // coins in 0.8 s leave every 0.2 s. A lone coin waits the full spawn time, so that it too
        // lands near totalDuration.
        timeForEachParticleSpawn = count > 1 ? animationSpawnDuration / (count - 1) : 0;
        timeUntilNextSpawn = count > 1 ? 0 : animationSpawnDuration;
        // What each arrival adds to the sound counter. 20 coins add 0.35 each, so the first and
        // the fourth (at 1.05) play a sound; with 7 coins or fewer, each one does.
        particleSoundSpread = MAX_PARTICLE_SOUNDS_COUNT / (float)count;
        particleSoundCounter = particleSoundToPlay = 0;
        runningTime = 0;
        hasTriggeredFirstHit = false;
        isAlive = true;
    }

    public virtual void ParticleUpdate(KRTTimeVals argTimeVals)
    {
        if (!isAlive)
            return;
        float delta = argTimeVals.deltaGameTime;
        runningTime += delta;
        timeUntilNextSpawn -= delta;
        // A long frame may launch several coins. With 0.2 s between them, a first frame of 0.5 s
        // launches three, at -0.5, -0.3 and -0.1, and leaves 0.1 s to wait.
        while (timeUntilNextSpawn < 0 && numParticlesRemaining > 0)
        {
            Particle particle = particlePool!.Fetch();
            particle.ageSeconds = -timeUntilNextSpawn;
            activeParticles.Add(particle);
            timeUntilNextSpawn += timeForEachParticleSpawn;
            numParticlesRemaining--;
        }
        for (int i = 0; i < activeParticles.Count; i++)
        {
            Particle particle = activeParticles[i];
            particle.ageSeconds += delta;
            float way = particlePositionCurve.At(particle.ageSeconds / particleLifetime);
            if (way < 1)
            {
                Place(particle, way);
                continue;
            }
            // Removed and returned before the callbacks run, so that a Shutdown called from one of
            // them cannot return this coin twice. The index steps back because the next coin moves
            // into this place.
            activeParticles.RemoveAt(i--);
            particlePool!.Return(particle);
            HandleArrival();
            // An arrival callback may have called Shutdown.
            if (!isAlive)
                return;
        }
        // The time limit ends the run even if coins are still in flight or not yet launched;
        // Shutdown returns those in flight without an arrival of their own.
        if ((activeParticles.Count == 0 && numParticlesRemaining == 0) || runningTime >= totalDuration)
            Shutdown(argCancelledEarly: false);
    }

    public virtual void Shutdown(bool argCancelledEarly)
    {
        foreach (Particle particle in activeParticles)
            particlePool!.Return(particle);
        activeParticles.Clear();
        isAlive = false;
        // The bar waits for the first-hit callback, and after a long frame the time may run out before any particle has arrived.
        if (!argCancelledEarly && !hasTriggeredFirstHit)
            HandleArrival();
        Action? done = doneCallback;
        // Cleared before the call, so that a nested Shutdown does not run it twice and a StartUp
        // made inside it keeps its new callback.
        doneCallback = null;
        done?.Invoke();
        // After a normal end the looping sound plays out; only a cancelled run stops it.
        if (!argCancelledEarly || loopingXPSoundRequest is not { } sound)
            return;
        KRTAudioManager.instance.StopRequest(sound, callComplete: false);
        loopingXPSoundRequest = null;
    }

    protected virtual Particle PoolCreateParticle()
    {
        SceneObject coin = particleTemplate.Create(Object);
        coin.Active = false;
        return new Particle(coin.Transform);
    }

    protected virtual void PoolDestroyParticle(Particle argParticle) => argParticle.transform.Object.Destroy();

    protected virtual void PoolFetchParticle(Particle argParticle)
    {
        argParticle.transform.Object.Active = true;
        argParticle.transform.LocalScale = new Vector3(0, 0, 1);
        // The target is read once at launch, so a coin does not follow a bar that moves later.
        Vector3 start = spawnPosition.Position, end = destinationTransform.ToWorld(new Vector3(destinationTransform.Area.Center, 0));
        float reach = travelPerpindicularOffset * Transform.WorldScale.X;
        float bend = float.Lerp(forcePerpindicularOffsetUnsigned ? 0 : -reach, reach, Engine.Random.NextSingle());
        // The side vector has length 1 and stands at right angles to the path in the XY plane. For
        // a path of (1000, 0) it is (0, -1), and a bend of 400 puts the middle point at (500,
        // -400). Equal start and end have no direction, and normalizing would yield NaN.
        Vector3 way = end - start, side = way == default ? default : Vector3.Cross(Vector3.Normalize(way), Vector3.UnitZ);
        argParticle.positionCurve = new KRTBezierCurve(start, (start + end) / 2 + side * bend, end);
        argParticle.ageSeconds = 0;
    }

    protected virtual void PoolReturnParticle(Particle argParticle) => argParticle.transform.Object.Active = false;

    private void Place(Particle particle, float way)
    {
        Vector3 place = particle.transform.Parent!.ToLocal(particle.positionCurve[way]);
        particle.transform.LocalPosition = place with { Z = 0 };
        float scale = particleScaleCurve.At(way);
        particle.transform.LocalScale = new Vector3(scale, scale, 1);
    }

    private void HandleArrival()
    {
        KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
        bool isLooping = sounds?.shouldProgressionBarXpAddedLoop == true;
        if (!hasTriggeredFirstHit)
        {
            hasTriggeredFirstHit = true;
            firstHitCallback?.Invoke();
            if (isLooping && sounds!.progressionBarXpAdded.clip is { Length: > 0 } clip)
            {
                // All flights last equally long, so arrivals spread over the spawn time as well,
                // and the clip is repeated to fill it: 0.8 s with a clip of 0.25 s gives 3 plays.
                loopingXPSoundRequest = sounds.progressionBarXpAdded.Play(
                    () =>
                    {
                        sounds.progressionBarXpAddDone.PlayNullCheck();
                        loopingXPSoundRequest = null;
                    },
                    timesToPlay: (int)MathF.Round(animationSpawnDuration / clip.Length));
            }
        }
        destinationHitCallback?.Invoke();
        if (isLooping)
            return;
        // The sound plays about seven times, regardless of the number of particles.
        if (particleSoundCounter >= particleSoundToPlay)
        {
            sounds?.progressionBarXpAdded.PlayNullCheck();
            particleSoundToPlay++;
        }
        particleSoundCounter += particleSoundSpread;
    }
}
