namespace KRT.Common;

/// <summary>The window's size in pixels, as it is now.</summary>
public static class KRTScreen
{
    public static int width => Window.Width;

    public static int height => Window.Height;
}
