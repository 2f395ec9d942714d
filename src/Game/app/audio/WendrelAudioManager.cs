using KRT.Audio;

namespace Wendrel;

public sealed class WendrelAudioManager : KRTAudioManager
{
    /// <summary>The audio manager, typed to give access to this game's hooks.</summary>
    public static WendrelAudioManager gameInstance => (WendrelAudioManager)instance;

    public WendrelAudioHooks audioHooks { get; } = new();

    public override KRTCoreAudioHooks coreAudioHooks => audioHooks;
}
