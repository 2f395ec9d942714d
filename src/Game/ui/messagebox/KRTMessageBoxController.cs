namespace KRT.UI;

/// <summary>The one dialog for everything that asks, tells or confirms. A box is used once.</summary>
public partial class KRTMessageBoxController : KRTMultiLayoutUI<KRTMessageBoxElements>
{
    public enum ButtonColor { Blue, Green, Red, Grey, Gold }

    /// <summary>Covers the whole window behind the box.</summary>
    public Image background = null!;

    public KRTMessageBoxButtonStyleData buttonStyleData = null!;

    /// <summary>The folder that names of pictures are relative to.</summary>
    public string imageFilePath = "Resources/Images";
}
