namespace KRT.UI;

/// <summary>An invisible graphic that receives pointer input.</summary>
public sealed class KRTTouchable : Graphic
{
    public KRTTouchable() => Hit = true;

    protected override void Build(Mesh mesh) { }
}
