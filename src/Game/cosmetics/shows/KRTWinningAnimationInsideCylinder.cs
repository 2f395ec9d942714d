namespace KRT.Common;

/// <summary>A winning animation: the cylinder of cards, seen from its centre.</summary>
public sealed class KRTWinningAnimationInsideCylinder(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    : KRTWinningAnimationOutsideCylinder(deck, playfieldRect, screenRect, cardRect)
{
    private const float NEARNESS = 0.75f;

    public override void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        base.Initialize(foundations, deck, playfieldRect, screenRect, cardRect);
        var around = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        foreach (KRTWinningAnimationCardDestination place in cardDestinations)
            place.rotation *= around;
    }

    // The near plane clips everything in front of the cylinder's axis, so that the far half is seen from inside.
    protected override void BeginAnimation()
    {
        Transform tower = nodeHierarchy!.Transform, camera = stageInUse.camera.Transform;
        tower.LocalPosition = camera.LocalPosition * NEARNESS;
        stageInUse.camera.Near = tower.LocalPosition.Z - camera.LocalPosition.Z;
        base.BeginAnimation();
    }
}
