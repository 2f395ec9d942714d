/*
 * Keys the lookups of VMCLeaguesAudioHooks: row types resolve through GetHookArray, single sounds
 * through GetHook, and None through neither.
 */
namespace VMC.Leagues;

/// <summary>The sounds of the leagues.</summary>
public enum VMCLeaguesAudioType
{
    None = 0,
    NextButtonPressed = 1,
    HubWindowAppear = 2,
    GainPointsSounds = 3,
    LosePointsSounds = 4,
    PlayerPassSounds = 5,
    OpponentsReadySound = 6,
    ResultsScreenPointsSound = 7,
    NewTierPopupSound = 8,
    NewTierClosePopupSound = 9,
    VsAnimPlayersSounds = 10,
    VsAnimPlayersShrink = 11,
}
