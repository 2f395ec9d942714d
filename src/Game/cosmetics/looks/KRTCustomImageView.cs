namespace KRT.UI;

/// <summary>A picture under the hand.</summary>
public class KRTCustomImageView : Image;
