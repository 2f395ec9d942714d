namespace KRT.Common;

/// <summary>
/// The camera of the bounce trail animation. It draws the trails by rendering the flying cards at intervals into a render target that is
/// never cleared.
/// </summary>
public sealed class KRTWinningAnimationBounceTrailCamera : Component
{
    /// <summary>The layer of the cards that leave a trail.</summary>
    public const int LAYER = 1;

    private const float BEHIND_CARDS = 900;
    private const int MOST_CARDS = 52;

    private readonly List<KRTCard> activeItems = new(MOST_CARDS);

    // Holds only the front quad of the card being drawn, because a render target does not cull back faces.
    private readonly Mesh front = Mesh.Quad(0, 0);
    private readonly Mesh trail = Mesh.Quad(0, 0);
    private RenderTarget? accumulationBuffer;
    private Rect? drawnArea;
    private float timeBetweenAccumulate;
    private double lastTimeAccumulated;

    /// <param name="timeBetweenSnapshots">In seconds.</param>
    public void Initialize(float timeBetweenSnapshots) => timeBetweenAccumulate = timeBetweenSnapshots;

    public void AddTrackingItem(KRTCard card)
    {
        card.Object.Layer = LAYER;
        activeItems.Add(card);
    }

    public void RemoveItem(KRTCard card) => activeItems.Remove(card);

    protected override void OnCreate()
    {
        accumulationBuffer = new RenderTarget(Window.Width, Window.Height);
        accumulationBuffer.Clear(Color.Clear);
        lastTimeAccumulated = Time.Seconds;
        Object.Add<Camera>(static camera => (camera.Layers, camera.Order) = (1 << LAYER, 1));
        var shown = new SceneObject("Trail", Object) { Layer = LAYER };
        shown.Transform.Position = new Vector3(0, 0, BEHIND_CARDS);
        shown.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (trail, new Material(accumulationBuffer)));
    }

    // Runs after all cards have moved and before the frame is drawn.
    protected override void OnLateFrame()
    {
        if (Time.Seconds - lastTimeAccumulated <= timeBetweenAccumulate)
            return;
        lastTimeAccumulated = Time.Seconds;
        foreach (KRTCard card in activeItems)
        {
            if (card.cardComponents is not { mesh: { } mesh, renderer.Material: { } material })
                continue;
            front.Positions = mesh.Positions[..4];
            front.Uvs = mesh.Uvs[..4];
            front.Triangles = mesh.Triangles[..6];
            accumulationBuffer!.Draw(front, card.Transform.World, material);
            Rect area = front.Bounds.Transform(card.Transform.World).Rect;
            drawnArea = drawnArea?.Union(area) ?? area;
        }
        ShowDrawnArea();
    }

    // The rest of the render target is empty, and drawing it would cost as much as drawing the table.
    private void ShowDrawnArea()
    {
        if (drawnArea is not { } area)
            return;
        var window = new Vector2(Window.Width, Window.Height);
        Vector2 min = Vector2.Max(area.Min, -window / 2), max = Vector2.Min(area.Max, window / 2);
        Vector2 low = min / window + new Vector2(0.5f), high = max / window + new Vector2(0.5f);
        trail.Positions = [new(min, 0), new(min.X, max.Y, 0), new(max, 0), new(max.X, min.Y, 0)];
        trail.Uvs = [low, new(low.X, high.Y), high, new(high.X, low.Y)];
    }

    protected override void OnDestroy() => accumulationBuffer?.Dispose();
}
