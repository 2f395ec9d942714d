namespace KRT.Common;

/// <summary>The shadow under each card.</summary>
public class KRTCardShadowDefinition : KRTLayoutResourceDefinition<KRTShadowLayoutDefinition>;
