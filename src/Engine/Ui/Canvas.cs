using System.Numerics;

namespace Felt;

/// <summary>
/// A canvas: one layer of the UI. Its root is at the window's center, and the window's short side always measures <see cref="ShortSide"/>
/// units, so that screens are authored once for every size. Its descendants are drawn in tree order.
/// </summary>
public sealed class Canvas : Component, ICanvas
{
    public const float ShortSide = 2048;

    private static readonly Static<List<Canvas>> s_all = new(static () => []);

    private readonly DrawList _list = new();

    /// <summary>Canvases of higher order lie in front.</summary>
    public int Order { get; private set; }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>All canvases, the front one last.</summary>
    internal static List<Canvas> All => s_all.Value!;

    public static Canvas Create(string name, int order)
    {
        var canvas = new SceneObject(name, isRect: true).Add<Canvas>(c => c.Order = order);
        List<Canvas> all = All;
        int place = all.FindIndex(c => c.Order > order);
        all.Insert(place < 0 ? all.Count : place, canvas);
        Painter.Add(canvas);
        canvas.Fit();
        return canvas;
    }

    /// <summary>Fits all canvases to the window's size. Runs before the listeners of <see cref="Window.Resized"/>.</summary>
    internal static void FitAll()
    {
        foreach (Canvas canvas in All)
            canvas.Fit();
    }

    private void Fit()
    {
        float scale = Math.Min(Window.Width, Window.Height) / ShortSide;
        Scale = scale;
        Transform.LocalScale = new Vector3(scale);
        Rect.SizeDelta = new Vector2(Window.Width, Window.Height) / scale;
    }

    void ICanvas.Draw(Batch batch)
    {
        if (!IsRunning)
            return;
        _list.Update(Object);
        _list.Draw(batch, this);
    }

    /// <summary>The topmost object that catches a pointer at this world point.</summary>
    internal SceneObject? At(Vector2 point)
    {
        if (!IsRunning)
            return null;
        _list.Update(Object);
        return _list.At(point);
    }

    protected internal override void OnDestroy()
    {
        All.Remove(this);
        Painter.Remove(this);
    }
}
