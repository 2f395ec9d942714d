namespace KRT.UI;

/// <summary>Hot-swaps an image between the sprites of a bank.</summary>
public class KRTHotSwapImage : KRTHotSwapper<Sprite, KRTHotSwapImageBank>
{
    /// <summary>Defaults to the image on the same object.</summary>
    [Unbound("Found when first needed.")]
    public Image? targetImage;

    protected override bool Show(Sprite? item)
    {
        targetImage = targetImage.Live() ?? Object.Get<Image>();
        if (targetImage is null)
            return false;
        targetImage.Sprite = item;
        return true;
    }
}
