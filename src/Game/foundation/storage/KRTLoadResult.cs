namespace KRT.Common;

/// <summary>What the load at the start has met.</summary>
public enum KRTLoadResult
{
    /// <summary>A whole save, or none at all.</summary>
    Undamaged,

    /// <summary>A source was damaged, and another one was whole.</summary>
    Recovered,

    /// <summary>No source was whole. The store holds what could be read, perhaps nothing.</summary>
    Lost,
}
