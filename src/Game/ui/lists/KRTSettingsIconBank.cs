namespace KRT.UI;

/// <summary>The hot swap bank of the settings menu's icons.</summary>
public class KRTSettingsIconBank : KRTTypedHotSwapImageBank<SettingsIconType>;
