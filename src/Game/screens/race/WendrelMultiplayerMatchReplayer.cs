/*
 * Scores a multiplayer match in which the player races recorded opponent moves. DoDealNextMatch
 * resets the state and the header, the base class runs the countdown, and OnCountDownComplete
 * deals the cards. From then on HandlePlayerMove and HandleOpponentMove turn moves into points
 * through GetPointsForMove, refresh the bar and call CheckIfMatchEnded. The two scores and the
 * auto-complete flag belong to one match, so they must be cleared before the next one starts.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

/// <summary>A multiplayer match of Klondike: five minutes, and a hundred points for each card on a foundation.</summary>
public partial class WendrelMultiplayerMatchReplayer : KRTMultiplayerBarGhostMatchReplayer
{
    public const int MAX_CARDS_IN_FOUNDATION = 52, NUM_POINTS_PER_CARDS = 100;
    /// <summary>
    /// 52 cards at 100 points give 5200, which CheckIfMatchEnded treats as a finished game.
    /// </summary>
    public const int MAX_WEN_MULTIPLAYER_SCORE = MAX_CARDS_IN_FOUNDATION * NUM_POINTS_PER_CARDS;
    public const float WENDREL_MATCH_DURATION = 300, WENDREL_DEBUG_MATCH_DURATION = 10;

    private const int MAJOR_LOSS = 1000;
    private const float AUTO_COMPLETE_WAIT = 0.15f;

    private static readonly Color LEAD_COLOR = Color.Parse("#24A7D7"), SLIGHT_LOSS_COLOR = Color.Parse("#FF6600"),
        MAJOR_LOSS_COLOR = Color.Parse("#FF6600");

    private int playerScore, opponentScore;
    /// <summary>
    /// Set by the opponent's AutoComplete move and cleared in DoDealNextMatch; while it is set,
    /// GetWaitTimeForMove shortens the opponent's waits.
    /// </summary>
    private bool opponentAutoCompleting;

    private static WendrelUIManager ui => WendrelUIManager.gameInstance;

    private static GameManager game => GameManager.AsGM;

    private GameLogic logic => (GameLogic)gameLogic;

    /// <summary>
    /// Null when the logic holds another type of options or none; both avatar methods then return
    /// null.
    /// </summary>
    private WendrelCustomizationOptions? Designs => logic.playCustomizationOptions as WendrelCustomizationOptions;

    public override int GetPlayersScore() => playerScore;

    public override int GetOpponentsScore() => opponentScore;

    public override float GetMultiplayerMatchDuration() =>
        game.debugShortMultiplayerGames ? WENDREL_DEBUG_MATCH_DURATION : WENDREL_MATCH_DURATION;

    protected override int GetMaxScore() => MAX_WEN_MULTIPLAYER_SCORE;

    /// <summary>
    /// A tie counts as leading, so both sides have the lead color at 0 to 0.
    /// </summary>
    protected override Color GetBarColorForScore(int score, int otherScore) =>
        score >= otherScore ? LEAD_COLOR : otherScore - score > MAJOR_LOSS ? MAJOR_LOSS_COLOR : SLIGHT_LOSS_COLOR;

    protected override KRTMultiplayerBarController? CreateMultiplayerBar() => ui.CreateMultiplayerBar();

    protected override KRTCountdownView? CreateCountdownView() => ui.CreateCountdownView();

    protected override KRTAvatarDefinition? GetAvatarForPlayer() =>
        Designs?.GetAvatarForIDorDefault(game.avatarID);

    /// <summary>
    /// The remainder keeps the ID below the number of definitions and gives the same match the same
    /// avatar while that number is unchanged: match 17 with 5 avatars asks for ID 2. The count must
    /// be above zero, as the remainder would otherwise divide by zero.
    /// </summary>
    protected override KRTAvatarDefinition? GetAvatarForOpponent(KRTMultiplayerGhostMatch match) =>
        Designs is { avatarDefinitions.Count: var count and > 0 } options ? options.GetAvatarForIDorDefault(match.matchId % count) : null;

    protected override void DoDealNextMatch()
    {
        // Without this reset, an opponent who auto-completed the last match would play the next
        // one at 0.15 seconds a move from the start.
        opponentAutoCompleting = false;
        playerScore = opponentScore = 0;
        ui.ShowMultiplayerBar(true);
        ui.UpdateSpecialEventToolbarVisibility(false);
        ui.SetToolBarButtonInteraction(KRTToolbarButtons.MoreGames, allow: false);
        ui.SetToolBarButtonInteraction(KRTToolbarButtons.Help, allow: false);
        ui.inGameHeader?.SetTimeText(KRTLocalization.ToTimeString((int)GetMultiplayerMatchDuration()));
        ui.inGameHeader?.SetScoreText("0");
        ui.inGameHeader?.SetMovesText("0");
        CacheWinAnimation();
        base.DoDealNextMatch();
    }

    protected override void OnCountDownComplete()
    {
        base.OnCountDownComplete();
        // The cards are dealt only now, so the player can't study them during the countdown.
        // Without a ghost match nothing is dealt.
        if (ghostMatch is { } match)
            logic.DealGame(WendrelDeal.CreateMultiplayerDeal(match), isReplay: false);
    }

    protected override float GetWaitTimeForMove(KRTMultiplayerGhostMatch match, int index) =>
        opponentAutoCompleting ? AUTO_COMPLETE_WAIT : base.GetWaitTimeForMove(match, index);

    public override void HandlePlayerMove(KRTMoveData move)
    {
        // Moves made outside a running match must not change the score.
        if (!IsMatchRunning)
            return;
        int points = GetPointsForMove(move);
        playerScore += points;
        UpdateMultiplayerBarScores();
        // Points are negative when cards leave a foundation, so the particles are kept for gains.
        if (points > 0)
            multiplayerBar?.FireParticles(argLeft: true, argRight: false);
        CheckIfMatchEnded();
    }

    protected override void HandleOpponentMove(KRTMoveData move)
    {
        // This move only marks the start of auto-complete: it scores nothing itself, and the moves
        // after it score as usual but follow faster.
        if (move.type == (int)GameLogic.MoveType.AutoComplete)
        {
            opponentAutoCompleting = true;
            return;
        }
        int points = GetPointsForMove(move);
        opponentScore += points;
        UpdateMultiplayerBarScores();
        // The forfeit message box holds back the particles only; the score and the bar have
        // already been updated.
        if (points > 0 && multiplayerBar is { isForfeitMessageBoxShowing: false } bar)
            bar.FireParticles(argLeft: false, argRight: true);
        CheckIfMatchEnded();
    }

    protected override void OnLeadChanged(KRTMultiplayerPlayerState state)
    {
        base.OnLeadChanged(state);
        WendrelAudioHooks? hooks = WendrelAudioManager.gameInstance.audioHooks;
        bool isLeading = state == KRTMultiplayerPlayerState.PlayerWinning;
        // Any state other than PlayerWinning selects the opponent's sound. Missing hooks or a
        // missing sound leave the change silent.
        KRTAudioHook? sound = isLeading ? hooks?.multiplayerPlayerGainsLead : hooks?.multiplayerOpponentGainsLead;
        sound?.Play();
    }

    /// <summary>
    /// Ends the match when a side reaches the maximum score. That can happen during the deal, but not once the match has ended.
    /// </summary>
    private void CheckIfMatchEnded()
    {
        // HandleOpponentMove has no running check of its own, so this one keeps a late opponent
        // move from ending the match twice.
        if (IsMatchRunning && Math.Max(playerScore, opponentScore) >= MAX_WEN_MULTIPLAYER_SCORE)
            HandleMatchEnd();
    }

    private static int GetPointsForMove(KRTMoveData move)
    {
        // Entering a foundation counts 1 and leaving one counts -1. One card from tableau to
        // foundation gives 100, the way back gives -100, and a move between two foundations gives
        // 0, so moving a card back and forth gains nothing.
        int direction = (IsFoundation(move.toStackIdx) ? 1 : 0) - (IsFoundation(move.fromStackIdx) ? 1 : 0);
        return direction * NUM_POINTS_PER_CARDS * move.numCards;
    }

    /// <summary>
    /// Foundation indices directly follow the tableau indices: with 7 tableau stacks and 4
    /// foundations they are 7 to 10.
    /// </summary>
    private static bool IsFoundation(int stack) =>
        stack is >= GameLogic.NUM_TABLEAUSTACKS and < GameLogic.NUM_TABLEAUSTACKS + GameLogic.NUM_FOUNDATIONSTACKS;
}
