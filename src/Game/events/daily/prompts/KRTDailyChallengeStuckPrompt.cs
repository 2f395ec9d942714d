/*
 * Offers the solution of the current deal after a replay, a hint or a lost deal, with a different
 * limit for each trigger. AttemptToShow passes the trigger to ShouldShow and then to Show, which
 * records what the limits need. The replay flag, the dismissal flag and the hint times are saved,
 * while the limit of one prompt per deal is a flag on KRTDailyChallengesManager. The box's buttons
 * lead to OnDismissed, which tightens the hint limit, or OnAccepted, which plays the solution.
 */
using System.Globalization;
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

/// <summary>The stuck prompt: offers to show the solution of the daily challenge, less often once the player has dismissed it.</summary>
public sealed class KRTDailyChallengeStuckPrompt : KRTISaveable
{
    public enum Trigger { Replay = 1, Hint = 2, HintOverride = 3, Debug = 4, LostDealOnOstrel = 10000 }

    private const int MAX_TIMES_SHOWN_IN_TIMESPAN = 3, TIMESPAN_DAYS = 30, MIN_HOURS_BETWEEN_PROMPTS = 24;
    private const string HAS_SHOWN_FOR_REPLAYS_KEY = "HasShownForReplays", HAS_BEEN_DISMISSED_KEY = "HasBeenDismissed",
        LAST_TIME_SHOWN_KEY = "LastTimeShown";

    /// <summary>When the prompt was last shown after a failed hint, newest first.</summary>
    private readonly DateTime[] shownForHintTimes = new DateTime[MAX_TIMES_SHOWN_IN_TIMESPAN];
    private bool hasShownForReplays, hasBeenDismissed;

    public bool AttemptToShow(Trigger trigger)
    {
        if (!ShouldShow(trigger))
            return false;
        Show(trigger);
        return true;
    }

    public bool ShouldShow(Trigger trigger)
    {
        // With no current deal the call yields null, which is not true either, so the prompt is
        // refused.
        if (KRTGameLogic.instance.currDealBase?.CanViewShowMeHowToWin() != true ||
            KRTDailyChallengesManager.instance.hasShownStuckPromptThisDeal)
            return false;
        switch (trigger)
        {
            case Trigger.Replay:
                // Replays get this prompt once across sessions, as the flag is saved.
                return !hasShownForReplays;
            case Trigger.Hint:
                return ShouldShowForHint();
            case Trigger.HintOverride or Trigger.LostDealOnOstrel:
                return true;
            default:
                KRTLogger.LogErrorFormat("KRTDailyChallengeStuckPrompt.ShouldShow tried to handle an unknown Trigger: {0}.", trigger);
                return false;
        }
    }

    public void Show(Trigger trigger)
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Cry_")
            .SetButton1(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_NO), OnDismissed, ButtonColor.Grey)
            .SetButton2(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_YES), OnAccepted, ButtonColor.Blue));
        KRTAnalyticsManager.Report("DailyStuckPrompt");
        // The other triggers leave no history, so they use up neither the replay showing nor a
        // hint slot.
        if (trigger == Trigger.Hint)
            AddShownForHintTime(KRTDateTime.Now);
        else if (trigger == Trigger.Replay)
            hasShownForReplays = true;
        KRTDailyChallengesManager.instance.hasShownStuckPromptThisDeal = true;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetBool(HAS_SHOWN_FOR_REPLAYS_KEY, hasShownForReplays);
        argWriter.SetBool(HAS_BEEN_DISMISSED_KEY, hasBeenDismissed);
        for (int i = 0; i < shownForHintTimes.Length; i++)
            argWriter.SetDateTime(KeyOfTime(i), shownForHintTimes[i]);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        hasShownForReplays = argReader.GetBool(HAS_SHOWN_FOR_REPLAYS_KEY, defaultValue: false);
        hasBeenDismissed = argReader.GetBool(HAS_BEEN_DISMISSED_KEY, defaultValue: false);
        // The slots are saved as "LastTimeShown0" to "LastTimeShown2", and the index must keep its
        // meaning of newest first.
        for (int i = 0; i < shownForHintTimes.Length; i++)
            shownForHintTimes[i] = argReader.GetDateTime(KeyOfTime(i), default);
    }

    // Once dismissed, it is shown at most three times in 30 days and never twice in 24 hours.
    private bool ShouldShowForHint()
    {
        DateTime now = KRTDateTime.Now;
        // The last slot holds the third most recent showing. If the prompt appeared on days 0, 2
        // and 5, the slots are [5, 2, 0]: day 20 is refused because only 20 days have passed since
        // day 0, and day 30 is allowed.
        return !hasBeenDismissed || ((now - shownForHintTimes[0]).TotalHours >= MIN_HOURS_BETWEEN_PROMPTS &&
            (now - shownForHintTimes[^1]).TotalDays >= TIMESPAN_DAYS);
    }

    private void AddShownForHintTime(DateTime time)
    {
        // Array.Copy handles the overlap: [c, b, a] becomes [c, c, b], then the new time replaces
        // the first slot and the oldest, a, is gone.
        Array.Copy(shownForHintTimes, 0, shownForHintTimes, 1, shownForHintTimes.Length - 1);
        shownForHintTimes[0] = time;
    }

    private void OnDismissed()
    {
        // Starts the limits in ShouldShowForHint. Accepting leaves the flag alone, so a player who
        // accepts is not limited by it.
        hasBeenDismissed = true;
        KRTAnalyticsManager.Report("DailyStuckPrompt_Replay");
    }

    private static void OnAccepted()
    {
        KRTAnalyticsManager.Report("DailyStuckPrompt_ShowHow");
        KRTUIManager.instance.DequeueNextToast();
        KRTGameLogic.instance.ReplaySolutionForCurentDeal();
    }

    private static string KeyOfTime(int index) => LAST_TIME_SHOWN_KEY + index.ToString(CultureInfo.InvariantCulture);
}
