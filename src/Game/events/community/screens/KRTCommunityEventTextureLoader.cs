using KRT.Assets;
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Loads reward sprites into a view's images, matching each image's preferred reward type where possible.</summary>
public sealed class KRTCommunityEventTextureLoader
{
    private readonly List<KRTAsset<Sprite>> loadedAssets = [];

    /// <summary>Each image fills its parent, which clips the overflow.</summary>
    public Image[] rawImages = [];

    /// <summary>The preferred reward type for the image at the same index.</summary>
    public KRTVisualCustomizationRewardType[] preferredRewardTypes = [];

    public void Load(IEnumerable<KRTCommunityEventResourceDefinition?> rewards)
    {
        Unload();
        List<KRTCommunityEventResourceDefinition> left = [.. rewards.OfType<KRTCommunityEventResourceDefinition>()];
        var chosen = new KRTCommunityEventResourceDefinition?[Math.Max(rawImages.Length, preferredRewardTypes.Length)];
        for (int i = 0; i < preferredRewardTypes.Length; i++)
            chosen[i] = Take(left.FindIndex(reward => reward.rewardType == preferredRewardTypes[i]));
        for (int i = 0; i < rawImages.Length; i++)
        {
            if ((chosen[i] ?? Take(left.Count > 0 ? 0 : -1)) is not { } reward || reward.LoadAsset() is not { } picture)
                continue;
            loadedAssets.Add(picture);
            rawImages[i].Sprite = picture.asset;
            rawImages[i].Enabled = true;
            Vector2 room = rawImages[i].Object.Parent!.Get<RectTransform>()!.Area.Size;
            rawImages[i].ShowPart(reward.GetUVForAspectRatio(room.Y > 0 ? room.X / room.Y : 0), room);
        }

        KRTCommunityEventResourceDefinition? Take(int index)
        {
            if (index < 0)
                return null;
            KRTCommunityEventResourceDefinition taken = left[index];
            left.RemoveAt(index);
            return taken;
        }
    }

    public void Unload()
    {
        // An enabled image without a sprite would draw a white rectangle.
        foreach (Image place in rawImages)
        {
            place.Sprite = null;
            place.Enabled = false;
        }
        foreach (KRTAsset<Sprite> picture in loadedAssets)
            picture.Unload();
        loadedAssets.Clear();
    }

    public void ToggleVisibility(bool visible)
    {
        foreach (Image place in rawImages)
            place.Object.Active = visible;
    }
}
