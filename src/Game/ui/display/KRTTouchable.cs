namespace KRT.UI;

/// <summary>Shows nothing and still catches the pointer.</summary>
public sealed class KRTTouchable : Graphic
{
    public KRTTouchable() => Hit = true;

    protected override void Build(Mesh mesh) { }
}
