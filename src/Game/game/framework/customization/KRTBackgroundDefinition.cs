namespace KRT.Common;

/// <summary>The cloth of the table.</summary>
public class KRTBackgroundDefinition : KRTResourceDefinition;
