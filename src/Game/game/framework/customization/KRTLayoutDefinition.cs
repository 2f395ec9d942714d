using KRT.UI;

namespace KRT.Common;

/// <summary>A variant of a design, for some kinds of screen.</summary>
public class KRTLayoutDefinition
{
    /// <summary>Stands before the design's own folder.</summary>
    public string layoutSubFolder { get; set; } = "";

    public KRTLayout targetLayout { get; set; } = new();

    /// <summary>How well the variant serves; the highest wins.</summary>
    public virtual int GetValueOfMatch() => 1;
}
