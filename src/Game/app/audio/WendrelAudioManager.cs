using KRT.Audio;

namespace Wendrel;

public sealed class WendrelAudioManager : KRTAudioManager
{
    /// <summary>The audio manager with this game's own sounds.</summary>
    public static WendrelAudioManager gameInstance => (WendrelAudioManager)instance;

    public WendrelAudioHooks audioHooks { get; } = new();

    public override KRTCoreAudioHooks coreAudioHooks => audioHooks;
}
