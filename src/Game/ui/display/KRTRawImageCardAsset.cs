/*
 * Picks a card's picture when enabled and clears the image's sprite when disabled. OnEnable reads
 * side, suit and rank, so set them before enabling; a later change appears at the next enable.
 * Without an image or a card loader it returns and leaves the image as it was.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>Shows a card in a UI image, with the current card face or card back.</summary>
public class KRTRawImageCardAsset : Component
{
    /// <summary>Defaults to the image on the same object.</summary>
    public Image? targetRawImage;

    public KRTCard.Side side;
    public KRTCard.Suit suit = KRTCard.Suit.Spades;
    public KRTCard.Rank rank = KRTCard.Rank.Ace;

    protected override void OnEnable()
    {
        targetRawImage = targetRawImage.Live() ?? Object.Get<Image>();
        if (targetRawImage is not { } image || KRTGameManagerBase.instance?.cardLoader is not { } loader)
            return;
        KRTGameLogic logic = KRTGameLogic.instance;
        Texture? texture = null;
        Rect place = default;
        if (side == KRTCard.Side.Back && logic.CurrentCardBack is { } back)
            loader.GetRawBackImage(back, out texture, out place);
        else if (side == KRTCard.Side.Front && logic.CurrentCardFace is { } face)
            loader.GetRawFrontImage(suit, rank, face, out texture, out place);
        // The place is given in fractions of the texture, so it is scaled to texture units: X 0.25
        // on a width of 1024 starts at 256.
        if (texture is not null)
            image.Sprite = new Sprite(texture, new Rect(
                place.X * texture.Width, place.Y * texture.Height, place.Width * texture.Width, place.Height * texture.Height));
    }

    protected override void OnDisable()
    {
        if (targetRawImage.Live() is { } image)
            image.Sprite = null;
    }
}
