namespace KRT.Common;

/// <summary>A stack under dragged cards, with the area of their overlap.</summary>
public readonly record struct KRTCardStackIntersection(KRTCardStack cardStack, float area);
