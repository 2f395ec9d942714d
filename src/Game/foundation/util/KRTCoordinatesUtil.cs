namespace KRT.Common;

/// <summary>
/// Converts between coordinate spaces: canvas points (canvas units) and screen points (pixels), both from the window's lower left corner,
/// and world points, from the window's centre.
/// </summary>
public static class KRTCoordinatesUtil
{
    /// <summary>Pixels per canvas unit.</summary>
    public static float CanvasScale => Math.Min(Window.Width, Window.Height) / Canvas.ShortSide;

    public static Vector2 CanvasPointToScreenPoint(Vector2 point) => point * CanvasScale;

    public static Vector2 ScreenPointToCanvasPoint(Vector2 point) => point / CanvasScale;

    public static Vector3 ScreenPointToWorldPoint(Vector2 point) => new(Window.ToWorld(point), 0);

    public static Vector2 WorldPointToScreenPoint(Vector3 point) => Window.ToScreen(new Vector2(point.X, point.Y));

    public static Vector3 CanvasPointToWorldPoint(Vector2 point) => ScreenPointToWorldPoint(CanvasPointToScreenPoint(point));

    public static Vector2 WorldPointToCanvasPoint(Vector3 point) => ScreenPointToCanvasPoint(WorldPointToScreenPoint(point));
}
