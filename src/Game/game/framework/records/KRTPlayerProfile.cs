namespace KRT.Common;

/// <summary>Level, experience and title of the player.</summary>
public class KRTPlayerProfile
{
    public int progressionLevel { get; set; }
}
