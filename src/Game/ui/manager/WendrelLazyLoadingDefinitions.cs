/*
 * Holds the asset paths of Klondike's own screens and deal manifests, with a separate manifest per
 * draw option, and gives access to the community event and league definitions through
 * GetSubDefinition.
 */
using KRT.Assets;
using KRT.UI;
using KRT.UI.TimedEvents.CommunityEvents;
using VMC.Leagues;

namespace Wendrel;

/// <summary>The templates that only Klondike has.</summary>
public sealed class WendrelLazyLoadingDefinitions : KRTLazyLoadingDefinitions
{
    private readonly KRTCommunityEventLazyLoadingDefinitions _communityEvents = new();
    private readonly VMCLeaguesLazyLoadingDefinitions _leagues = new();

    public KRTStringBackedSceneObjectAsset vxToolbarFTUE = Screen("toolbar-overlay");
    public KRTStringBackedSceneObjectAsset multiplayerBarPath = Screen("race-bar");
    public KRTStringBackedSceneObjectAsset countdownPath = Screen("race-countdown");
    public KRTStringBackedSceneObjectAsset avatarSelectorPath = Screen("avatars");
    public KRTStringBackedAsset dailyChallengesManifestDraw1 = new("deals/daily-draw1");
    public KRTStringBackedAsset dailyChallengesManifestDraw3 = new("deals/daily-draw3");
    public KRTStringBackedAsset winningDealsManifestDraw1 = new("deals/winning-draw1");
    public KRTStringBackedAsset winningDealsManifestDraw3 = new("deals/winning-draw3");

    /// <summary>
    /// Tries each object in turn and returns the first that is a T. Asking for
    /// VMCLeaguesLazyLoadingDefinitions fails the first cast and returns _leagues, the same
    /// instance on each call. Other types fall through to the base class.
    /// </summary>
    public override T? GetSubDefinition<T>() where T : class => _communityEvents as T ?? _leagues as T ?? base.GetSubDefinition<T>();
}
