namespace KRT.UI;

/// <summary>Shows one picture of a bank with its words.</summary>
public class KRTHotSwapTextGraphicPair : KRTHotSwapper<KRTTextGraphicDefinition, KRTHotSwapTextGraphicDefinitionBank>
{
    /// <summary>By default the one on the same object.</summary>
    public KRTTextGraphicPair? targetTextGraphicPair;

    protected override bool Show(KRTTextGraphicDefinition? item)
    {
        targetTextGraphicPair = targetTextGraphicPair.Live() ?? Object.Get<KRTTextGraphicPair>();
        if (targetTextGraphicPair is null || item is null)
            return false;
        targetTextGraphicPair.SetImageAndText(item);
        return true;
    }
}
