using KRT.Common;

namespace KRT.Ads;

/// <summary>The place of a banner at the edge of a view. Without advertising it takes no room.</summary>
public sealed class KRTBannerAd : Component
{
    private const float IMAGE_SCALE_DOWN_AMOUNT = 0.08f;

    public LayoutElement? spacer;
    public Button? internalAdButton;
    public Image? internalAdImage;

    public KRTInternalBannerAdDefinition? internalAdDefinition { get; private set; }

    /// <summary>Shows a house banner, or without a definition only the room for one.</summary>
    public void Show(KRTInternalBannerAdDefinition? definition, Action? additionalClickAction = null)
    {
        Transform.LocalScale = Vector3.One;
        if (internalAdButton.Live() is { } button)
        {
            button.Object.Active = definition is not null;
            button.Clicked.Clear();
            button.Clicked.Add(OnInternalAdButtonPressed);
            if (additionalClickAction is not null)
                button.Clicked.Add(additionalClickAction);
        }
        if (definition is not null)
        {
            internalAdDefinition = definition;
            if (internalAdImage.Live() is { } image)
            {
                image.Sprite = definition.image;
                image.Rect.AnchorMin = image.Rect.AnchorMin with { Y = IMAGE_SCALE_DOWN_AMOUNT };
                image.Rect.AnchorMax = image.Rect.AnchorMax with { Y = 1 - IMAGE_SCALE_DOWN_AMOUNT };
            }
        }
        if (spacer.Live() is { } room)
            room.MinHeight = GetUIAdjustedHeight();
    }

    public void Hide()
    {
        Transform.LocalScale = new Vector3(1, 0, 1);
        if (spacer.Live() is { } room)
            room.MinHeight = 0;
        if (internalAdButton.Live() is { } button)
            button.Object.Active = false;
    }

    /// <summary>The height of a banner in canvas units.</summary>
    public static int GetUIAdjustedHeight() =>
        (int)(KRTAdManager.instance.GetBannerAdHeight() * KRTUtil.GetScreenDPI() / 160 / KRTCoordinatesUtil.CanvasScale);

    private void OnInternalAdButtonPressed()
    {
        if (internalAdDefinition is not null)
            KRTGameManagerBase.instance.OnInternalBannerAdClicked(internalAdDefinition);
    }
}
