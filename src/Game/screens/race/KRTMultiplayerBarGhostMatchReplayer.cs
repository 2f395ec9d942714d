/*
 * Connects a ghost match to the multiplayer bar and the countdown. A subclass supplies the scores,
 * avatars, colours and both views, and the match also works if it supplies no view.
 * InitializeReplayer prepares the bar and asks for the first deal; each deal hides the cards,
 * updates the scores and starts the countdown. When that ends, OnCountDownComplete removes it and
 * sets the state to WaitingForMatchDeal. Score updates compare the new state with
 * playerStateLastMove to notice a change of lead.
 */
using KRT.Localization;
using KRT.UI;
using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>A ghost match replayer that adds the multiplayer bar and the countdown before each match.</summary>
public abstract class KRTMultiplayerBarGhostMatchReplayer : KRTMultiplayerGhostMatchReplayer
{
    private const int COUNTDOWN_SECONDS = 3;

    private KRTCountdownView? countDownView;

    protected KRTMultiplayerBarController? multiplayerBar { get; private set; }

    /// <summary>The player's state after the last score change.</summary>
    protected KRTMultiplayerPlayerState playerStateLastMove { get; set; } = KRTMultiplayerPlayerState.PlayerTied;

    public override void InitializeReplayer(
        KRTGameLogic argGameLogic, KRTMultiplayerGhostMatches argMatches, OnMPMatchEnded argOnMatchEnded, OnMPEnded argOnEnded)
    {
        base.InitializeReplayer(argGameLogic, argMatches, argOnMatchEnded, argOnEnded);
        // A bar that is still live is reused, so initializing again does not add a second one.
        multiplayerBar = multiplayerBar.Live() ?? CreateMultiplayerBar();
        if (argMatches.PeekMatch() is { } match)
            InitializeMultiplayerBar(match);
        // The deal comes last, because it updates the scores on the bar prepared above.
        DealNextMatch();
    }

    public override void Stop()
    {
        base.Stop();
        // This also drops the countdown's callback, which would otherwise change the match state
        // after the stop.
        RemoveCountdown();
    }

    protected override void DoDealNextMatch()
    {
        base.DoDealNextMatch();
        gameLogic.playfieldBase?.SetCardVisibility(false);
        UpdateMultiplayerBarScores();
        // Set after the score update, which stores a state of its own, so that the first lead of
        // the new match counts as a change.
        playerStateLastMove = KRTMultiplayerPlayerState.PlayerTied;
        countDownView = countDownView.Live() ?? CreateCountdownView();
        if (countDownView is { } countDown)
            countDown.StartCountdown(COUNTDOWN_SECONDS, OnCountDownComplete);
        else
            OnCountDownComplete();
    }

    public override KRTMultiplayerPlayerState GetPlayerState() => GetPlayersScore().CompareTo(GetOpponentsScore()) switch
    {
        > 0 => KRTMultiplayerPlayerState.PlayerWinning,
        < 0 => KRTMultiplayerPlayerState.PlayerLosing,
        _ => KRTMultiplayerPlayerState.PlayerTied,
    };

    protected virtual void OnCountDownComplete()
    {
        // The order matters: dismissing a view updates the game, and the match would mistake the old game's table for its own completed
        // deal.
        RemoveCountdown();
        currentMatchState = MultiplayerMatchState.WaitingForMatchDeal;
    }

    public abstract int GetPlayersScore();

    public abstract int GetOpponentsScore();

    protected abstract KRTMultiplayerBarController? CreateMultiplayerBar();

    protected virtual void InitializeMultiplayerBar(KRTMultiplayerGhostMatch match)
    {
        if (multiplayerBar is not { } bar)
            return;
        bar.UpdatePlayerNames(
            NameOf(KRTGameManagerBase.instance.nicknameManager?.nickname, LocKey.KRT.YOU),
            NameOf(match.opponentDisplayName, LocKey.KRT.ANONYMOUS));
        // Starts both players at 0 with empty bars, so that nothing remains from an earlier match.
        bar.UpdatePlayerScores(0, 0, 0, GetBarColorForScore(0, 0), 0, GetBarColorForScore(0, 0));
        bar.UpdatePlayerAvatars(GetAvatarForPlayer(), GetAvatarForOpponent(match));
    }

    protected abstract KRTAvatarDefinition? GetAvatarForPlayer();

    protected abstract KRTAvatarDefinition? GetAvatarForOpponent(KRTMultiplayerGhostMatch match);

    protected virtual void UpdateMultiplayerBarScores()
    {
        int player = GetPlayersScore(), opponent = GetOpponentsScore();
        // The casts keep the fraction: 30 of 120 fills 0.25, where integer division would give 0.
        // The opponent's colour takes the scores in reverse order, its own first.
        multiplayerBar?.UpdatePlayerScores(
            player, opponent, (float)player / GetMaxScore(), GetBarColorForScore(player, opponent), (float)opponent / GetMaxScore(),
            GetBarColorForScore(opponent, player));
        KRTMultiplayerPlayerState state = GetPlayerState();
        // Falling back to a tie is not a change of lead, but it is stored. Going from winning to
        // tied and back to winning therefore fires once more.
        if (state != playerStateLastMove && state != KRTMultiplayerPlayerState.PlayerTied)
            OnLeadChanged(state);
        playerStateLastMove = state;
    }

    protected virtual void OnLeadChanged(KRTMultiplayerPlayerState state) => multiplayerBar?.FireCenterParticles();

    protected abstract int GetMaxScore();

    protected abstract Color GetBarColorForScore(int score, int otherScore);

    protected abstract KRTCountdownView? CreateCountdownView();

    private void RemoveCountdown()
    {
        if (countDownView is not { } view)
            return;
        // Cleared before dismissing, which updates the game: a nested call then finds no view and
        // returns.
        countDownView = null;
        view.CancelCountdown();
        KRTUIManager.instance.DismissView(view);
    }

    private static string NameOf(string? name, LocKey.KRT fallback)
    {
        // A missing name is treated as empty. A name that is not valid after sanitizing gives way
        // to the localized fallback.
        string clean = KRTWinDealLeaderboardEntry.GetSanitizedNicknameString(name ?? "");
        return KRTNickname.IsValidNickname(clean) ? clean : KRTLocalization.Get(fallback);
    }
}
