/*
 * Compares the target's version and size with the last copied state in each late frame, and copies
 * position and size only after a change.
 */
namespace KRT.UI;

/// <summary>Keeps an element exactly over another one.</summary>
public class KRTScrollArea : Component
{
    private int _version = -1;

    public RectTransform? targetRectTransform;

    protected override void OnLateFrame()
    {
        if (targetRectTransform.Live() is not { } target || (target.Version == _version && target.Size == Rect.Size))
            return;
        _version = target.Version;
        Transform.Position = target.Position;
        Rect.SetSize(target.Size);
    }
}
