namespace KRT.UI;

/// <summary>Shows an own photo as it will lie in wide and in tall windows.</summary>
public class KRTCustomImagePreviewController : KRTMultiLayoutUI<KRTCustomImagePreviewElements>;
