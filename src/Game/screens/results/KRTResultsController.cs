namespace KRT.UI;

/// <summary>What a won deal or a race came to, and what to do next.</summary>
public partial class KRTResultsController : KRTMultiLayoutUI<KRTResultsElements>
{
    /// <summary>Fades in behind the variants.</summary>
    public Image background = null!;
}
