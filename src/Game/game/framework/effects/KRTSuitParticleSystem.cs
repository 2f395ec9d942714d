namespace KRT.Common;

/// <summary>
/// A burst of one suit's particles over a soft glow that grows and fades. It blocks the frame rate limiter while any of it is visible.
/// </summary>
public sealed class KRTSuitParticleSystem : Component
{
    private const float SCALE_TOLERANCE = 0.1f;

    // Two tints per color: one is visible on the cards, the other on every background.
    private static readonly Color[] s_red = [Color.Parse("#C5283A"), Color.Parse("#FF6B5E")];
    private static readonly Color[] s_black = [Color.Parse("#20242E"), Color.Parse("#EFE9DC")];

    private MeshRenderer bgGlow = null!;
    private Emitter suitParticles = null!;
    private float bgPercent, lastScale;
    private bool isBgGrowing, blockingFrameRateLimiter;

    public KRTCard.Suit suit { get; set; }

    /// <summary>The range of particles per burst, both ends included.</summary>
    public int particleEmitCountMin { get; set; } = 7;

    public int particleEmitCountMax { get; set; } = 10;

    public Color bgFinalGlowColor { get; set; } = new(1, 0.95f, 0.75f, 0.55f);

    /// <summary>The change of the glow's strength per second until it is full.</summary>
    public float bgGrowVal { get; set; } = 7;

    /// <summary>The change per second after that; a negative value fades the glow.</summary>
    public float bgDecayVal { get; set; } = -2;

    protected override void OnCreate()
    {
        bgGlow = new SceneObject("Glow", Object).Add<MeshRenderer>(static glow =>
        {
            glow.Mesh = Mesh.Quad(1.7f, 2);
            glow.Material = new Material(Content.Load<Texture>("cards/effects/glow"));
        });
        Effect burst = Content.Load<Effect>("effects/suit-burst") ?? new Effect();
        suitParticles = new SceneObject("Signs", Object).Add<Emitter>(signs => signs.Effect = burst with
        {
            Sprite = $"icons/{suit.ToString().ToLowerInvariant()[..^1]}",
            Tints = KRTCard.GetStandardColorForSuit(suit) == KRTCard.SuitColor.Red ? s_red : s_black,
        });
        Clear();
    }

    /// <summary>Removes the particles and the glow at once.</summary>
    public void Clear()
    {
        bgPercent = 0;
        isBgGrowing = false;
        SetBackgroundGlowPercent(0);
        suitParticles.Clear();
        StopBlocking();
    }

    public void SetScale(float scale, float glowWorldZ)
    {
        if (MathF.Abs(scale - lastScale) <= SCALE_TOLERANCE)
            return;
        lastScale = scale;
        Transform.LocalScale = new Vector3(scale, scale, scale);
        bgGlow.Transform.Position = bgGlow.Transform.Position with { Z = glowWorldZ };
    }

    public void Emit()
    {
        bgPercent = Math.Max(0, bgPercent);
        isBgGrowing = true;
        suitParticles.Emit(Engine.Random.Next(particleEmitCountMin, particleEmitCountMax + 1));
        if (blockingFrameRateLimiter)
            return;
        blockingFrameRateLimiter = true;
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(BlockFrameRateLimiter);
    }

    public void DoUpdate(KRTTimeVals timeVals)
    {
        if (bgPercent > 0 || isBgGrowing)
        {
            bgPercent += timeVals.deltaGameTime * (isBgGrowing ? bgGrowVal : bgDecayVal);
            SetBackgroundGlowPercent(bgPercent);
            isBgGrowing &= bgPercent <= 1;
        }
        if (blockingFrameRateLimiter && !BlockFrameRateLimiter())
            StopBlocking();
    }

    public void SetBackgroundGlowPercent(float strength)
    {
        KRTUtil.SetVertexColor(bgGlow.Mesh!, Color.Lerp(bgFinalGlowColor.WithAlpha(0), bgFinalGlowColor, Math.Clamp(strength, 0, 1)));
        bgGlow.Enabled = strength > 0;
    }

    private bool BlockFrameRateLimiter() => suitParticles.Count > 0 || bgPercent > 0;

    private void StopBlocking()
    {
        if (!blockingFrameRateLimiter)
            return;
        blockingFrameRateLimiter = false;
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(BlockFrameRateLimiter);
    }
}
