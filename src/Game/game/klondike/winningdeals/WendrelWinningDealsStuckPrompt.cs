/*
 * Decides whether to offer a demonstration of how the current deal is won, shows that offer and
 * saves what limits it. AttemptToShow runs ShouldShow and then Show; Show checks nothing itself,
 * so calling it directly bypasses the limits. Replays are limited by a one-time flag, hints by a
 * history of show times that matters only after the player has declined. Show updates both
 * records, and SaveMyData and LoadMyData must use the same keys for them.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

/// <summary>The stuck prompt offers to show how a winning deal is won. It appears less often once the player has declined it.</summary>
public sealed class WendrelWinningDealsStuckPrompt : KRTISaveable
{
    public enum Trigger { Replay, Hint, HintOverride, Debug }

    /// <summary>
    /// MAX_TIMES_SHOWN_IN_TIMESPAN is also the length of the history and thus the number of times
    /// saved.
    /// </summary>
    private const int MAX_TIMES_SHOWN_IN_TIMESPAN = 3, TIMESPAN_DAYS = 30, MIN_HOURS_BETWEEN_PROMPTS = 24;
    private const string HAS_SHOWN_FOR_REPLAYS_KEY = "HasShownForReplays", HAS_BEEN_DISMISSED_KEY = "HasBeenDismissed";

    /// <summary>The last times the prompt was shown after a failed hint, newest first.</summary>
    private readonly DateTime[] shownForHintTimes = new DateTime[MAX_TIMES_SHOWN_IN_TIMESPAN];
    private bool hasShownForReplays, hasBeenDismissed;

    public bool ShouldShow(Trigger trigger)
    {
        // Comparing with true also rejects a missing deal, for which the call yields null. This
        // check binds HintOverride too.
        if (GameLogic.gameInstance.currDeal?.CanViewShowMeHowToWin() != true ||
            WendrelPlayableWinningDealsManager.gameInstance.hasShownStuckPromptThisDeal)
            return false;
        switch (trigger)
        {
            case Trigger.HintOverride:
                return true;
            case Trigger.Hint:
                return ShouldShowForHintTrigger();
            case Trigger.Replay:
                return !hasShownForReplays;
            // Debug has no case, so it ends up here and is refused; only a direct call of Show
            // displays the prompt for it.
            default:
                KRTLogger.LogErrorFormat("WendrelWinningDealsStuckPrompt.ShouldShow tried to handle an unknown Trigger: {0}.", trigger);
                return false;
        }
    }

    public bool AttemptToShow(Trigger trigger)
    {
        if (!ShouldShow(trigger))
            return false;
        Show(trigger);
        return true;
    }

    public void Show(Trigger trigger)
    {
        GameLogic.gameInstance.presenter.ShowMessageBox(box => box
            .SetTitle(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_TEXT))
            .SetImage("Message Box Images/Img_Popup_Icon_MessageBox_Cry_")
            .SetButton1(
                KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_NO), () => hasBeenDismissed = true,
                KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.DAILY_CHALLENGE_STUCK_PROMPT_YES),
                () => GameLogic.gameInstance.ReplaySolutionForCurentDeal(), KRTMessageBoxController.ButtonColor.Blue));
        // The time counts from showing, whatever the player answers. HintOverride and Debug record
        // nothing and use up no allowance.
        if (trigger == Trigger.Hint)
            AddShownForHintTime(KRTDateTime.Now);
        else if (trigger == Trigger.Replay)
            hasShownForReplays = true;
    }

    /// <summary>Once the prompt has been declined: at most three times in 30 days, and at least 24 hours apart.</summary>
    public bool ShouldShowForHintTrigger()
    {
        DateTime now = KRTDateTime.Now;
        // The last slot holds the third-latest showing. After showings on days 1, 5 and 20, the
        // next is allowed from day 31. Unused slots hold the year 1 and pass both tests.
        return !hasBeenDismissed || ((now - shownForHintTimes[0]).TotalHours >= MIN_HOURS_BETWEEN_PROMPTS &&
            (now - shownForHintTimes[^1]).TotalDays >= TIMESPAN_DAYS);
    }

    public void AddShownForHintTime(DateTime time)
    {
        // Array.Copy handles the overlap correctly. Adding D to C, B, A gives D, C, B, and A is
        // dropped.
        Array.Copy(shownForHintTimes, 0, shownForHintTimes, 1, shownForHintTimes.Length - 1);
        shownForHintTimes[0] = time;
    }

    public static string GetShownForHintTimeSerializationKey(int index) => "LastTimeShown" + index.ToString(CultureInfo.InvariantCulture);

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetBool(HAS_SHOWN_FOR_REPLAYS_KEY, hasShownForReplays);
        writer.SetBool(HAS_BEEN_DISMISSED_KEY, hasBeenDismissed);
        for (int i = 0; i < shownForHintTimes.Length; i++)
            writer.SetDateTime(GetShownForHintTimeSerializationKey(i), shownForHintTimes[i]);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        hasShownForReplays = reader.GetBool(HAS_SHOWN_FOR_REPLAYS_KEY, defaultValue: false);
        hasBeenDismissed = reader.GetBool(HAS_BEEN_DISMISSED_KEY, defaultValue: false);
        // A missing time loads as an unused slot, so it blocks nothing.
        for (int i = 0; i < shownForHintTimes.Length; i++)
            shownForHintTimes[i] = reader.GetDateTime(GetShownForHintTimeSerializationKey(i), default);
    }
}
