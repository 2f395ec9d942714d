/*
 * Creates a leagues manager with empty storage and plays pretended games by handing it finished
 * scores. The screenshots follow a player from the first visit through a few games to a promotion,
 * then jump to a restored rank. Points build up from one call to the next, so the order is part of
 * the result.
 */
using KRT.Common;
using VMC;
using VMC.Leagues;

namespace Wendrel.Tools.Screens;

// Screenshots of the leagues, which are dormant.
internal sealed partial class Live
{
    /// <summary>
    /// A player at a pretended table; number 0 is the human.
    /// </summary>
    private sealed record Seat(int Number, int Score) : VMCIPlayer
    {
        public int GetTotalScore() => Score;

        public bool IsHumanPlayer() => Number == 0;

        public int GetPlayerIndex() => Number;
    }

    private void KeepLeagues()
    {
        VMCLeaguesManager leagues = new SceneObject("Leagues")
            .Add<VMCLeaguesManager>(static m => m.leaguesConfiguration = WendrelLeagues.Load());
        leagues.LoadMyData(new KRTDictionaryStorage());
        leagues.humanPlayerParticipantData!.participantDefinition!.avatar = Content.Load<Sprite>("art/pictures/avatar-fox");
        leagues.DoFirstUpdate();
        Keep("league-help", () => leagues.uiManager.ShowLeaguesHubUI(), 1.5);
        Keep("league", () => leagues.uiManager.ShowLeaguesHubUI());
        Keep("league-invitation", () => leagues.uiManager.ShowLeagueModePopup(null));
        for (int i = 0; i < 2; i++)
            PlayLeagueGame();
        Keep("league-after-game", Finish, 4.6);
        Keep("league-next-game", Finish, 8);
        // Plays one league game per frame until the points suffice for a promotion. The human
        // scores 9 against 7, 5 and 3 in each of them.
        WaitFor("a promotion", () => leagues.humanPlayerParticipantData!.ShouldPromote(), PlayLeagueGame);
        Keep("league-promotion", leagues.OnEndGameFlowFinishedForLeaguesDeal, 9);
        leagues.AttemptLeaguesRestoreFromUrl("6", KRTUtil.CalcMD5("6" + VMCLeaguesManager.LEAGUES_RESTORE_MD5_SALT));
        Keep("league-highest", () => leagues.uiManager.ShowLeaguesHubUI());

        void PlayLeagueGame()
        {
            leagues.UpdateLeaguesPointsForGameResult([new Seat(0, 9), new Seat(1, 7), new Seat(2, 5), new Seat(3, 3)]);
            leagues.OnLeaguesGameCompleted();
        }

        void Finish()
        {
            PlayLeagueGame();
            leagues.OnEndGameFlowFinishedForLeaguesDeal();
        }
    }
}
