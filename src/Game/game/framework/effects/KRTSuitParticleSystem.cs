namespace KRT.Common;

/// <summary>A burst of one suit's sign over a soft glow that rises and fades. It keeps the frame rate up as long as anything of it is seen.</summary>
public sealed class KRTSuitParticleSystem : Component
{
    private const float SCALE_TOLERANCE = 0.1f;

    // Of the two tones, one shows on the cards and one on every cloth.
    private static readonly Color[] s_red = [Color.Parse("#C5283A"), Color.Parse("#FF6B5E")], s_black = [Color.Parse("#20242E"), Color.Parse("#EFE9DC")];

    private MeshRenderer? bgGlow;
    private Emitter? suitParticles;
    private float bgPercent, lastScale;
    private bool isBgGrowing, blockingFrameRateLimiter;

    public KRTCard.Suit suit { get; set; }

    /// <summary>How many signs fly, both ends included.</summary>
    public int particleEmitCountMin { get; set; } = 7;

    public int particleEmitCountMax { get; set; } = 10;

    public Color bgFinalGlowColor { get; set; } = new(1, 0.95f, 0.75f, 0.55f);

    /// <summary>What the glow gains in each second until it is full.</summary>
    public float bgGrowVal { get; set; } = 7;

    /// <summary>What it gains from then on: a negative number lets it fade.</summary>
    public float bgDecayVal { get; set; } = -2;

    protected override void OnCreate()
    {
        bgGlow = new SceneObject("Glow", Object).Add<MeshRenderer>(static glow =>
        {
            glow.Mesh = Mesh.Quad(1.7f, 2);
            glow.Material = new Material(Content.Load<Texture>("cards/effects/glow"));
        });
        suitParticles = new SceneObject("Signs", Object).Add<Emitter>(signs => signs.Effect = (Content.Load<Effect>("effects/suit-burst") ?? new Effect()) with
        {
            Sprite = $"icons/{suit.ToString().ToLowerInvariant()[..^1]}",
            Tints = KRTCard.GetStandardColorForSuit(suit) == KRTCard.SuitColor.Red ? s_red : s_black,
        });
        Clear();
    }

    /// <summary>Ends everything at once.</summary>
    public void Clear()
    {
        bgPercent = 0;
        isBgGrowing = false;
        SetBackgroundGlowPercent(0);
        suitParticles?.Clear();
        StopBlocking();
    }

    public void SetScale(float scale, float glowWorldZ)
    {
        if (MathF.Abs(scale - lastScale) <= SCALE_TOLERANCE)
            return;
        lastScale = scale;
        Transform.LocalScale = new Vector3(scale, scale, scale);
        if (bgGlow is not null)
            bgGlow.Transform.Position = bgGlow.Transform.Position with { Z = glowWorldZ };
    }

    public void Emit()
    {
        bgPercent = Math.Max(0, bgPercent);
        isBgGrowing = bgGlow is not null;
        suitParticles?.Emit(Engine.Random.Next(particleEmitCountMin, particleEmitCountMax + 1));
        if (blockingFrameRateLimiter || KRTGameManagerBase.instance is not { } manager)
            return;
        blockingFrameRateLimiter = true;
        manager.AddFrameRateLimiterBlocker(BlockFrameRateLimiter);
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
        if (bgGlow is not { Mesh: { } mesh })
            return;
        KRTUtil.SetVertexColor(mesh, Color.Lerp(bgFinalGlowColor.WithAlpha(0), bgFinalGlowColor, Math.Clamp(strength, 0, 1)));
        bgGlow.Enabled = strength > 0;
    }

    private bool BlockFrameRateLimiter() => suitParticles is { Count: > 0 } || bgPercent > 0;

    private void StopBlocking()
    {
        if (!blockingFrameRateLimiter)
            return;
        blockingFrameRateLimiter = false;
        KRTGameManagerBase.instance?.RemoveFrameRateLimiterBlocker(BlockFrameRateLimiter);
    }
}
