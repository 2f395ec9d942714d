/*
 * Holds the scene objects and the width that the journey map's animations work on. The travel code
 * moves the arrow, sign and marker, and the ping code scales and fades the two waves.
 */
namespace KRT.SpecialEvents;

/// <summary>The map of a journey: its way, its stops and where the player stands.</summary>
public class KRTSpecialEventsMapController : Component
{
    /// <summary>Units across; the way is scaled to it.</summary>
    public float mapWidth;

    public Template mapPathNodeTemplate = null!;
    public Image mapBackground = null!;
    public Image mapDecorations = null!;
    public Image mapBadge = null!;
    public RectTransform nodesContainer = null!;
    public KRTSpecialEventsPathGenerator dottedPath = null!;
    public KRTSpecialEventsPathGenerator fullPath = null!;
    /// <summary>
    /// The arrow marks the player's place until the last checkpoint, where PlayCompletion shrinks
    /// it to nothing and grows the star.
    /// </summary>
    public RectTransform pathArrow = null!;
    public RectTransform pathStar = null!;
    /// <summary>
    /// The whole sign unfolds and pulses during the journey; at completion only its content pulses.
    /// </summary>
    public RectTransform mileSign = null!;
    public RectTransform mileSignContent = null!;
    public Label mapMilesText = null!;
    public Image mapStartImage = null!;
    public List<RectTransform> mapIntermediateMarkers = [];
    public RectTransform mapMarker = null!;
    public RectTransform mapEndCheckpoint = null!;
    public RectTransform mapGodRay = null!;
    public Image mapGodRayImage = null!;
    /// <summary>
    /// This and the checkpoint particles are optional, and ArriveAt tests each for null.
    /// </summary>
    public RectTransform? checkPointConfetti;
    public Emitter? checkpointConfettiParticles;
    public Emitter? eventCompletionParticles;
    public RectTransform pingWave1 = null!;
    public RectTransform pingWave2 = null!;
    public Image pingWave1Image = null!;
    public Image pingWave2Image = null!;
}
