namespace KRT.Common;

/// <summary>Shows flying cards, and all that they looked like on their way: again and again it draws them into a picture that is never wiped.</summary>
public sealed class KRTWinningAnimationBounceTrailCamera : Component
{
    /// <summary>The layer of the cards that leave a trail.</summary>
    public const int LAYER = 1;

    private const float BEHIND_CARDS = 900;

    private readonly List<TrackedItem> activeItems = [];
    private RenderTarget? accumulationBuffer;
    private float timeBetweenAccumulate;
    private double lastTimeAccumulated;

    /// <summary>A card with a mesh of its front alone: a picture shows both sides of what is drawn into it.</summary>
    private sealed record TrackedItem(KRTCard Card, Mesh Front, Material Material);

    /// <param name="timeBetweenSnapshots">Seconds.</param>
    public void Initialize(float timeBetweenSnapshots) => timeBetweenAccumulate = timeBetweenSnapshots;

    public void AddTrackingItem(KRTCard card)
    {
        card.Object.Layer = LAYER;
        if (card.cardComponents is { mesh: { } mesh, renderer.Material: { } material })
            activeItems.Add(new TrackedItem(card, new Mesh { Positions = mesh.Positions[..4], Uvs = mesh.Uvs[..4], Triangles = mesh.Triangles[..6] }, material));
    }

    public void RemoveItem(KRTCard card)
    {
        for (int i = activeItems.Count - 1; i >= 0; i--)
        {
            if (activeItems[i].Card == card)
                activeItems.RemoveAt(i);
        }
    }

    protected override void OnCreate()
    {
        accumulationBuffer = new RenderTarget(Window.Width, Window.Height);
        accumulationBuffer.Clear(Color.Clear);
        lastTimeAccumulated = Time.Seconds;
        Object.Add<Camera>(static camera => (camera.Layers, camera.Order) = (1 << LAYER, 1));
        var trail = new SceneObject("Trail", Object) { Layer = LAYER };
        trail.Transform.Position = new Vector3(0, 0, BEHIND_CARDS);
        trail.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (Mesh.Quad(Window.Width, Window.Height), new Material(accumulationBuffer)));
    }

    // After everything has moved, before it is drawn.
    protected override void OnLateFrame()
    {
        if (Time.Seconds - lastTimeAccumulated <= timeBetweenAccumulate)
            return;
        lastTimeAccumulated = Time.Seconds;
        foreach (TrackedItem item in activeItems)
            accumulationBuffer!.Draw(item.Front, item.Card.Transform.World, item.Material);
    }

    protected override void OnDestroy() => accumulationBuffer?.Dispose();
}
