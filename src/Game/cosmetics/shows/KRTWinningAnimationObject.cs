namespace KRT.Common;

/// <summary>
/// The definition of one winning animation in the list, identified by its name. It creates the animation that it describes.
/// </summary>
public sealed class KRTWinningAnimationObject : KRTIWeightedItem
{
    public enum AnimType { HARD_CODED, PATH_SHAPE, SVG, MODEL_3D, SVG_PATH, PARTICLES, RIGGED_3D_MODEL, MULTIPLE_RIGGED_3D_MODELS }

    public enum HardCodedAnimType
    {
        PATH_Z, PATH_EIGHT, PATH_SQUARE, OUTSIDE_CYLINDER, INSIDE_CYLINDER, BOUNCE_TRAILS_SEPARATE, BOUNCE_TRAILS, FLAG, BOUNCING_BALLS,
        GEARS, NESTED_CIRCLES, HOUSE_OF_CARDS, FALL_DOWN, FALL_ZIGZAG, FANS, SQUARE_ZOOM_IN, BOUNCE,
        RANDOM_POINTS, RANDOM_ZOOM_OUT, SPIDER, SIMPLE_CASTLE, CASTLE_COLLAPSE, SPACE_INVADERS, PACMAN, BREAKOUT,
    }

    public required string name { get; init; }

    public AnimType animType { get; init; }

    public HardCodedAnimType hardCodedAnimType { get; init; }

    /// <summary>The relative probability of being chosen.</summary>
    public int weight { get; set; } = 10;

    /// <summary>Whether the animation takes its cards from the foundations.</summary>
    public bool requiresFoundationStack { get; init; }

    /// <summary>
    /// For <see cref="AnimType.PATH_SHAPE"/>: the polygon's number of vertices, and how many of them a card advances per hop.
    /// </summary>
    public int sideCount { get; init; }

    public int skipCount { get; init; } = 1;

    public bool shrinkAtEnd { get; init; }

    /// <summary>The file in "content" with the animation's SVG drawing or 3D model.</summary>
    public string textAsset { get; init; } = "";

    /// <summary>For <see cref="AnimType.SVG_PATH"/>: the laps in eleven seconds, and whether the cards point along the path.</summary>
    public float stepSpeedFactor { get; init; }

    public bool cardsAlignWithPath { get; init; }

    /// <summary>
    /// The file in "content" with the effects for <see cref="AnimType.PARTICLES"/> or the rig for <see cref="AnimType.RIGGED_3D_MODEL"/>.
    /// </summary>
    public string templateToInstantiate { get; init; } = "";

    /// <summary>For <see cref="AnimType.PARTICLES"/>: the total duration and the fade-out time, in seconds.</summary>
    public float particleDuration { get; init; }

    public float particleCancelDuration { get; init; }

    /// <summary>For a rigged model: the clip to play, how many seconds it loops, and the model's rotation about Y.</summary>
    public string animationToPlay { get; init; } = "";

    public float loopAnimationForTime { get; init; }

    public float modelYRotation { get; init; }

    /// <summary>The two models of <see cref="AnimType.MULTIPLE_RIGGED_3D_MODELS"/>.</summary>
    public KRTWinningAnimationObject? leftWinningAnimationObject { get; init; }

    public KRTWinningAnimationObject? rightWinningAnimationObject { get; init; }

    /// <summary>The factor by which the camera's view widens for two models.</summary>
    public float cameraSensorSize { get; init; } = 1.8f;

    /// <summary>The path of the icon in the collection.</summary>
    public string winningAnimationIconPath { get; init; } = "";

    /// <summary>Null for an animation without its own icon.</summary>
    public Sprite? winningAnimationIcon => winningAnimationIconPath.Length > 0 ? Content.Load<Sprite>(winningAnimationIconPath) : null;

    /// <summary>Creates a new instance of the animation. It gets the foundations later, when it is initialised.</summary>
    public KRTWinningAnimationBase GetWinningAnimation(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        switch (animType)
        {
            case AnimType.HARD_CODED:
                break;
            case AnimType.PATH_SHAPE:
                return new KRTWinningAnimationPathShape(deck, sideCount, skipCount, playfieldRect, screenRect, cardRect);
            case AnimType.SVG:
                return new KRTWinningAnimationSVG(deck, Read(textAsset), playfieldRect, screenRect, cardRect);
            case AnimType.MODEL_3D:
                return new KRTWinningAnimationModel3D(deck, Read(textAsset), playfieldRect, screenRect, cardRect);
            case AnimType.SVG_PATH:
                return new KRTWinningAnimationSVGPath(
                    deck, Read(textAsset), cardsAlignWithPath, playfieldRect, screenRect, cardRect, stepSpeedFactor);
            case AnimType.PARTICLES:
                return new KRTWinningAnimationParticles(
                    KRTWinningAnimationParticlesTemplate.Parse(Read(templateToInstantiate)), deck,
                    particleDuration, particleCancelDuration, playfieldRect, screenRect, cardRect);
            case AnimType.RIGGED_3D_MODEL:
                return CreateRiggedModel(deck, playfieldRect, screenRect, cardRect);
            case AnimType.MULTIPLE_RIGGED_3D_MODELS when (leftWinningAnimationObject, rightWinningAnimationObject) is ({ } left, { } right):
                return new KRTWinningAnimationMultipleRigged3DModels(
                    deck, left.CreateRiggedModel(deck, playfieldRect, screenRect, cardRect),
                    right.CreateRiggedModel(deck, playfieldRect, screenRect, cardRect),
                    playfieldRect, screenRect, cardRect, cameraSensorSize);
            default:
                KRTLogger.LogErrorFormat("Invalid AnimType ({0})", animType);
                return new KRTWinningAnimationPathZ(deck, playfieldRect, screenRect, cardRect);
        }
        switch (hardCodedAnimType)
        {
            case HardCodedAnimType.PATH_Z:
                return new KRTWinningAnimationPathZ(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.PATH_EIGHT:
                return new KRTWinningAnimationPathEight(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.PATH_SQUARE:
                return new KRTWinningAnimationPathSquare(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.OUTSIDE_CYLINDER:
                return new KRTWinningAnimationOutsideCylinder(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.INSIDE_CYLINDER:
                return new KRTWinningAnimationInsideCylinder(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.HOUSE_OF_CARDS:
                return new KRTWinningAnimationHouseOfCards(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.BOUNCE_TRAILS_SEPARATE:
                return new KRTWinningAnimationBounceTrail(
                    KRTWinningAnimationBounceTrail.BounceTrailMode.SPLIT, deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.BOUNCE_TRAILS:
                return new KRTWinningAnimationBounceTrail(
                    KRTWinningAnimationBounceTrail.BounceTrailMode.NORMAL, deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.FLAG:
                return new KRTWinningAnimationFlag(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.BOUNCING_BALLS:
                return new KRTWinningAnimationBouncingBall(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.GEARS:
                return new KRTWinningAnimationGears(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.NESTED_CIRCLES:
                return new KRTWinningAnimationNestedCircles(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.FALL_DOWN:
                return new KRTWinningAnimationFallDown(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.FALL_ZIGZAG:
                return new KRTWinningAnimationFallZigZag(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.FANS:
                return new KRTWinningAnimationFans(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.SQUARE_ZOOM_IN:
                return new KRTWinningAnimationSquareZoomIn(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.BOUNCE:
                return new KRTWinningAnimationBounce(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.RANDOM_POINTS:
                return new KRTWinningAnimationRandomPoints(deck, shrinkAtEnd, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.RANDOM_ZOOM_OUT:
                return new KRTWinningAnimationRandomZoomOut(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.SPIDER:
                return new KRTWinningAnimationSpider(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.SIMPLE_CASTLE:
                return new KRTWinningAnimationSimpleCastle(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.CASTLE_COLLAPSE:
                return new KRTWinningAnimationCastleCollapse(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.SPACE_INVADERS:
                return new KRTWinningAnimationSpaceInvaders(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.PACMAN:
                return new KRTWinningAnimationPacMan(deck, playfieldRect, screenRect, cardRect);
            case HardCodedAnimType.BREAKOUT:
                return new KRTWinningAnimationBreakout(deck, playfieldRect, screenRect, cardRect);
            default:
                KRTLogger.LogErrorFormat("Invalid HardCodedAnimType ({0})", hardCodedAnimType);
                return new KRTWinningAnimationPathZ(deck, playfieldRect, screenRect, cardRect);
        }
    }

    private KRTWinningAnimationRigged3DModel CreateRiggedModel(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) => new(
        deck, KRTWinningAnimationRig.Parse(Read(templateToInstantiate)), Clip.Parse(Read(animationToPlay)),
        playfieldRect, screenRect, cardRect, loopAnimationForTime, modelYRotation);

    private string Read(string file) =>
        Content.Load<string>(file) ?? throw new FileNotFoundException($"The card show '{name}' lacks its file '{file}'.");
}
