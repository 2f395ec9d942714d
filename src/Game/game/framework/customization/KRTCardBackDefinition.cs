namespace KRT.Common;

/// <summary>The backs of the cards.</summary>
public class KRTCardBackDefinition : KRTCardDefinition;
