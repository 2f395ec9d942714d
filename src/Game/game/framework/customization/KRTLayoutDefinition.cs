using KRT.UI;

namespace KRT.Common;

/// <summary>A variant of a design for the layouts that match its target layout.</summary>
public class KRTLayoutDefinition
{
    /// <summary>Prefixed to the design's own folder.</summary>
    public string layoutSubFolder { get; set; } = "";

    public KRTLayout targetLayout { get; set; } = new();

    /// <summary>How well the variant matches; the highest value wins.</summary>
    public virtual int GetValueOfMatch() => 1;
}
