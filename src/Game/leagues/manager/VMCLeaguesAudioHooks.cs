/*
 * Loads the leagues' sounds when the object is constructed and hands them out by audio type. The
 * field initialisers call the two delegates with each field's own name as the key; after that the
 * lookup methods only read the fields. Single hooks and rows of hooks are split between GetHook
 * and GetHookArray, so a caller must pick the method that fits the type.
 */
using KRT.Audio;

namespace VMC.Leagues;

/// <summary>The audio hooks of the leagues. The hooks of an array play in sequence, one per step.</summary>
public sealed class VMCLeaguesAudioHooks(Func<string, KRTAudioHook> load, Func<string, int, KRTAudioHook[]> loadRow)
{
    /// <summary>
    /// The nameof key makes the field name part of the lookup, so renaming a field also changes
    /// what the delegate is asked for.
    /// </summary>
    public KRTAudioHook? nextButtonPressed = load(nameof(nextButtonPressed));
    public KRTAudioHook? hubWindowAppear = load(nameof(hubWindowAppear));
    public KRTAudioHook[]? gainPointsSounds = loadRow(nameof(gainPointsSounds), 10);
    public KRTAudioHook[]? losePointsSounds = loadRow(nameof(losePointsSounds), 6);
    public KRTAudioHook[]? playerPassSounds = loadRow(nameof(playerPassSounds), 8);
    public KRTAudioHook? opponentsReadySound = load(nameof(opponentsReadySound));
    public KRTAudioHook? resultsScreenPointsSound = load(nameof(resultsScreenPointsSound));
    public KRTAudioHook? newTierPopupSound = load(nameof(newTierPopupSound));
    public KRTAudioHook? newTierClosePopupSound = load(nameof(newTierClosePopupSound));
    public KRTAudioHook[]? vsAnimPlayersSounds = loadRow(nameof(vsAnimPlayersSounds), 4);
    public KRTAudioHook? vsAnimPlayersShrink = load(nameof(vsAnimPlayersShrink));

    /// <summary>
    /// Gives null for None and for the types that stand for a row, such as GainPointsSounds.
    /// </summary>
    public KRTAudioHook? GetHook(VMCLeaguesAudioType argType) => argType switch
    {
        VMCLeaguesAudioType.NextButtonPressed => nextButtonPressed,
        VMCLeaguesAudioType.HubWindowAppear => hubWindowAppear,
        VMCLeaguesAudioType.OpponentsReadySound => opponentsReadySound,
        VMCLeaguesAudioType.ResultsScreenPointsSound => resultsScreenPointsSound,
        VMCLeaguesAudioType.NewTierPopupSound => newTierPopupSound,
        VMCLeaguesAudioType.NewTierClosePopupSound => newTierClosePopupSound,
        VMCLeaguesAudioType.VsAnimPlayersShrink => vsAnimPlayersShrink,
        _ => null,
    };

    /// <summary>
    /// Mirrors GetHook: a single-sound type such as NextButtonPressed gives null here.
    /// </summary>
    public KRTAudioHook[]? GetHookArray(VMCLeaguesAudioType argType) => argType switch
    {
        VMCLeaguesAudioType.GainPointsSounds => gainPointsSounds,
        VMCLeaguesAudioType.LosePointsSounds => losePointsSounds,
        VMCLeaguesAudioType.PlayerPassSounds => playerPassSounds,
        VMCLeaguesAudioType.VsAnimPlayersSounds => vsAnimPlayersSounds,
        _ => null,
    };
}
