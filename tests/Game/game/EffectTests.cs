/*
 * Checks particle effects by what they leave in the scene: positions and number of quads, sounds
 * played, and the strength of a glow. Each test starts a table, builds its effect on a fresh scene
 * object, emits once and then lets game time pass in measured pieces. The lengths of these pieces
 * are matched to the life of the particles, so changing one means reconsidering the other.
 */
using KRT.Audio;
using KRT.Common;

namespace Wendrel.Tests;

public class EffectTests
{
    [Theory]
    [InlineData(KRTCard.Suit.Hearts, 1f, 16, 16)]
    [InlineData(KRTCard.Suit.Clubs, 2f, 26, 30)]
    public void A_cloud_of_signs_flies_out_of_its_box_on_all_sides_and_its_quads_are_used_again(
        KRTCard.Suit suit, float scale, int least, int most)
    {
        using var game = GameTest.Start();
        GameFixture.StartTable(game);
        var box = new Vector2(100, 140);
        KRTSuitParticleCloud cloud = new SceneObject("cloud").Add<KRTSuitParticleCloud>(static c =>
        {
            c.spadesIcon = c.clubsIcon = new Material { Color = Color.Black };
            c.heartsIcon = c.diamondsIcon = new Material { Color = new Color(1, 0, 0) };
            c.glowMaterial = new Material();
        });
        // Counts active children alone, because spent quads stay attached and are merely inactive.
        MeshRenderer[] Quads() => [.. cloud.Object.Children.Where(static c => c.Active).Select(static c => c.Get<MeshRenderer>()!)];

        cloud.EmitSuitParticleCloud(suit, box, 1, scale);
        MeshRenderer[] signs = [.. Quads().Where(q => q.Material == cloud.GetMaterialForSuit(suit))];
        Assert.Single(Quads(), q => q.Material == cloud.glowMaterial);
        Assert.InRange(signs.Length, least, most);
        // The rim is half the sign's size, so at birth the whole sign, not just its centre, must
        // lie within the box.
        Assert.All(signs, sign => Assert.True(Inside(sign, sign.Transform.LocalScale.X / 2), $"begins at {sign.Transform.LocalPosition}"));
        // A sign counts as being at the left edge when its own left side is within 0.01 of -50.
        // This catches a cloud that starts bunched in the middle.
        Assert.True(signs.Count(s => s.Transform.LocalPosition.X - s.Transform.LocalScale.X / 2 < 0.01f - box.X / 2) >= 5,
            "few begin at the left edge");
        Assert.True(signs.Count(s => s.Transform.LocalPosition.Y + s.Transform.LocalScale.Y / 2 > box.Y / 2 - 0.01f) >= 3,
            "few begin at the upper edge");

        game.Run(0.75);
        // With no rim the centre is what counts: after 0.75 seconds it must be outside the box. By
        // 1.35 seconds in all, no quad may be active.
        Assert.All(signs, sign => Assert.False(Inside(sign, 0), $"has come to {sign.Transform.LocalPosition}"));
        game.Run(0.6);
        Assert.Empty(Quads());
        int made = cloud.Object.Children.Count;
        cloud.EmitSuitParticleCloud(suit, box, 1, 1);
        // The child count includes inactive quads, so an unchanged number proves that the second
        // cloud made no new ones.
        Assert.Equal(made, cloud.Object.Children.Count);
        Assert.Empty(game.Errors);

        bool Inside(MeshRenderer sign, float rim) =>
            MathF.Abs(sign.Transform.LocalPosition.X) <= box.X / 2 - rim + 0.01f
                && MathF.Abs(sign.Transform.LocalPosition.Y) <= box.Y / 2 - rim + 0.01f;
    }

    [Fact]
    public void Particles_are_heard_when_they_appear_and_when_they_vanish()
    {
        using var game = GameTest.Start();
        GameFixture.StartTable(game);
        // Played sounds are recorded as waves, so the two are told apart by length: one second for
        // birth, two for death.
        Sound born = Sound(1), dead = Sound(2);
        Emitter emitter = new SceneObject("sparks").Add<Emitter>(static e => e.Effect = new Effect { Life = new FloatRange(0.5f, 0.5f) });
        emitter.Object.Add<KRTParticleAudio>(
            a => (a.onBirthSoundsHooks, a.onDeathSoundsHooks) = ([new KRTAudioHook(born)], [new KRTAudioHook(dead)]));
        game.Run(0.1);
        // Sounds already played by the table are skipped from here on.
        int before = game.Machine.Sound.Played.Count;

        emitter.Emit(5);
        game.Run(0.3);
        // Five particles born together are heard once. They live 0.5 seconds, so at 0.3 none has
        // died, and by 0.8 all have, again with a single sound.
        Assert.Equal([1f], Lengths());
        game.Run(0.5);
        Assert.Equal([1f, 2f], Lengths());

        static Sound Sound(int seconds) => new("spark", () => SilentWave.Of(seconds));
        float[] Lengths() => [.. game.Machine.Sound.Played.Skip(before).Select(static wave => (float)Math.Round(wave.Length))];
    }

    [Fact]
    public void A_burst_on_a_foundation_keeps_the_frame_rate_up_until_nothing_of_it_is_left()
    {
        using var game = GameTest.Start();
        GameFixture.StartTable(game);
        KRTSuitParticleSystem burst = new SceneObject("burst").Add<KRTSuitParticleSystem>(static s =>
            (s.particleEmitCountMin, s.particleEmitCountMax, s.bgGrowVal, s.bgDecayVal) = (3, 5, 4, -2));
        Emitter signs = burst.Object.Below<Emitter>()!;
        burst.Emit();
        Assert.InRange(signs.Count, 3, 5);
        var glow = burst.Object.Children[0].Get<MeshRenderer>()!;
        float strongest = 0, end = 0;
        for (float time = 0; time < 3; time += 1 / 60f)
        {
            game.Step();
            burst.DoUpdate(new KRTTimeVals(1 / 60f, 1 / 60f));
            float alpha = glow.Mesh!.Colors[0].A;
            strongest = Math.Max(strongest, alpha);
            // Keeps overwriting the time while the glow is visible, which leaves the last such
            // moment.
            if (alpha > 0)
                end = time;
        }
        Assert.Equal(burst.bgFinalGlowColor.A, strongest, 3);
        // Growing at 4 and fading at 2 per second, an alpha of 1 would take 0.25 + 0.5 = 0.75
        // seconds.
        Assert.InRange(end, 0.7f, 0.85f);
        Assert.Equal(0, signs.Count);
    }
}
