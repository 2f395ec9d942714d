namespace KRT.Common;

/// <summary>An additional sprite in the card atlas.</summary>
public class KRTCustomCardImageDefinition : KRTCardDefinition;
