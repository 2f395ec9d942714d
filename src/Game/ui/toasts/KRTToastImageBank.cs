namespace KRT.UI;

/// <summary>The icons of toasts.</summary>
public class KRTToastImageBank : KRTTypedHotSwapImageBank<ToastImages>;
