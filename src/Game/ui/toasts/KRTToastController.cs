namespace KRT.UI;

/// <summary>A short banner over the table that does not hold up the game.</summary>
public class KRTToastController : KRTMultiLayoutUI<KRTToastElement>;
