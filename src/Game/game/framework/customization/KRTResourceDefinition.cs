namespace KRT.Common;

/// <summary>One design of something on the table.</summary>
public class KRTResourceDefinition
{
    public int UniqueId { get; set; }

    public string name { get; set; } = "";

    /// <summary>How the pictures of the design are called.</summary>
    public string resourceName { get; set; } = "";
}
