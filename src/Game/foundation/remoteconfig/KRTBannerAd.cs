using KRT.Common;

namespace KRT.Ads;

/// <summary>The slot for a banner ad at the edge of a view. Without ads its height is 0.</summary>
public sealed class KRTBannerAd : Component
{
    private const float IMAGE_SCALE_DOWN_AMOUNT = 0.08f;

    public LayoutElement spacer = null!;
    public Button internalAdButton = null!;
    public Image internalAdImage = null!;

    public KRTInternalBannerAdDefinition? internalAdDefinition { get; private set; }

    /// <summary>Shows an internal banner ad, or only reserves its space if the definition is null.</summary>
    public void Show(KRTInternalBannerAdDefinition? definition, Action? additionalClickAction = null)
    {
        Transform.LocalScale = Vector3.One;
        internalAdButton.Object.Active = definition is not null;
        spacer.MinHeight = GetUIAdjustedHeight();
        if (definition is null)
            return;
        internalAdDefinition = definition;
        internalAdImage.Sprite = definition.image;
        internalAdImage.Rect.AnchorMin = internalAdImage.Rect.AnchorMin with { Y = IMAGE_SCALE_DOWN_AMOUNT };
        internalAdImage.Rect.AnchorMax = internalAdImage.Rect.AnchorMax with { Y = 1 - IMAGE_SCALE_DOWN_AMOUNT };
        internalAdButton.Clicked.Set(OnInternalAdButtonPressed);
        internalAdButton.Clicked.Add(KochavaClickListener);
        if (additionalClickAction is not null)
            internalAdButton.Clicked.Add(additionalClickAction);
    }

    public void Hide()
    {
        Transform.LocalScale = new Vector3(1, 0, 1);
        spacer.MinHeight = 0;
        internalAdButton.Object.Active = false;
    }

    /// <summary>The height of a banner in canvas units.</summary>
    public static int GetUIAdjustedHeight() =>
        (int)(KRTAdManager.instance.GetBannerAdHeight() * KRTUtil.GetScreenDPI() / 160 / KRTCoordinatesUtil.CanvasScale);

    // Clicks are not reported to an attribution service: nothing leaves this computer.
    private static void KochavaClickListener() { }

    private void OnInternalAdButtonPressed()
    {
        if (internalAdDefinition is not null)
            KRTAdManager.instance.onInternalBannerAdClicked.Trigger(internalAdDefinition);
    }
}
