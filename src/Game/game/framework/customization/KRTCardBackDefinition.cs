namespace KRT.Common;

/// <summary>A card back design.</summary>
public class KRTCardBackDefinition : KRTCardDefinition;
