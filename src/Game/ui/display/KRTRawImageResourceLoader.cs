using KRT.Assets;

namespace KRT.UI;

/// <summary>Keeps a picture loaded only while it can be seen.</summary>
public class KRTRawImageResourceLoader : Component
{
    private KRTAsset<Sprite>? assetToUnload;

    [Unbound("Its owner chooses the picture.")]
    public KRTStringBackedTextureAsset? resourceTexture;

    /// <summary>By default the picture on the same object.</summary>
    [Unbound("Found when first needed.")]
    public Image? targetRawImage;

    protected override void OnEnable()
    {
        targetRawImage = targetRawImage.Live() ?? Object.Get<Image>();
        if (targetRawImage is null || resourceTexture is not { IsSet: true } texture)
            return;
        assetToUnload = KRTResourcesAssetLoader.LoadAsset<Sprite>(texture.assetPath);
        if (assetToUnload?.asset is { } picture)
            targetRawImage.Sprite = picture;
        else
            Log.Warning("Unable to load texture from Resources path: " + texture.assetPath);
    }

    protected override void OnDisable()
    {
        if (targetRawImage.Live() is { } image)
            image.Sprite = null;
        // This frame may still draw it, and this object may load it again at once.
        KRTAsset<Sprite>? asset = assetToUnload;
        assetToUnload = null;
        if (asset is not null)
            Engine.NextFrame(asset.Unload);
    }
}
