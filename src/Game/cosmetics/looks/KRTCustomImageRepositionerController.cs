namespace KRT.UI;

/// <summary>Moves, turns and scales an own photo in its frame.</summary>
public class KRTCustomImageRepositionerController : KRTMultiLayoutUI<KRTCustomImageRepositionerElements>
{
    public enum RepositionerType { Background, CardBack }
}
