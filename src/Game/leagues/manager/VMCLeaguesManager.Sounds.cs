using KRT.Audio;
using KRT.Common;
using KRT.Extensions;

namespace VMC.Leagues;

public partial class VMCLeaguesManager
{
    public static VMCLeaguesAudioHooks? GetAudioHooks()
    {
        var hooks = KRTCoreAudioHooks.instance.GetSubHooks<VMCLeaguesAudioHooks>();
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

    /// <summary>Plays one sound of a sequence.</summary>
    /// <param name="argType">The sequence of sounds.</param>
    /// <param name="argIndex">The index in the sequence, from 0.</param>
    /// <param name="argRepeatLast">Whether an index past the end repeats the last sound.</param>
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
