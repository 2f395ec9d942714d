/*
 * Fetches particle effects from a queue, lets one burn out and checks that it is switched off and
 * handed out again.
 */
using KRT.Effects;

namespace Wendrel.Tests;

public class EffectPoolTests
{
    [Fact]
    public void An_effect_that_has_died_out_can_be_fetched_again()
    {
        using var game = EngineTest.Start(static () => _ = new SceneObject("Pool"));
        SceneObject parent = EngineTest.Find("Pool")!;
        var queue = new KRTEngineParticleQueue(new Template("Sparks", static parent =>
        {
            var sparks = new SceneObject("Sparks", parent);
            Emitter emitter = sparks.Add<Emitter>(static e => e.Effect = Effect.Parse("""{ "burst": 5, "life": 0.3 }"""));
            sparks.Add<KRTEngineParticles>(p => p.managedParticleSystems.Add(emitter));
            return sparks;
        }));
        queue.InitializeCacheAndPrewarm(1, parent);
        KRTEngineParticles first = queue.Fetch();
        // One effect was prepared and it is in use, so the queue has to supply a different one.
        Assert.NotSame(first, queue.Fetch());
        first.PrewarmParticles();
        game.Run(0.1);
        Assert.True(first.Object.Active);
        // By now 0.6 seconds have passed, twice the particles' life of 0.3.
        game.Run(0.5);
        Assert.False(first.Object.Active);
        Assert.Same(first, queue.Fetch());
    }
}
