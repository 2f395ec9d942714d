/*
 * Finishes a match: records the stats, supplies the winning animation and fills the results
 * screen. HandleMatchEnd lets the base class settle the result and call OnMultiplayerMatchEnded,
 * which puts away the match UI, and then records the stats. Unless the player has lost, the base
 * class takes the animation from GetPlayerWonAnimation; it calls ShowResultsScreen when the end
 * sequences complete. CacheWinAnimation can build the animation ahead of time, and the copy is
 * used only while the table is unchanged.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The end of a match: stats, winning animation and results.
public partial class WendrelMultiplayerMatchReplayer
{
    private KRTWinningAnimationBase? cachedWinAnimation;

    // A cached animation is valid only for the deck and the window size that it was built for.
    private (KRTDeck? Deck, Rect Camera) cachedWinAnimationTable;

    protected override void HandleMatchEnd()
    {
        KRTMultiplayerPlayerState result = GetPlayerState();
        // Result and move count are read before the base call, which raises the match-ended
        // callback and may start the end sequences at once. The count is 0 when the player's game
        // yields no ghost match.
        int moves = GetGhostMatchFromPlayer()?.opponentMiniMoves.Count ?? 0;
        base.HandleMatchEnd();
        // The cast drops the fraction, so 83.7 seconds are recorded as 83.
        logic.stats.UpdateMultiplayerMatchEndedStats(result, moves, (int)matchTime);
        // Save only now, when the match is fully recorded.
        game.SaveSoon();
    }

    protected override void OnMultiplayerMatchEnded()
    {
        base.OnMultiplayerMatchEnded();
        WendrelAudioHooks? hooks = WendrelAudioManager.gameInstance.audioHooks;
        // A tie is not a loss here, so it plays the victory sound.
        bool hasLost = GetPlayerState() == KRTMultiplayerPlayerState.PlayerLosing;
        KRTAudioHook? sound = hasLost ? hooks?.multiplayerLoseGameSound : hooks?.multiplayerVictorySound;
        sound?.Play();
        ui.ShowMultiplayerBar(false);
        logic.UpdateSpecialEventToolbar();
        ShowHeaderValues(false);
    }

    protected override KRTWinningAnimationBase? GetPlayerWonAnimation(KRTPlayfield playfield)
    {
        bool stillFits = cachedWinAnimationTable == (playfield.deck, playfield.GetCameraRect());
        KRTWinningAnimationBase? prepared = stillFits ? cachedWinAnimation : null;
        // Emptied whether or not the animation still fits, so a prepared animation is handed out
        // at most once and the next match cannot receive a used one.
        cachedWinAnimation = null;
        return prepared ?? CreateWinAnimation(playfield);
    }

    protected override void ShowResultsScreen()
    {
        multiplayerBar?.StopParticles();
        KRTMultiplayerPlayerState state = GetPlayerState();
        bool hasLost = state == KRTMultiplayerPlayerState.PlayerLosing;
        KRTResultsController results = ui.ShowResultsUI(
            argPerformNewRecordAnimations: false, () => gameLogic.playfieldBase?.SetCardVisibility(false));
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
        // One side gets a time: the player after a win or a tie, the opponent after a loss. The
        // opponent's move count is the replay index, so recorded moves that were not reached are
        // left out.
        results.InsertTableEntries(new KRTResultsData(KRTLocalization.Get(LocKey.KRT.YOU), KRTLocalization.Get(LocKey.KRT.OPPONENT),
        [
            new(KRTLocalization.Get(LocKey.KRT.SCORE), playerScore.ToDelimitedString(), opponentScore.ToDelimitedString(),
                newPersonalRecord: false, -1),
            new(KRTLocalization.Get(LocKey.KRT.TIME), hasLost ? EMPTY_RESULT_STRING : time, hasLost ? time : EMPTY_RESULT_STRING,
                newPersonalRecord: false, -1),
            new(KRTLocalization.Get(LocKey.KRT.MOVES), logic.logicState.movesMade.ToDelimitedString(),
                currentOpponentMoveIndex.ToDelimitedString(), newPersonalRecord: false, -1),
        ]));
    }

    protected override void OnRematchRequested()
    {
        // The header values were hidden when the match ended, and must return before the next
        // match is dealt or requested.
        ShowHeaderValues(true);
        base.OnRematchRequested();
    }

    public override void Stop()
    {
        base.Stop();
        ui.RemoveMultiplayerBar();
        ui.SetToolbarShowing(true);
        ui.SetUIButtonInteraction(true);
        ShowHeaderValues(true);
        logic.UpdateSpecialEventToolbar();
    }

    private void CacheWinAnimation()
    {
        // Cleared first, so that an early return leaves no animation from an earlier table.
        cachedWinAnimation = null;
        if (!gameLogic.cacheWinningAnimation || gameLogic.playfieldBase is not { } playfield)
            return;
        cachedWinAnimation = CreateWinAnimation(playfield);
        cachedWinAnimationTable = (playfield.deck, playfield.GetCameraRect());
    }

    /// <summary>
    /// On null the base class leaves out the winning animation, and the steps after it still run.
    /// </summary>
    private static KRTWinningAnimationBase? CreateWinAnimation(KRTPlayfield playfield)
    {
        if (WendrelMultiplayerManager.gameInstance.playerWonAnimation is not { } animation || playfield.deck is not { } cards)
            return null;
        return animation.GetWinningAnimation(
            cards, playfield.GetWinningRect(), playfield.GetCameraRect(),
            playfield.GetCurrentCardRect());
    }

    /// <summary>
    /// Passing true only permits the values: with showScoreText off, the score stays hidden.
    /// Passing false hides all three whatever the settings.
    /// </summary>
    private static void ShowHeaderValues(bool visible)
    {
        if (ui.inGameHeader is not { } header || game.gameSettings is not { } settings)
            return;
        header.SetScoreVisibility(visible && settings.showScoreText);
        header.SetTimeVisibility(visible && settings.showTimeMovesText);
        header.SetMovesVisibility(visible && settings.showTimeMovesText);
    }
}
