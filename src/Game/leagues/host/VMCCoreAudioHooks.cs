using KRT.Audio;
using VMC.Leagues;

namespace VMC;

/// <summary>The audio hooks of a game with leagues.</summary>
public class VMCCoreAudioHooks : KRTCoreAudioHooks
{
    public VMCLeaguesAudioHooks leaguesAudioHooks = new(static name => Hook(name), static (name, count) => Hooks(name, count));

    public override T? GetSubHooks<T>() where T : class => leaguesAudioHooks as T ?? base.GetSubHooks<T>();
}
