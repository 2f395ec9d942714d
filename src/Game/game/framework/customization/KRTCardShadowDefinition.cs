namespace KRT.Common;

/// <summary>A design of the shadow under each card.</summary>
public class KRTCardShadowDefinition : KRTLayoutResourceDefinition<KRTShadowLayoutDefinition>;
