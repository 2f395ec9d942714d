namespace KRT.Common;

/// <summary>A pile under dragged cards, with the area that they cover of it.</summary>
public readonly record struct KRTCardStackIntersection(KRTCardStack cardStack, float area);
