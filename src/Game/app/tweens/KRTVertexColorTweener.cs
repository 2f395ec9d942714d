/*
 * Gives all vertices of a mesh the same color whenever the shared color tween writes a value, and
 * lets the mesh go on cleanup.
 */
namespace KRT.Animations;

/// <summary>Tweens the color of every vertex of a mesh.</summary>
public sealed class KRTVertexColorTweener : KRTColorTweenerBase<KRTVertexColorTweener, Mesh>
{
    public KRTVertexColorTweener() { }

    public KRTVertexColorTweener(
        Color argFrom, Color argTo, Mesh argTarget, float argDuration = 1, float argDelay = 0,
        TweenEasing argEasingStyle = TweenEasing.Linear, OnTweenCompletedCallback? argOnComplete = null,
        PlayStyle argPlayStyle = PlayStyle.Once, Curve? argAnimCurve = null) =>
        Init(argFrom, argTo, argTarget, argDuration, argDelay, argEasingStyle, argOnComplete, argPlayStyle, argAnimCurve);

    public override void CleanupTweenForReuse()
    {
        base.CleanupTweenForReuse();
        target = null;
    }

    protected override void Write(Mesh target, Color value)
    {
        // Fill needs one color per position: a mesh with 4 positions and 0 colors gets a new array
        // of 4, while a matching array is reused.
        if (target.Colors.Length != target.Positions.Length)
            target.Colors = new Color[target.Positions.Length];
        target.Colors.Fill(value);
        target.Changed();
    }
}
