namespace KRT.UI;

/// <summary>The icons of the rows of the settings.</summary>
public class KRTSettingsIconBank : KRTTypedHotSwapImageBank<SettingsIconType>;
