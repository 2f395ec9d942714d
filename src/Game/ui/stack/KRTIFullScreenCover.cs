namespace KRT.UI;

public interface KRTIFullScreenCover
{
    /// <summary>While true, nothing below the view needs to be drawn.</summary>
    bool IsCovering();
}
