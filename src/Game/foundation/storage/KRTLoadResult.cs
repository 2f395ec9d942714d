namespace KRT.Common;

/// <summary>The outcome of loading the save at startup.</summary>
public enum KRTLoadResult
{
    /// <summary>The save was intact, or there was none.</summary>
    Undamaged,

    /// <summary>One source was damaged, but another was intact.</summary>
    Recovered,

    /// <summary>No source was intact. The store holds what could be read, which may be nothing.</summary>
    Lost,
}
