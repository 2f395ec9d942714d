using KRT.Common;
using KRT.UI;

namespace Wendrel.Tools.Screens;

// Screenshots of the daily challenges: the calendar with some months of history, and what follows a win.
internal sealed partial class Live
{
    private static KRTDailyChallengesManager Daily => KRTDailyChallengesManager.instance;

    private void KeepDailyChallenges()
    {
        DateTime today = KRTDateTime.Today;
        Daily.hasViewedDailyChallengeMenu = true;
        for (DateTime day = today.AddMonths(-14); day < today; day = day.AddDays(1))
        {
            // Some months are full, in others a few days are missing or late.
            int month = day.Month, lucky = (day.Day * 7 + month * 3) % 11;
            if (month % 4 == 3 && day.Month != today.Month || lucky > month % 5)
            {
                Daily.archives.SetDataForDay(
                    day, lucky == 7 ? KRTDailyChallengeStatus.CompletedLate : KRTDailyChallengeStatus.CompletedOnTime, 5000, 200, 110);
            }
        }
        Keep("calendar", () => UI.ShowDailyChallengesUI());
        Keep("calendar-solved", () => ShowDay(today.AddDays(-1)));
        Keep("calendar-ahead", () => ShowDay(today.AddDays(3)));
        Keep("calendar-last-month", () => ShowDay(today.AddMonths(-1)));
        Keep("calendar-help", () => UI.ShowDailyChallengeFTUE());
        Keep("calendar-help-2", () =>
        {
            UI.ShowDailyChallengeFTUE();
            ((KRTPaginatedPopupController)UI.GetTopmostUI()!).ShowPage(1);
        });
        Keep("calendar-help-end", () => UI.ShowDailyChallengeFTUE(true));
        Keep("challenge-dealt", () => UI.DealCurrentDailyChallenge(0), 4);
        Keep("trophy-room", ShowTrophyRoom);
        Keep("trophy-room-full", () =>
        {
            ShowTrophyRoom();
            UI.trophyRoom!.SetYear(today.Year - 1);
        });
        for (DateTime day = today.AddDays(-1); Daily.archives.GetNumEarnedCrownsForMonth(today) < 9; day = day.AddDays(-1))
            Daily.archives.SetDataForDay(day, KRTDailyChallengeStatus.CompletedLate, 5000, 200, 110);
        KeepMoments("crown", WinChallenge, 0.1, 0.3, 0.6, 1.5, 2, 2.6, 3.4, 4, 4.6, 5.2, 7, 10, 12);
        Keep("results-daily", () =>
        {
            if (!Daily.archives.HasChallengeBeenCompleted(today))
                WinChallenge();
            ClickOnUntil(UI.IsResultsUIShowing);
            CloseBoxOverResults();
        }, 2);
    }

    /// <summary>Saves screenshots of an animation at these times, in seconds.</summary>
    private void KeepMoments(string name, Action start, params ReadOnlySpan<double> moments)
    {
        _offered.Add(name);
        if (Names.Count > 0 && !Names.Contains(name))
            return;
        start();
        double now = 0;
        foreach (double moment in moments)
        {
            _simulation.Run(moment - now);
            now = moment;
            Save($"{name}-{moment.ToString(System.Globalization.CultureInfo.InvariantCulture)}");
        }
        _simulation.Run(4);
    }

    /// <summary>Opens the trophy room over the calendar, as a player does.</summary>
    private void ShowTrophyRoom()
    {
        UI.ShowDailyChallengesUI();
        _simulation.Run(0.5);
        UI.ShowTrophyRoom(Daily.archives);
    }

    private void ShowDay(DateTime day)
    {
        UI.ShowDailyChallengesUI();
        _simulation.Run(0.5);
        // Selecting a day does not change the month's drawing, so the calendar is populated first.
        UI.dailyChallengesMenu!.PopulateCalendar(day);
        UI.dailyChallengesMenu.SelectDay(day);
    }

    /// <summary>Plays today's deal to its end, up to where the crown appears.</summary>
    private void WinChallenge()
    {
        Game.gameSettings.quickPlayEnabled = false;
        GameLogic.gameInstance!.winningAnimations!.hasShownWinningAnimationCollectionNewFeaturePrompt = true;
        // A level high enough to collect winning animations, but too low for goals.
        Game.playerProfile.ResetProgression();
        Game.playerProfile.SetPlayerProgressionLevel(3);
        UI.DealCurrentDailyChallenge(0);
        _simulation.Run(5);
        Clear();
        PlaySolution(int.MaxValue);
        WaitFor("the crown", static () => UI.uiRoot.Object.Below<KRTDailyChallengeVictoryAnimation>() is not null);
    }
}
