/*
 * Draws the map of an event and moves it to the player's progress. Both Init methods pass colours,
 * pictures and checkpoint positions to SetUp, which builds the path and places what sits on it. An
 * update then fills the path as far as the current checkpoint or shows the event as completed.
 * Places on the path are fractions from 0 to 1, which bezierCurvePath turns into points. SetUpPath
 * has to fill that path and checkpointNodes first, because the updates read both.
 */
using System.Runtime.InteropServices;
using KRT.Common;
using KRT.Localization;

namespace KRT.SpecialEvents;

/// <summary>
/// The map of a special event: its path, checkpoints, destination and the player's arrow. Create a new one each time it is shown, call
/// <see cref="Init(KRTSpecialEventData)"/> once, set up the animations, and call <see cref="PlayMapAnimations"/>. Path points are relative
/// to the map's upper left corner, which is the pivot of all their containers.
/// </summary>
public partial class KRTSpecialEventsMapController : Component
{
    private readonly List<KRTSpecialEventMapCheckpoint> checkpointNodes = [];
    /// <summary>
    /// Stays null for weekly events, whose Init passes its values on directly.
    /// UpdateMapForSpecialEvent then does nothing and ShouldShowSouvenirPopup returns false.
    /// </summary>
    private KRTSpecialEventData? specialEventData;
    private KRTBezierPath bezierCurvePath = new();

    /// <summary>The number of remaining checkpoints currently shown on the mile sign.</summary>
    private int progressLeft;

    /// <summary>
    /// The map's width in canvas units, to which the path and its markers are scaled. 0 uses the width of the map's own rect.
    /// </summary>
    public float mapWidth;

    public Template mapPathNodeTemplate = null!;
    public Image mapBackground = null!;
    public Image mapDecorations = null!;
    public Image mapBadge = null!;
    public RectTransform nodesContainer = null!;
    public KRTSpecialEventsPathGenerator dottedPath = null!;
    public KRTSpecialEventsPathGenerator fullPath = null!;
    public RectTransform pathArrow = null!;
    public RectTransform pathStar = null!;

    /// <summary>The parent of the mile sign. It stays at the last checkpoint and is never animated.</summary>
    public RectTransform goalPlace = null!;

    public RectTransform mileSign = null!;
    public RectTransform mileSignContent = null!;
    public Label mapMilesText = null!;
    public Image mapStartImage = null!;
    public List<RectTransform> mapIntermediateMarkers = [];
    public RectTransform mapMarker = null!;
    public RectTransform mapEndCheckpoint = null!;
    public RectTransform mapGodRay = null!;
    public Image mapGodRayImage = null!;
    public RectTransform? checkPointConfetti;
    public Emitter? checkpointConfettiParticles;
    public Emitter eventCompletionParticles = null!;
    public RectTransform pingWave1 = null!;
    public RectTransform pingWave2 = null!;
    public Image pingWave1Image = null!;
    public Image pingWave2Image = null!;

    public void Init(KRTSpecialEventData data)
    {
        specialEventData = data;
        if (data.eventDefinition is not { } definition)
            return;
        SetUp(
            data.GetMapBackgroundColor(), data.GetMapDecorationTexture(), data.GetMapBadgeTexture(), definition.mapOriginalSize,
            Content.Load<string>(definition.mapSvgData) ?? "",
            definition.mapCheckpointsData, data.GetMapPathColor(), data.GetMapPathFilledColor(), data.GetEventProgressLeft());
        UpdateMapForSpecialEvent();
    }

    public void UpdateMapForSpecialEvent()
    {
        if (specialEventData is not { } data)
            return;
        if (data.IsEventCompleted())
            ShowCompleted();
        else
            UpdateTraversedPath(data.GetCurrentCheckpointNormalizedPoint());
    }

    /// <summary>
    /// The first position is the start, not a checkpoint to reach. With positions 0, 0.25, 0.5,
    /// 0.75 and 1 and one checkpoint left, the index is 5 - 1 - 1 = 3, so the path is filled up to
    /// 0.75. With four or more left the index is 0. While checkpoints are left, the list must not
    /// be empty.
    /// </summary>
    public void UpdateMap(int checkpointsLeft, IReadOnlyList<float> positions)
    {
        if (checkpointsLeft <= 0)
            ShowCompleted();
        else
            UpdateTraversedPath(positions[Math.Max(0, positions.Count - 1 - checkpointsLeft)]);
    }

    public void SetMapMilesLeft(int count) => mapMilesText.Text = KRTLocalization.Get(LocKey.KRT.SPECIAL_EVENTS_MAP_MILES, count);

    public void SetArrowActive(bool active) => pathArrow.Object.Active = active;

    public void SetMilesActive(bool active) => mileSign.Object.Active = active;

    /// <summary>
    /// Call it after Init, since the position is looked up on the path built there. An index past
    /// the end of the list is ignored, and a hidden marker keeps its old place.
    /// </summary>
    public void SetupMapIntermediateMarker(int index, float position, bool visible)
    {
        if (index >= mapIntermediateMarkers.Count)
            return;
        mapIntermediateMarkers[index].Object.Active = visible;
        if (visible)
            mapIntermediateMarkers[index].LocalPosition = bezierCurvePath.GetPointOnPath(position);
    }

    public void SetUpStartImage(Color color) => mapStartImage.Color = color;

    public bool ShouldShowSouvenirPopup() => specialEventData?.ShouldShowSouvenirPopup() == true;

    private void SetUp(
        Color background, Sprite? decoration, Sprite? badge, int size, string svg, IReadOnlyList<float> positions, Color pathColor,
        Color filledColor, int checkpointsLeft)
    {
        mapBackground.Color = background;
        Show(mapDecorations, decoration);
        Show(mapBadge, badge);
        SetUpPath(size, svg, positions, pathColor, filledColor);
        SetUpGoal();
        SetUpMileSign(checkpointsLeft);
        SetUpStartImage(filledColor);

        static void Show(Image image, Sprite? picture)
        {
            image.Sprite = picture;
            image.Object.Active = picture is not null;
        }
    }

    private void SetUpPath(int size, string svg, IReadOnlyList<float> positions, Color pathColor, Color filledColor)
    {
        // A map size of 1000 shown 500 units wide gives a scale of 0.5, which then applies to the
        // path, the markers and the dashes alike.
        float width = mapWidth > 0 ? mapWidth : Rect.Width, scale = width / size;
        // Data that yields no curve is replaced by a straight line across the map's width, so that
        // the lookups below still have a path.
        bezierCurvePath = KRTBezierPathSVGParser.CreateBezierPathFromTextAsset(svg, scale) is { totalCurves: > 0 } path
            ? path : new KRTBezierPath(new KRTBezierCurve(default(Vector3), new Vector3(width, 0, 0)));
        // The sizes are multiplied in place, so a second run on the same instance would scale them
        // again, and the loop below would add a second set of nodes.
        foreach (RectTransform sign in (RectTransform[])
            [pathArrow, pathStar, mapMarker, mapEndCheckpoint, mapGodRay, mapStartImage.Rect, .. mapIntermediateMarkers])
            sign.SizeDelta *= scale;
        dottedPath.Color = pathColor;
        fullPath.Color = filledColor;
        foreach (float position in positions)
        {
            KRTSpecialEventMapCheckpoint node = mapPathNodeTemplate.Create<KRTSpecialEventMapCheckpoint>(nodesContainer.Object);
            node.Init(PointAt(position), scale, pathColor, filledColor);
            node.samplePointValue = position;
            checkpointNodes.Add(node);
        }
        mapStartImage.Rect.LocalPosition = bezierCurvePath.GetPointOnPath(positions.Count > 0 ? positions[0] : 0);
        Vector3 goal = bezierCurvePath.GetPointOnPath(positions.Count > 0 ? positions[^1] : 1);
        goalPlace.LocalPosition = mapMarker.LocalPosition = mapEndCheckpoint.LocalPosition = mapGodRay.LocalPosition = goal;
        PlaceMileSign(goal);
        dottedPath.SetPathPoints(bezierCurvePath, scale);
        dottedPath.ForceMeshRedraw(0, 1);
        fullPath.SetPathPoints(bezierCurvePath, scale);
        // The range from 0 to 0 keeps the filled path at its start until an update moves its end.
        fullPath.ForceMeshRedraw(0, 0);
    }

    // Left of the goal, unless the map's edge would cut it off there, as on the small map of the results.
    private void PlaceMileSign(Vector3 goal)
    {
        // Only the size of the offset counts, so the result does not depend on the side the sign
        // was on before. With an offset of 80 and a width of 120, a goal at 300 leaves 220, at
        // least the 60 needed, and the sign goes left. A goal at 100 leaves only 20, so it goes
        // right.
        float distance = MathF.Abs(mileSign.AnchoredPosition.X);
        bool fitsOnLeft = goal.X - distance >= mileSign.Width / 2;
        mileSign.AnchoredPosition = mileSign.AnchoredPosition with { X = fitsOnLeft ? -distance : distance };
    }

    private Vector2 PointAt(float position)
    {
        Vector3 point = bezierCurvePath.GetPointOnPath(position);
        return new Vector2(point.X, point.Y);
    }

    private void UpdateTraversedPath(float position)
    {
        FillNodes(position);
        fullPath.ForceMeshRedraw(0, position);
        pathArrow.Object.Active = mapMarker.Object.Active = mapEndCheckpoint.Object.Active = mileSign.Object.Active = true;
        pathStar.Object.Active = false;
        PlaceArrow(position);
    }

    private void ShowCompleted()
    {
        fullPath.ForceMeshRedraw(0, 1);
        FillNodes(1);
        SetMapMilesLeft(0);
        // The arrow is placed although it is hidden below, because the star takes over its
        // position.
        PlaceArrow(1);
        pathStar.LocalPosition = pathArrow.LocalPosition;
        pathStar.Object.Active = true;
        mapMarker.Object.Active = mapEndCheckpoint.Object.Active = pathArrow.Object.Active = false;
    }

    private void FillNodes(float position)
    {
        // Nodes are only ever filled here, so a later call with a smaller position does not empty
        // them again. The span reads the list's storage directly, so nothing may add or remove
        // nodes during the loop.
        foreach (KRTSpecialEventMapCheckpoint node in CollectionsMarshal.AsSpan(checkpointNodes))
        {
            if (node.samplePointValue <= position)
                node.CheckPointAchieved();
        }
    }

    // The arrow's sprite points upwards, hence the 90 degrees.
    private void PlaceArrow(float position)
    {
        bezierCurvePath.GetPointAndTanAlongPath(position, out Vector3 point, out Vector3 tangent);
        pathArrow.LocalPosition = point;
        // A path running right has an angle of 0, which turns the arrow by -90 degrees from up to
        // right. A path running up gives 90 - 90 = 0 and leaves it upright.
        pathArrow.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(tangent.Y, tangent.X)) - 90);
    }
}
