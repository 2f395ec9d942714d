using KRT.Audio;

namespace VMC.Leagues;

/// <summary>The sounds of the leagues. Those in a row follow each other, one a step.</summary>
public sealed class VMCLeaguesAudioHooks(Func<string, KRTAudioHook> load, Func<string, int, KRTAudioHook[]> loadRow)
{
    public KRTAudioHook? nextButtonPressed = load("leaguesNextButton");
    public KRTAudioHook? hubWindowAppear = load("leaguesHubAppear");
    public KRTAudioHook[]? gainPointsSounds = loadRow("leaguesGainPoints", 10);
    public KRTAudioHook[]? losePointsSounds = loadRow("leaguesLosePoints", 6);
    public KRTAudioHook[]? playerPassSounds = loadRow("leaguesPlayerPass", 8);
    public KRTAudioHook? opponentsReadySound = load("leaguesOpponentsReady");
    public KRTAudioHook? resultsScreenPointsSound = load("leaguesResultsPoints");
    public KRTAudioHook? newTierPopupSound = load("leaguesNewTier");
    public KRTAudioHook? newTierClosePopupSound = load("leaguesNewTierClose");
    public KRTAudioHook[]? vsAnimPlayersSounds = loadRow("leaguesVsPlayers", 4);
    public KRTAudioHook? vsAnimPlayersShrink = load("leaguesVsShrink");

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

    public KRTAudioHook[]? GetHookArray(VMCLeaguesAudioType argType) => argType switch
    {
        VMCLeaguesAudioType.GainPointsSounds => gainPointsSounds,
        VMCLeaguesAudioType.LosePointsSounds => losePointsSounds,
        VMCLeaguesAudioType.PlayerPassSounds => playerPassSounds,
        VMCLeaguesAudioType.VsAnimPlayersSounds => vsAnimPlayersSounds,
        _ => null,
    };
}
