namespace KRT.Common;

/// <summary>One more picture in the cards' texture.</summary>
public class KRTCustomCardImageDefinition : KRTCardDefinition;
