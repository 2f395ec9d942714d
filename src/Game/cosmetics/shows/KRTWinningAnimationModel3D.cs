/*
 * Shows a win as a 3D model of cards that turns about its vertical axis. The constructor parses
 * the model text into cardDestinations, or leaves the places to a subclass, and draws the begin,
 * performance and end types. Initialize fits the scales to the current card height. StartSequence
 * resets the spin speeds and builds the stage before the base sequence begins, and DoUpdate then
 * turns nodeHierarchy and lights the cards. The stage is created in StartSequence and dropped in
 * Cleanup, so code that needs it must run between the two.
 */
using KRT.Animations;

namespace KRT.Common;

/// <summary>
/// A winning animation: the cards build a 3D model, which spins and performs. The begin, performance and end types are chosen at random.
/// </summary>
public partial class KRTWinningAnimationModel3D : KRTWinningAnimationCascade
{
    public enum BeginType { DEAL, BUILDUP, POPINTOEXISTENCE, FLYIN }

    public enum PerformanceType { WAVE, SPIN, FASTSPIN, FASTSPINBOUNCE }

    public enum EndType { VERTICALSPLIT, FLYINALLDIRECTIONS, POPOUTOFEXISTENCE, FADEOUT }

    private const float MODEL_SIZE = 87.5f, MODEL_FILL = 0.8f, MODEL_BEGIN_DURATION = 2, START_SPIN = 20, MODEL_ELEVATION = 22;

    private readonly string? model;
    private readonly KRTTweenerBase.DoCustomEaseDelType _easeBounce;
    /// <summary>
    /// The scales as the text gives them, in the order of cardDestinations. They stay unscaled, so
    /// that a repeated Initialize starts from them and not from an earlier result.
    /// </summary>
    private Vector3[] parsedCardScales = [];
    private KRTWinningAnimationStage? stage;

    /// <param name="model">
    /// The model's text (see <see cref="KRTWinningAnimationModel3DParser"/>), or null when a subclass computes the model.
    /// </param>
    public KRTWinningAnimationModel3D(KRTDeck deck, string? model, Rect playfieldRect, Rect screenRect, Rect cardRect)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        this.model = model;
        _easeBounce = EaseBounce;
        animationIs3D = true;
        autoAdjustCoordScale = model is null;
        if (model is not null)
        {
            // An invalid line ends the parsing, so this list can be shorter than the deck. Taking
            // the scales from the same list keeps the two aligned by index.
            cardDestinations = KRTWinningAnimationModel3DParser.ParseModel(model, deck);
            parsedCardScales = [.. cardDestinations.Select(static place => place.scale)];
        }
        beginDuration = MODEL_BEGIN_DURATION;
        beginType = KRTUtil.GetRandomEnumValue<BeginType>();
        performanceType = KRTUtil.GetRandomEnumValue<PerformanceType>();
        endType = KRTUtil.GetRandomEnumValue<EndType>();
        // Comes last because FlyIn replaces the duration set above and the performance and end
        // types just drawn.
        if (beginType == BeginType.FLYIN)
            FlyIn();
    }

    public BeginType beginType { get; set; }

    public PerformanceType performanceType { get; set; }

    public EndType endType { get; set; }

    /// <summary>In degrees per second.</summary>
    protected float currentSpinSpeed { get; private set; }

    /// <summary>
    /// The speed reached when the performance's elapsed time is 1. While it equals beginSpinSpeed,
    /// as after ResetSpinSpeeds, the spin is steady.
    /// </summary>
    protected float performanceSpinSpeed { get; set; }

    private protected KRTWinningAnimationStage stageInUse => stage!;

    private float beginSpinSpeed { get; set; }

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        ApplyCurrentCardScale(cardRect);
    }

    /// <summary>
    /// Selects the fly-in variant: the cards arrive from behind the viewer over nine seconds, and leave in all directions.
    /// </summary>
    public void FlyIn()
    {
        (beginType, performanceType, endType) = (BeginType.FLYIN, PerformanceType.SPIN, EndType.FLYINALLDIRECTIONS);
        (beginDuration, performanceDuration) = (FLY_IN_DURATION, 1);
    }

    public override void StartSequence(Action? onCompleted)
    {
        // Starting again while running would overwrite stage, and Cleanup could no longer destroy
        // the first one.
        if (isRunning)
            return;
        ResetSpinSpeeds(START_SPIN);
        stage = new KRTWinningAnimationStage(deck.Object.Parent!, screenRect, model is null ? 0 : MODEL_ELEVATION);
        PrepareCardsForPerspectiveProjection();
        base.StartSequence(onCompleted);
    }

    public override void DoUpdate(KRTTimeVals timeVals)
    {
        // Both checks below follow the base update, so if that ends the sequence, no spin is
        // applied and no destroyed stage is used.
        base.DoUpdate(timeVals);
        if (isRunning)
            ApplySpinSpeed(timeVals);
        if (stage is null)
            return;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            stage.Light(place.card);
    }

    public override void Cleanup(bool performCallback)
    {
        // Clearing the field lets a second Cleanup skip Destroy and makes later DoUpdate calls
        // return before the lighting.
        stage?.Destroy();
        stage = null;
        base.Cleanup(performCallback);
    }

    protected override void ResetCards()
    {
        base.ResetCards();
        ReturnCardsToOrthographicProjection();
    }

    protected void ResetSpinSpeeds(float speed) => currentSpinSpeed = beginSpinSpeed = performanceSpinSpeed = speed;

    protected virtual void ApplySpinSpeed(KRTTimeVals timeVals) => Spin(nodeHierarchy, timeVals);

    protected void Spin(SceneObject? turning, KRTTimeVals timeVals)
    {
        if (turning is { Transform: var transform })
        {
            // The step is multiplied on the right, so it turns about the object's own Y axis: at
            // 20 degrees per second, a delta of 0.05 gives 1 degree. Normalizing keeps rounding
            // errors from building up over many updates.
            transform.LocalRotation = Quaternion.Normalize(transform.LocalRotation * Quaternion.CreateFromAxisAngle(
                Vector3.UnitY, -float.DegreesToRadians(timeVals.deltaGameTime * currentSpinSpeed)));
        }
    }

    protected override void PositionCardsForBeginning()
    {
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>
    /// The cap at 1 ends the blend there and holds the final speed. From 20 to 60, an eased value
    /// of 0.5 gives 40.
    /// </summary>
    protected override void DoPerformanceUpdate(float delta, float elapsed) => currentSpinSpeed =
        float.Lerp(beginSpinSpeed, performanceSpinSpeed, KRTTweenerBase.IOSEaseInOut(MathF.Min(1, elapsed)));

    /// <summary>
    /// With cards 128 high, a model scale of 1 becomes 64 / 128 = 0.5. Does nothing for a computed
    /// model, whose parsedCardScales is empty.
    /// </summary>
    private void ApplyCurrentCardScale(Rect cardRect)
    {
        // A card of scale 1 has the model's card height, whatever its size on the table.
        for (int i = 0; i < parsedCardScales.Length; i++)
            cardDestinations[i].scale = parsedCardScales[i] * KRTWinningAnimationModel3DParser.MODEL_3D_CARD_HEIGHT / cardRect.Height;
    }

    /// <summary>
    /// ReturnCardsToOrthographicProjection undoes the layer change by walking the same list.
    /// Replacing cardDestinations in between would leave the old cards on the stage's layer.
    /// </summary>
    private void PrepareCardsForPerspectiveProjection()
    {
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            place.card.Object.Layer = KRTWinningAnimationStage.LAYER;
            place.card.SetVertexColor(Color.White);
        }
    }

    private void ReturnCardsToOrthographicProjection()
    {
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            place.card.Object.Layer = 0;
            place.card.SetVertexColor(Color.White);
            place.card.Transform.LocalPosition = Vector3.Zero;
        }
    }
}
