using KRT.Audio;
using KRT.UI.TimedEvents.CommunityEvents;
using VMC.Leagues;

namespace Wendrel;

/// <summary>Klondike's audio hooks. The sounds of moves stay in memory, so that they play without delay.</summary>
public sealed class WendrelAudioHooks : KRTCoreAudioHooks
{
    private KRTCommunityEventAudioHooks? _communityEvents;
    private VMCLeaguesAudioHooks? _leagues;

    /// <summary>Plays during auto-complete.</summary>
    public KRTAudioHook flourishSound = Hook(nameof(flourishSound));

    /// <summary>Plays when a card moves without being dragged.</summary>
    public KRTAudioHook flingCardSound = Hook(nameof(flingCardSound), inReduced: true, keepInMemory: true);

    public KRTAudioHook[] flipStockSounds = Hooks(nameof(flipStockSounds), 2, inReduced: true, keepInMemory: true);

    /// <summary>Rising notes, played in order during a streak of moves.</summary>
    public KRTAudioHook[] scoreSounds = Hooks(nameof(scoreSounds), 10, keepInMemory: true);

    public KRTAudioHook dropCardSound = Hook(nameof(dropCardSound), inReduced: true, keepInMemory: true);
    public KRTAudioHook multiplayerVictorySound = Hook(nameof(multiplayerVictorySound), inReduced: true);
    public KRTAudioHook multiplayerLoseGameSound = Hook(nameof(multiplayerLoseGameSound), inReduced: true);
    public KRTAudioHook multiplayerPlayerGainsLead = Hook(nameof(multiplayerPlayerGainsLead));
    public KRTAudioHook multiplayerOpponentGainsLead = Hook(nameof(multiplayerOpponentGainsLead));

    public override T? GetSubHooks<T>() where T : class =>
        typeof(T) == typeof(KRTCommunityEventAudioHooks)
            ? (_communityEvents ??= new KRTCommunityEventAudioHooks(static name => Hook(name))) as T
        : typeof(T) == typeof(VMCLeaguesAudioHooks)
            ? (_leagues ??= new VMCLeaguesAudioHooks(static name => Hook(name), static (name, count) => Hooks(name, count))) as T
        : base.GetSubHooks<T>();
}
