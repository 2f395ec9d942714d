using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// What follows a race.
public partial class WendrelMultiplayerMatchReplayer
{
    protected override void HandleMatchEnd()
    {
        KRTMultiplayerPlayerState result = GetPlayerState();
        int moves = GetGhostMatchFromPlayer()?.opponentMiniMoves.Count ?? 0;
        base.HandleMatchEnd();
        logic.stats?.UpdateMultiplayerMatchEndedStats(result, moves, (int)matchTime);
        // Only now is the race booked whole.
        game?.SavePreferences(ignoreMinTimeBetweenSavesRule: false, ignoreInitializedRule: false, saveCloudData: true);
    }

    protected override void OnMultiplayerMatchEnded()
    {
        base.OnMultiplayerMatchEnded();
        WendrelAudioHooks? hooks = WendrelAudioManager.gameInstance?.audioHooks;
        (GetPlayerState() == KRTMultiplayerPlayerState.PlayerLosing ? hooks?.multiplayerLoseGameSound : hooks?.multiplayerVictorySound)?.Play();
        ui?.ShowMultiplayerBar(false);
        logic.UpdateSpecialEventToolbar();
        ShowHeaderValues(false);
    }

    protected override List<KRTIWinningSequence> GetEndGameSequences(KRTGameWonResult result)
    {
        List<KRTIWinningSequence> steps = [];
        if (gameLogic is { winningAnimations: { } shows, playfieldBase: { deck: { } cards } playfield } && game?.gameSettings.skipWinningCardAnimations != true)
        {
            IReadOnlyList<KRTCardStack>? foundations = playfield.GetWinningAnimationFoundationCardStacks();
            KRTWinningAnimationBase show = shows.CreateRandomAnimation(
                foundations, cards, playfield.GetWinningRect(), playfield.GetCameraRect(), playfield.GetCurrentCardRect());
            show.Initialize(foundations, cards, playfield.GetWinningRect(), playfield.GetCameraRect(), playfield.GetCurrentCardRect());
            steps.Add(show);
        }
        steps.AddRange(gameLogic.GetProgressionWinningSequences(result.expResult, victorySequenceInstance));
        KRTGameLogic.AddGoalWinningSequences(steps);
        return steps;
    }

    protected override void ShowResultsScreen()
    {
        multiplayerBar?.StopParticles();
        if (ui is not { } screens)
            return;
        KRTMultiplayerPlayerState state = GetPlayerState();
        bool hasLost = state == KRTMultiplayerPlayerState.PlayerLosing;
        KRTResultsController results = screens.ShowResultsUI(false, () => gameLogic.playfieldBase?.SetCardVisibility(false));
        results.SetTrayOpenAnimTypeSelector(GameLogic.SelectResultsCrossPromoTrayOpenAnimType);
        results.SetHeaderText(KRTLocalization.Get(LocKey.KRT.RESULTS));
        results.SetupButtonOne(KRTLocalization.Get(LocKey.KRT.MENU), OnRematchQuit);
        results.SetupButtonTwo(KRTLocalization.Get(LocKey.KRT.PLAY_AGAIN), OnRematchRequested);
        results.SetResultIcon(hasLost ? KRTResultIcons.MultiplayerGameLost : KRTResultIcons.Stars);
        results.SetInfoText(state switch
        {
            KRTMultiplayerPlayerState.PlayerWinning => KRTLocalization.Get(LocKey.KRT.YOU_WON),
            KRTMultiplayerPlayerState.PlayerTied => KRTLocalization.Get(LocKey.Game.TIED),
            _ => KRTLocalization.Get(LocKey.Game.BETTER_LUCK_NEXT_TIME),
        });
        string time = KRTUtil.GetUserFriendlyTimeString((int)matchTime);
        results.InsertTableEntries(new KRTResultsData(KRTLocalization.Get(LocKey.KRT.YOU), KRTLocalization.Get(LocKey.KRT.OPPONENT),
        [
            new(KRTLocalization.Get(LocKey.KRT.SCORE), playerScore.ToDelimitedString(), opponentScore.ToDelimitedString(), false, -1),
            new(KRTLocalization.Get(LocKey.KRT.TIME), hasLost ? EMPTY_RESULT_STRING : time, hasLost ? time : EMPTY_RESULT_STRING, false, -1),
            new(KRTLocalization.Get(LocKey.KRT.MOVES), logic.logicState.movesMade.ToDelimitedString(), currentOpponentMoveIndex.ToDelimitedString(), false, -1),
        ]));
    }

    protected override void OnRematchRequested()
    {
        ShowHeaderValues(true);
        base.OnRematchRequested();
    }

    public override void Stop()
    {
        base.Stop();
        if (ui is not { } screens)
            return;
        screens.RemoveMultiplayerBar();
        screens.SetToolbarShowing(true);
        screens.SetUIButtonInteraction(true);
        ShowHeaderValues(true);
        logic.UpdateSpecialEventToolbar();
    }

    private static void ShowHeaderValues(bool asChosen)
    {
        if (ui?.inGameHeader is not { } header || game?.gameSettings is not { } settings)
            return;
        header.SetScoreVisibility(asChosen && settings.showScoreText);
        header.SetTimeVisibility(asChosen && settings.showTimeMovesText);
        header.SetMovesVisibility(asChosen && settings.showTimeMovesText);
    }
}
