/*
 * Builds a short burst from pooled quads: one glow behind a box and, for each side, a random
 * number of suit signs that fly outwards along curves while fading. A call to
 * EmitSuitParticleCloud only fetches quads and starts tweens; the tweens then run by themselves.
 * The completion callback of each quad's last fade hands it back to its pool, so a quad must not
 * be reused or returned elsewhere before that.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>A cloud of suit particles that fly out of all four sides of a box, with a glow around the box.</summary>
public sealed class KRTSuitParticleCloud : Component
{
    /// <summary>
    /// Total is the number of sides and ends the loop over them, so it has to stay last.
    /// </summary>
    public enum ParticleCloudSides { Top, Right, Bottom, Left, Total }

    private const float GLOW_Z = 175;

    private static readonly Color RED_GLOW_COLOR = new(1, 0, 0, 0.9f), BLACK_GLOW_COLOR = new(0, 0, 0, 0.9f);

    private readonly KRTPool<KRTMeshComponents> suitParticlePool, glowPool;

    public KRTSuitParticleCloud()
    {
        suitParticlePool = new KRTPool<KRTMeshComponents>(CreateSuitParticle, DestroyQuad, PrepareQuad, CleanupQuad);
        glowPool = new KRTPool<KRTMeshComponents>(CreateSuitParticle, DestroyQuad, PrepareQuad, CleanupQuad);
    }

    public Material? spadesIcon { get; set; }

    public Material? diamondsIcon { get; set; }

    public Material? clubsIcon { get; set; }

    public Material? heartsIcon { get; set; }

    public Material? glowMaterial { get; set; }

    public Vector2 glowScale { get; set; } = Vector2.One;

    /// <param name="box">The size of the box, centered on this object.</param>
    /// <param name="slowness">Multiplies the duration; 1 is normal.</param>
    public void EmitSuitParticleCloud(KRTCard.Suit suit, Vector2 box, float slowness, float scale)
    {
        EmitGlow(GetColorForSuit(suit), box, slowness);
        // Quad sizes and counts grow more slowly than the flight distance, which uses the full
        // scale: at scale 2 the amount is 1.7.
        float amount = AdjustRatio(scale, 1, 0.7f);
        for (ParticleCloudSides side = 0; side < ParticleCloudSides.Total; side++)
        {
            int least = side is ParticleCloudSides.Top or ParticleCloudSides.Bottom ? 3 : 5;
            int min = (int)(least * amount);
            // The upper bound is exclusive and kept above min. At scale 1 this gives exactly 3
            // signs for top and bottom and 5 for left and right; at scale 2, an upright side has
            // min 8 and bound 10, so 8 or 9.
            int count = Engine.Random.Next(min, Math.Max((int)((least + 1) * amount), min + 1));
            for (int i = 0; i < count; i++)
                EmitSuitParticle(GetMaterialForSuit(suit), side, box, slowness, scale, amount);
        }
    }

    public static Color GetColorForSuit(KRTCard.Suit suit) =>
        suit is KRTCard.Suit.Hearts or KRTCard.Suit.Diamonds ? RED_GLOW_COLOR : BLACK_GLOW_COLOR;

    /// <summary>
    /// Any suit without a case of its own, None included, gets the spades icon.
    /// </summary>
    public Material? GetMaterialForSuit(KRTCard.Suit suit) => suit switch
    {
        KRTCard.Suit.Diamonds => diamondsIcon,
        KRTCard.Suit.Clubs => clubsIcon,
        KRTCard.Suit.Hearts => heartsIcon,
        _ => spadesIcon,
    };

    private void EmitGlow(Color color, Vector2 box, float slowness)
    {
        KRTMeshComponents glow = glowPool.Fetch();
        Transform place = glow.renderer!.Transform;
        place.LocalPosition = new Vector3(0, 0, GLOW_Z);
        // The Y factor scales both dimensions and X widens further: a glow scale of (3, 2) makes
        // the quad 6 times the box's width and 2 times its height.
        place.LocalScale = new Vector3(box.X * glowScale.X * glowScale.Y, box.Y * glowScale.Y, 1);
        glow.renderer.Material = glowMaterial;
        float duration = slowness * 1.1f * 0.4f;
        KRTVertexColorTweener.GetPooledTween(
            color.WithAlpha(0), color, glow.mesh, duration, argEasingStyle: KRTTweenerBase.TweenEasing.IOSEaseOut).Start();
        // The glow goes back to its pool from this fade-out, not from the fade-in, which would
        // free it at its brightest.
        KRTVertexColorTweener.GetPooledTween(
            color, color.WithAlpha(0), glow.mesh, duration, duration, KRTTweenerBase.TweenEasing.IOSEaseOut,
            () => glowPool.Return(glow)).Start();
    }

    private void EmitSuitParticle(Material? material, ParticleCloudSides side, Vector2 box, float slowness, float scale, float amount)
    {
        float larger = Math.Max(box.X, box.Y);
        // Sizes and distances follow the box's longer side. For a box of 100 by 200 at scale 1, a
        // sign measures 30 to 48 and ends 34 to 48 beyond the edge.
        float size = Between(0.15f, 0.24f) * larger * amount, half = size / 2;
        float way = Between(0.17f, 0.24f) * larger * scale, duration = Between(0.8f, 1.1f) * slowness;
        bool isUpright = side is ParticleCloudSides.Left or ParticleCloudSides.Right;
        float direction = side is ParticleCloudSides.Top or ParticleCloudSides.Right ? 1 : -1;
        // The distance from the box's center to this side, and half the side's length.
        float edge = (isUpright ? box.X : box.Y) / 2, length = (isUpright ? box.Y : box.X) / 2;
        // Subtracting half the size puts the sign's outer border flush with the box's side. On the
        // right of a box 100 wide, a sign of size 30 starts with its center at 50 - 15 = 35.
        Vector3 start = Place(edge - half, Between(half - length, length - half)) with { Z = Transform.LocalPosition.Z };
        Vector3 end = Place(edge + way, Between(half - length, length - half));
        // The control point is as far out as the end but may lie up to half a sign past the side's
        // corners, which bends each path differently.
        Vector3 control = Place(edge + way, Between(-length - half, length + half));
        KRTMeshComponents sign = suitParticlePool.Fetch();
        Transform place = sign.renderer!.Transform;
        sign.renderer.Material = material;
        place.LocalPosition = start;
        place.LocalScale = new Vector3(size, size, 1);
        var curve = new KRTBezierCurve(start, control, end);
        KRTBezierCurvePositionTweener.GetPooledTween(curve, place, argTweenInWorldSpace: false, duration).Start();
        // The fade lasts as long as the flight. If it were shorter, the sign would return to the
        // pool while the position tween still moved it.
        KRTVertexColorTweener.GetPooledTween(
            Color.White, Color.White.WithAlpha(0), sign.mesh, duration, argEasingStyle: KRTTweenerBase.TweenEasing.IOSEaseInOut,
            argOnComplete: () => suitParticlePool.Return(sign)).Start();

        // Maps a distance outwards and a position along the side to x and y, so one calculation
        // serves all four sides; direction flips the sign for left and bottom.
        Vector3 Place(float across, float along) =>
            isUpright ? new Vector3(across * direction, along, 0) : new Vector3(along, across * direction, 0);
    }

    /// <summary>
    /// Scales only the deviation from initialRatio: (2 - 1) * 0.7 + 1 = 1.7, and a ratio of 1 stays
    /// 1.
    /// </summary>
    private static float AdjustRatio(float increaseRatio, float initialRatio, float byScale) =>
        (increaseRatio - initialRatio) * byScale + initialRatio;

    private static float Between(float low, float high) => low + (high - low) * Engine.Random.NextSingle();

    private KRTMeshComponents CreateSuitParticle() => new(new SceneObject("particle", Object));

    private static void PrepareQuad(KRTMeshComponents quad)
    {
        quad.renderer!.Object.Active = true;
        quad.renderer.Enabled = true;
    }

    /// <summary>
    /// Deactivating hides a returned quad; PrepareQuad undoes this for quads that are fetched
    /// again.
    /// </summary>
    private static void CleanupQuad(KRTMeshComponents quad) => quad.renderer!.Object.Active = false;

    private static void DestroyQuad(KRTMeshComponents quad) => quad.renderer!.Object.Destroy();
}
