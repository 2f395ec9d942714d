namespace KRT.UI;

public partial class KRTCustomizePickerController : KRTMultiLayoutUI<KRTCustomizePickerElements>;
