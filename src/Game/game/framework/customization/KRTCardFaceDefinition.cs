namespace KRT.Common;

/// <summary>The faces of the cards.</summary>
public class KRTCardFaceDefinition : KRTResourceDefinition;
