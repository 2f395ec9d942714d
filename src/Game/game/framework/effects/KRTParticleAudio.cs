/*
 * Polls the emitter's particle count each frame and compares it with the count stored last time.
 * Only the net change matters: five births in one frame start one sound, and a birth and a death
 * in the same frame cancel out silently.
 */
using KRT.Audio;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>Plays a randomly picked sound whenever an emitter's particle count rises or falls.</summary>
public sealed class KRTParticleAudio : Component
{
    private int lastUpdateParticleCount;

    /// <summary>Defaults to the emitter on the same object.</summary>
    public Emitter? targetParticleSystem { get; set; }

    public KRTAudioHook[]? onBirthSoundsHooks { get; set; }

    public KRTAudioHook[]? onDeathSoundsHooks { get; set; }

    protected override void OnStart() => targetParticleSystem ??= Object.Get<Emitter>();

    protected override void OnFrame(float delta)
    {
        // Both arrays must be set or neither direction sounds, while an empty array silences just
        // its own direction.
        if (targetParticleSystem is not { } particles || onBirthSoundsHooks is null || onDeathSoundsHooks is null)
            return;
        int count = particles.Count;
        if (count > lastUpdateParticleCount && onBirthSoundsHooks.Length > 0)
            PlayBirthSound();
        else if (count < lastUpdateParticleCount && onDeathSoundsHooks.Length > 0)
            PlayDeathSound();
        lastUpdateParticleCount = count;
    }

    private void PlayBirthSound() => onBirthSoundsHooks!.SelectRandom().PlayNullCheck();

    private void PlayDeathSound() => onDeathSoundsHooks!.SelectRandom().PlayNullCheck();
}
