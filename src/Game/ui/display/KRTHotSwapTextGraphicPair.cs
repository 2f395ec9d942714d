namespace KRT.UI;

/// <summary>Hot-swaps a text-graphic pair between the definitions of a bank.</summary>
public class KRTHotSwapTextGraphicPair : KRTHotSwapper<KRTTextGraphicDefinition, KRTHotSwapTextGraphicDefinitionBank>
{
    /// <summary>Defaults to the pair on the same object.</summary>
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
