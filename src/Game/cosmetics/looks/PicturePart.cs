namespace KRT.UI;

internal static class PicturePart
{
    /// <summary>
    /// Scales and moves the image so that a UV rectangle (0 to 1 on both axes) fills an area of this size, centred in the image's parent.
    /// The parent clips the rest.
    /// </summary>
    public static void ShowPart(this Image image, Rect part, Vector2 size)
    {
        RectTransform rect = image.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        Vector2 whole = size / part.Size;
        rect.SizeDelta = whole;
        var away = new Vector3((new Vector2(0.5f) - part.Center) * whole, 0);
        away = Vector3.Transform(away, rect.LocalRotation);
        rect.AnchoredPosition = new Vector2(away.X, away.Y);
    }
}
