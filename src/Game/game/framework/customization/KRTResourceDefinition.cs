namespace KRT.Common;

/// <summary>One design of something on the table.</summary>
public class KRTResourceDefinition
{
    public int UniqueId { get; set; }

    public string name { get; set; } = "";

    /// <summary>The folder of its pictures, below "content".</summary>
    public string assetBundleName { get; set; } = "";

    /// <summary>How its picture is called; for card faces with places for the suit's letter and the rank.</summary>
    public string resourceName { get; set; } = "";
}
