using KRT.Extensions;

namespace KRT.Common;

// The figure is a small tree of nodes, fitted to the playfield; while the show runs, each card hangs on its node.
public abstract partial class KRTWinningAnimationCascade
{
    private const float PORTRAIT_FILL = 0.95f, LANDSCAPE_FILL = 0.85f;

    /// <summary>Scaled to the playfield.</summary>
    protected SceneObject? nodeHierarchy { get; private set; }

    /// <summary>Below it, the parent of the cards' nodes.</summary>
    protected SceneObject? containerObject { get; private set; }

    /// <summary>Off for shows whose places already are places on the table.</summary>
    protected bool autoAdjustCoordScale { get; init; } = true;

    /// <summary>The places say which card lies over which; else those that come in later do.</summary>
    protected bool useDestinationZFor2DAnimation { get; init; }

    private void BuildNodes()
    {
        nodeHierarchy = new SceneObject("WinningAnimationCascade", deck.Object.Parent);
        containerObject = new SceneObject("Container", nodeHierarchy);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Transform node = place.destination = new SceneObject(place.name, containerObject).Transform;
            (node.LocalPosition, node.LocalRotation, node.LocalScale) = (place.position, place.rotation, place.scale);
        }
        if (autoAdjustCoordScale && cardDestinations.Count > 0)
            FitToPlayfield();
        if (centerOnRectParameters)
            nodeHierarchy.Transform.Position = new Vector3(playfieldRect.Center, 0);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.card.Object.SetParent(place.destination!.Object, keepWorld: true);
    }

    private void FitToPlayfield()
    {
        Rect? bounds = null;
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
        {
            Rect area = GetTurnedArea(place);
            bounds = bounds?.Union(area) ?? area;
        }
        Rect figure = bounds!.Value;
        containerObject!.Transform.LocalPosition = new Vector3(-figure.Center, 0);
        float scale = playfieldRect.SmallerDimension() / MathF.Max(figure.Width, figure.Height) * (isPortrait ? PORTRAIT_FILL : LANDSCAPE_FILL);
        nodeHierarchy!.Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    // The upright rectangle around a turned card.
    private Rect GetTurnedArea(KRTWinningAnimationCardDestination place)
    {
        Vector3 right = Vector3.Abs(Vector3.Transform(Vector3.UnitX * cardRect.Width * place.scale.X, place.rotation)),
            up = Vector3.Abs(Vector3.Transform(Vector3.UnitY * cardRect.Height * place.scale.Y, place.rotation));
        Vector2 size = new(right.X + up.X, right.Y + up.Y), center = new(place.position.X, place.position.Y);
        return Rect.Between(center - size / 2, center + size / 2);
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
