using KRT.Extensions;

namespace KRT.Common;

// The formation is a small tree of nodes fitted to the playfield. While the animation runs, each card is a child of its node.
public abstract partial class KRTWinningAnimationCascade
{
    private const float PORTRAIT_FILL = 0.95f, LANDSCAPE_FILL = 0.85f, SCULPTURE_FILL = 0.8f;

    /// <summary>The root node, scaled to fit the playfield.</summary>
    protected SceneObject? nodeHierarchy { get; private set; }

    /// <summary>The child of the root node, and the parent of the cards' nodes.</summary>
    protected SceneObject? containerObject { get; private set; }

    /// <summary>Whether to fit the formation to the playfield. Off when the destinations are already in table coordinates.</summary>
    protected bool autoAdjustCoordScale { get; init; } = true;

    /// <summary>If true, the destinations' Z decides which card is on top; otherwise cards that arrive later are.</summary>
    protected bool useDestinationZFor2DAnimation { get; init; }

    /// <summary>For 3D models: the formation is also fitted in depth, and each card keeps the Z of its destination.</summary>
    protected bool animationIs3D { get; init; }

    /// <summary>The bounds of all cards at their destinations, after fitting to the playfield.</summary>
    protected Bounds hierarchyBounds { get; private set; }

    private void BuildNodes()
    {
        nodeHierarchy = new SceneObject("WinningAnimationCascade", deck.Object.Parent);
        containerObject = new SceneObject("Container", nodeHierarchy);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform node = place.destination = new SceneObject(place.name, containerObject).Transform;
            (node.LocalPosition, node.LocalRotation, node.LocalScale) = (place.position, place.rotation, place.scale);
        }
        if (cardDestinations.Count > 0)
            Measure();
        if (centerOnRectParameters)
            nodeHierarchy.Transform.Position = new Vector3(playfieldRect.Center, 0);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.Object.SetParent(place.destination!.Object, keepWorld: true);
    }

    private void Measure()
    {
        Vector3 min = cardDestinations[0].position, max = min;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            // The axis-aligned bounding box of a rotated card.
            Vector3 half = Vector3.Abs(Vector3.Transform(Vector3.UnitX * cardRect.Width / 2 * place.scale.X, place.rotation)) +
                Vector3.Abs(Vector3.Transform(Vector3.UnitY * cardRect.Height / 2 * place.scale.Y, place.rotation));
            (min, max) = (Vector3.Min(min, place.position - half), Vector3.Max(max, place.position + half));
        }
        hierarchyBounds = new Bounds(min, max);
        if (autoAdjustCoordScale)
            FitToPlayfield(hierarchyBounds.Center, hierarchyBounds.Size);
    }

    private void FitToPlayfield(Vector3 center, Vector3 size)
    {
        float largest, filled;
        if (animationIs3D)
        {
            // The model rotates about its vertical axis, so its diagonal must fit.
            float across = new Vector2(size.X + MathF.Abs(center.X), size.Z + MathF.Abs(center.Z)).Length();
            (largest, filled) = (MathF.Max(across, size.Y + MathF.Abs(center.Y)), SCULPTURE_FILL);
        }
        else
        {
            (largest, filled) = (MathF.Max(size.X, size.Y), isPortrait ? PORTRAIT_FILL : LANDSCAPE_FILL);
            containerObject!.Transform.LocalPosition = new Vector3(-center.X, -center.Y, 0);
        }
        float fit = playfieldRect.SmallerDimension() / largest * filled;
        var scale = new Vector3(fit, fit, animationIs3D ? fit : 1);
        nodeHierarchy!.Transform.LocalScale = scale;
        hierarchyBounds = new Bounds(center - size * scale / 2, center + size * scale / 2);
    }

    private void ReturnCardsToDeck()
    {
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.Object.SetParent(deck.Object, keepWorld: true);
    }

    private void DestroyNodes()
    {
        if (nodeHierarchy is null)
            return;
        ReturnCardsToDeck();
        nodeHierarchy.Destroy();
        nodeHierarchy = containerObject = null;
    }
}
