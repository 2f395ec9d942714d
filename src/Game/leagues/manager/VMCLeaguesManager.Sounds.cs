using KRT.Audio;
using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

public partial class VMCLeaguesManager
{
    public static VMCLeaguesAudioHooks? GetAudioHooks()
    {
        var hooks = KRTCoreAudioHooks.instance?.GetSubHooks<VMCLeaguesAudioHooks>();
        if (hooks is null)
            KRTLogger.LogError("Leagues | audio hooks are not defined.");
        return hooks;
    }

    public void PlayAudio(VMCLeaguesAudioType argType)
    {
        if (GetAudioHooks()?.GetHook(argType) is { } hook)
            hook.Play();
        else
            KRTLogger.LogError("Leagues | Audio hook undefined.");
    }

    /// <summary>One of several sounds that follow each other.</summary>
    /// <param name="argType">Which row.</param>
    /// <param name="argIndex">The step, from 0.</param>
    /// <param name="argRepeatLast">Whether the last sound goes on when there are more steps than sounds.</param>
    public void PlayAudioIndex(VMCLeaguesAudioType argType, int argIndex, bool argRepeatLast)
    {
        if (GetAudioHooks()?.GetHookArray(argType) is not { } hooks)
        {
            KRTLogger.LogError("Leagues | Audio hook array undefined.");
            return;
        }
        if (argRepeatLast)
            argIndex = Math.Min(argIndex, hooks.Length - 1);
        hooks.GetIndexOrDefault(argIndex)?.Play();
    }
}
