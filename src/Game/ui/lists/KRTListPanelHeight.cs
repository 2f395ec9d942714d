namespace KRT.UI;

/// <summary>
/// Makes a panel no taller than its list. While it is open it only grows: a section that folds must not move what lies under the
/// pointer.
/// </summary>
public sealed class KRTListPanelHeight : Component
{
    private float _tallest, _height;

    public ScrollView list = null!;

    protected override void OnCreate() => _tallest = Rect.Height;

    protected override void OnEnable() => _height = 0;

    protected override void OnLateFrame()
    {
        // The rows of a menu that has just come up have no sizes yet.
        if (_height == 0)
            Layout.Update();
        if (list is not { Content: { } content, Viewport: var window })
            return;
        float around = Rect.Height - (window ?? list.Rect).Height, wanted = Math.Min(_tallest, around + content.Height);
        if (wanted <= _height)
            return;
        _height = wanted;
        Rect.SetHeight(wanted);
    }
}
