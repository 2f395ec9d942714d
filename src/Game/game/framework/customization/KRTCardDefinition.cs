namespace KRT.Common;

/// <summary>A design that goes into the card atlas.</summary>
public class KRTCardDefinition : KRTLayoutResourceDefinition<KRTCardLayoutDefinition>;
