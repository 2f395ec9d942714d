namespace KRT.UI;

/// <summary>
/// Makes a panel as tall as its list, up to the room in the window. While open it only grows, so that collapsing a section does not move
/// what is under the pointer.
/// </summary>
public sealed class KRTListPanelHeight : Component
{
    private const float PART_OF_TALL_WINDOW = 0.86f;

    private float _authored, _room, _height;

    public ScrollView list = null!;

    protected override void OnCreate() => _authored = Rect.Height;

    protected override void OnEnable() => _height = 0;

    protected override void OnLateFrame()
    {
        float room = Object.Parent!.Rect.Height;
        if (room != _room)
            (_room, _height) = (room, 0);
        // The rows of a menu that has just opened are not laid out yet.
        if (_height == 0)
            Layout.Update();
        if (list is not { Content: { } content, Viewport: var window })
            return;
        float tallest = Math.Max(_authored, room * PART_OF_TALL_WINDOW);
        float around = Rect.Height - (window ?? list.Rect).Height, wanted = Math.Min(tallest, around + content.Height);
        if (wanted <= _height)
            return;
        _height = wanted;
        Rect.SetHeight(wanted);
    }
}
