using KRT.Assets;

namespace KRT.UI;

/// <summary>Loads an image's sprite when enabled and unloads it when disabled.</summary>
public class KRTRawImageResourceLoader : Component
{
    private KRTAsset<Sprite>? assetToUnload;

    [Unbound("Its owner chooses the picture.")]
    public KRTStringBackedTextureAsset? resourceTexture;

    /// <summary>Defaults to the image on the same object.</summary>
    [Unbound("Found when first needed.")]
    public Image? targetRawImage;

    protected override void OnEnable()
    {
        targetRawImage = targetRawImage.Live() ?? Object.Get<Image>();
        if (targetRawImage is null || resourceTexture is not { IsSet: true } texture)
            return;
        assetToUnload = KRTResourcesAssetLoader.LoadAsset<Sprite>(texture.assetPath);
        if (assetToUnload?.asset is { } sprite)
            targetRawImage.Sprite = sprite;
        else
            Log.Warning("Unable to load texture from Resources path: " + texture.assetPath);
    }

    protected override void OnDisable()
    {
        if (targetRawImage.Live() is { } image)
            image.Sprite = null;
        // Unloaded in the next frame: this frame may still draw the sprite, and this object may be enabled again at once.
        KRTAsset<Sprite>? asset = assetToUnload;
        assetToUnload = null;
        if (asset is not null)
            Engine.NextFrame(asset.Unload);
    }
}
