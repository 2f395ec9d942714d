using KRT.Common;

namespace Wendrel;

/// <summary>The levels of this game.</summary>
public class WendrelProgressionLevelData : KRTProgressionLevelData;
