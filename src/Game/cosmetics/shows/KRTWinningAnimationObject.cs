namespace KRT.Common;

/// <summary>One card show of the catalogue, known by its name. It builds the show that it describes.</summary>
public sealed class KRTWinningAnimationObject : KRTIWeightedItem
{
    public enum AnimType { HARD_CODED, PATH_SHAPE, SVG, MODEL_3D, SVG_PATH, PARTICLES, RIGGED_3D_MODEL, MULTIPLE_RIGGED_3D_MODELS }

    public enum HardCodedAnimType
    {
        PATH_Z, PATH_EIGHT, PATH_SQUARE, OUTSIDE_CYLINDER, INSIDE_CYLINDER, BOUNCE_TRAILS_SEPARATE, BOUNCE_TRAILS, FLAG, BOUNCING_BALLS, GEARS,
        NESTED_CIRCLES, HOUSE_OF_CARDS, FALL_DOWN, FALL_ZIGZAG, FANS, SQUARE_ZOOM_IN, BOUNCE, RANDOM_POINTS, RANDOM_ZOOM_OUT, SPIDER, SIMPLE_CASTLE,
        CASTLE_COLLAPSE, SPACE_INVADERS, PACMAN, BREAKOUT,
    }

    public required string name { get; init; }

    public AnimType animType { get; init; }

    public HardCodedAnimType hardCodedAnimType { get; init; }

    /// <summary>How often it is chosen, against the others.</summary>
    public int weight { get; set; } = 10;

    /// <summary>The cards come from the foundations.</summary>
    public bool requiresFoundationStack { get; init; }

    /// <summary>Corners of a <see cref="AnimType.PATH_SHAPE"/>, and how many of them a card goes on.</summary>
    public int sideCount { get; init; }

    public int skipCount { get; init; } = 1;

    public bool shrinkAtEnd { get; init; }

    /// <summary>The picture in the collection.</summary>
    public string winningAnimationIconPath { get; init; } = "";

    /// <summary>A new show, still to be initialised.</summary>
    public KRTWinningAnimationBase GetWinningAnimation(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        switch (animType)
        {
            case AnimType.HARD_CODED:
                break;
            case AnimType.PATH_SHAPE:
                return new KRTWinningAnimationPathShape(deck, sideCount, skipCount, playfieldRect, screenRect, cardRect);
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
            default:
                KRTLogger.LogErrorFormat("Invalid HardCodedAnimType ({0})", hardCodedAnimType);
                return new KRTWinningAnimationPathZ(deck, playfieldRect, screenRect, cardRect);
        }
    }
}
