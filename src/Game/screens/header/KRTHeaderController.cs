namespace KRT.UI;

/// <summary>The bar at the top of the table: score, time, moves and a button that depends on the deal.</summary>
public partial class KRTHeaderController : KRTMultiLayoutUI<KRTHeaderElements>
{
    public enum HeaderContentMode { Stats, Objective }
}
