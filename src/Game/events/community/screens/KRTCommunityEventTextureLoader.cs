using KRT.Assets;
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Puts pictures of rewards into the places of a screen, each where its kind is wanted.</summary>
public sealed class KRTCommunityEventTextureLoader
{
    private readonly List<KRTAsset<Sprite>> loadedAssets = [];

    /// <summary>Each fills its parent, which cuts off what does not fit.</summary>
    public Image[] rawImages = [];

    /// <summary>The kind wanted in the place of the same number.</summary>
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
        // An image without a picture would be a white card.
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
