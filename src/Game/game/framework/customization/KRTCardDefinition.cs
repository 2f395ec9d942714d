namespace KRT.Common;

/// <summary>A design that goes into the cards' texture.</summary>
public class KRTCardDefinition : KRTLayoutResourceDefinition<KRTCardLayoutDefinition>;
