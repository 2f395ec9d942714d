namespace KRT.Common;

/// <summary>The spots of empty piles.</summary>
public class KRTCardStackBackgroundDefinition : KRTResourceDefinition;
