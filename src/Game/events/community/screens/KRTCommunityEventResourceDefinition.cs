/*
 * Couples a design with its reward type, so that an event can unlock it and show its picture.
 * LoadAsset prefers the optional path and otherwise takes the design's own image for the current
 * orientation; its result can be null.
 */
using System.Globalization;
using KRT.Assets;
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Wraps a design as a community event reward: loads its sprite and unlocks it.</summary>
public sealed class KRTCommunityEventResourceDefinition(
    KRTResourceDefinition resource, KRTVisualCustomizationRewardType rewardType, string optionalResourcesPathName)
{
    public KRTVisualCustomizationRewardType rewardType { get; } = rewardType;

    public KRTResourceDefinition resource { get; } = resource;

    public string optionalResourcesPathName { get; } = optionalResourcesPathName;

    public KRTResourceDefinition GetResourceDefinition() => resource;

    /// <summary>
    /// Does nothing when the game manager has no unlockable rewards. The invariant culture keeps
    /// the id's text independent of the device's language.
    /// </summary>
    public void UnlockResource() => KRTGameManagerBase.instance.visualCustomizationUnlockableRewards?.AttemptToUnlockDynamicReward(
        rewardType, resource.UniqueId.ToString(CultureInfo.InvariantCulture));

    public KRTAsset<Sprite>? LoadAsset()
    {
        // There is no fallback: if this path does not load, the design's own image is not tried.
        if (optionalResourcesPathName.Length > 0)
            return KRTResourcesAssetLoader.LoadAsset<Sprite>(optionalResourcesPathName);
        // Takes the first name and ignores the rest. No name gives null without a log entry, while
        // a name that does not load is logged below.
        if (resource.GetCustomizationUIAssetNames(KRTUIManager.currentLayout.orientation) is not [var name, ..])
            return null;
        KRTAsset<Sprite>? picture = resource.LoadAsset<Sprite>(name);
        if (picture is null)
        {
            KRTLogger.LogErrorFormat(
                "KRTCommunityEventRewardItemView - Unable to load the image {0} from AssetBundlePath {1}",
                name, resource.GetRelativeAssetBundlePath());
        }
        return picture;
    }

    /// <summary>The UV rect that crops a background to this aspect ratio; the whole sprite for other rewards.</summary>
    public Rect GetUVForAspectRatio(float aspectRatio) =>
        aspectRatio > 0 && resource is KRTBackgroundDefinition background
            ? background.GetUVRectForThumbnailsAspectRatio(aspectRatio)
            : new Rect(0, 0, 1, 1);
}
