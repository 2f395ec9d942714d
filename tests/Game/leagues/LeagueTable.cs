/*
 * Answers the questions the leagues put to a card game, without any cards. Tests set the flags for
 * the state they need and read from Calls what the leagues have asked for. Finish and Players are
 * static and need no table, only the leagues manager, so the tests of the rules use them without a
 * LeagueGame.
 */
using KRT.Common;
using VMC;
using VMC.Leagues;

namespace Wendrel.Tests;

/// <summary>A card table with bots, as far as the leagues ask for one.</summary>
internal sealed class LeagueTable : VMCIGameLogic, VMCILeaguesGameLogic, VMCILeaguesSuspendGameLogic, VMCIAvatarManager
{
    /// <summary>
    /// Seat 0 is the human, so the first score given to Finish is the human's.
    /// </summary>
    private sealed record Player(int Seat, int Score) : VMCIPlayer
    {
        public int GetTotalScore() => Score;

        public bool IsHumanPlayer() => Seat == 0;

        public int GetPlayerIndex() => Seat;
    }

    /// <summary>What was asked of it.</summary>
    public List<string> Calls { get; } = [];

    public bool HasDeal { get; set; }

    public bool IsLeague { get; set; }

    public bool IsTutorial { get; set; }

    public bool IsCompleted { get; set; }

    /// <summary>Ends a game of the leagues. The scores stand in the order of the seats.</summary>
    public static void Finish(params int[] scores)
    {
        // The points are shared out before the game is reported as completed.
        VMCLeaguesManager.instance.UpdateLeaguesPointsForGameResult(Players(scores));
        VMCLeaguesManager.instance.OnLeaguesGameCompleted();
    }

    public static VMCIPlayer[] Players(params int[] scores) => [.. scores.Select(static (score, seat) => new Player(seat, score))];

    /// <summary>
    /// Makes a new deal on each call, so two results are not the same object.
    /// </summary>
    public KRTDealBase? GetCurrentDealBase() => HasDeal ? new WendrelDeal() : null;

    public bool IsTutorialDeal() => IsTutorial;

    public bool IsGameInProgress() => HasDeal && !IsCompleted;

    public bool IsRoundResultsShowing() => false;

    public bool IsUndoAvailableForCurrentState() => true;

    public bool IsGameCompleted() => IsCompleted;

    public VMCIBotDefinition? GetPlayerBotDefinition() => null;

    public bool IsLeaguesDeal() => IsLeague;

    public void DealNewLeaguesGame()
    {
        // Unlike the other requests, which are only recorded, this one also changes the state:
        // afterwards a league game is in progress.
        Calls.Add("deal");
        (HasDeal, IsLeague, IsCompleted) = (true, true, false);
    }

    public void DealNewLeaguesRound() => Calls.Add("round");

    public void ResumeSuspendedLeaguesGame() => Calls.Add("resume");

    public void CleanGameLogicBeforeResumingSuspendedLeaguesGame() => Calls.Add("clean");

    public void ShowAvatarSelectorView() => Calls.Add("avatar");

    /// <summary>
    /// The leagues take this name for the human participant, and a test looks for it there.
    /// </summary>
    public string GetUsersCurrentName() => "Anna";

    public int GetUsersCurrAvatarId() => 0;

    public Sprite?[] GetAllPlayerAvatars() => [null];

    public Sprite? GetAvatarForUniqueBotId(int argBotId) => null;

    public void UpdateAllAvatars() { }
}
