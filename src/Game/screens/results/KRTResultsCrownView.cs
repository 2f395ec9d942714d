/*
 * Shows which crown a daily challenge win earned by choosing a gem sprite and the set of jewel
 * images that carry it. LoadCrownForResultsType picks a Display method, which first loads its gem
 * and then calls ShowJewels; that order matters because ShowJewels reads loadedGemAsset. At most
 * one gem is held at a time, and it is released when another is loaded or the component is
 * destroyed.
 */
using KRT.Assets;

namespace KRT.UI;

/// <summary>The crown of a won daily challenge, with the jewels it earned.</summary>
public class KRTResultsCrownView : Component
{
    private KRTAsset<Sprite>? loadedGemAsset;

    public Image[] allJewelImages = [];
    public Image[] singleJewelImages = [];

    /// <summary>The gem for a perfect win.</summary>
    public KRTStringBackedTextureAsset? perfectGemResource;

    /// <summary>The gem for a win on the challenge's own day.</summary>
    public KRTStringBackedTextureAsset? onTimeGemResource;

    public void LoadCrownForResultsType(KRTResultIcons argIcon)
    {
        switch (argIcon)
        {
            case KRTResultIcons.Crown:
                DisplayNormalCrown();
                break;
            case KRTResultIcons.JeweledCrown:
                DisplayOnTimeCrown();
                break;
            case KRTResultIcons.CrownPerfectLate:
                DisplayPerfectLateCrown();
                break;
            case KRTResultIcons.CrownPerfectOnTime:
                DisplayOnTimePerfectCrown();
                break;
        }
    }

    /// <summary>
    /// Loads no gem: the empty list matches no image, so all jewels are hidden.
    /// </summary>
    public void DisplayNormalCrown() => ShowJewels([]);

    public void DisplayOnTimeCrown()
    {
        LoadOnTimeGemAsset();
        ShowJewels(allJewelImages);
    }

    public void DisplayPerfectLateCrown()
    {
        LoadPerfectGemAsset();
        ShowJewels(singleJewelImages);
    }

    public void DisplayOnTimePerfectCrown()
    {
        LoadPerfectGemAsset();
        ShowJewels(allJewelImages);
    }

    public void LoadPerfectGemAsset() => LoadGemAsset(perfectGemResource);

    public void LoadOnTimeGemAsset() => LoadGemAsset(onTimeGemResource);

    public void UnloadAssets()
    {
        // The current frame may still draw the gem.
        if (loadedGemAsset is { } gem)
            Engine.NextFrame(gem.Unload);
        // Cleared at once although the unload waits a frame, so a second call can't schedule the
        // same gem again.
        loadedGemAsset = null;
    }

    protected override void OnDestroy() => UnloadAssets();

    private void LoadGemAsset(KRTStringBackedTextureAsset? resource)
    {
        // Runs even if the new resource is null or unset; the field then stays null and ShowJewels
        // assigns a null sprite.
        UnloadAssets();
        if (resource is { IsSet: true })
            loadedGemAsset = KRTResourcesAssetLoader.LoadAsset<Sprite>(resource.assetPath);
    }

    private void ShowJewels(Image[] shown)
    {
        foreach (Image jewel in allJewelImages.Concat(singleJewelImages))
        {
            jewel.Sprite = loadedGemAsset?.asset;
            jewel.Object.Active = shown.Contains(jewel);
        }
    }
}
