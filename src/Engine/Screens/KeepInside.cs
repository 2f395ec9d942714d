namespace Felt;

/// <summary>
/// Keeps a panel inside the window: when it does not fit with <see cref="Margin"/> around it, its parent is scaled down. The panel's own
/// scale stays free for tweens.
/// </summary>
public sealed class KeepInside : Component
{
    public float Margin { get; set; } = 60;

    protected internal override void OnCreate() => Window.Resized.Add(Fit);

    protected internal override void OnEnable() => Fit();

    protected internal override void OnRectChanged() => Fit();

    protected internal override void OnDestroy() => Window.Resized.Remove(Fit);

    private void Fit()
    {
        if (Object.Parent is not { Transform: RectTransform around } || Rect.Width <= 0 || Rect.Height <= 0)
            return;
        float scale = MathF.Min(1, MathF.Min((around.Width - 2 * Margin) / Rect.Width, (around.Height - 2 * Margin) / Rect.Height));
        around.LocalScale = new System.Numerics.Vector3(MathF.Max(0.1f, scale));
    }
}
