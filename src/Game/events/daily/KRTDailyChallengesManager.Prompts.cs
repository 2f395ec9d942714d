/*
 * Decides when a player gets help after fruitless hints or repeated replays, and when a late or
 * imperfect crown is explained. Hint events pass through OnHint, which looks for useful moves and
 * keeps a streak of failed hints. A crown prompt appears only while its flag is raised, and
 * showing it clears the flag. Both crown prompts go through ShowCrownPrompt, which also holds back
 * the notification prompt for a day.
 */
using KRT.Localization;
using KRT.UI;
using ButtonColor = KRT.UI.KRTMessageBoxController.ButtonColor;

namespace KRT.Common;

// The stuck prompt and the prompts that explain crowns.
public abstract partial class KRTDailyChallengesManager
{
    private const int NUM_REPLAYS_FOR_STUCK_PROMPT = 2, NUM_CONSECUTIVE_FAILED_HINTS_FOR_STUCK_PROMPT = 3;
    private const string CROWN_IMAGE = "Message Box Images/img_messagebox_icon_daily_challenges_";
    private const string PERFECT_CROWN_IMAGE = "Message Box Images/img_messagebox_icon_purple_crowns";

    /// <summary>
    /// Counts only failed hints that the player asked for. A requested hint with a useful move, or
    /// a new deal, sets it to zero.
    /// </summary>
    private int numConsecutiveFailedHints;
    /// <summary>
    /// The first is raised in SetDataForDay when the late total goes from 0 to 1. The second is
    /// true after loading if no value was saved and the game supports perfect games.
    /// </summary>
    private bool needsToSeeNonJeweledPrompt, needsToShowNonPerfectPrompt;

    public bool hasShownStuckPromptThisDeal { get; set; }

    public void OnHintRequested() => OnHint(false);

    public void OnAutoHintTriggered() => OnHint(true);

    public void ResetFailedHintsCounter() => numConsecutiveFailedHints = 0;

    /// <summary>
    /// Called when a hint finds no useful move. The third in a row shows the stuck prompt even if it was recently dismissed.
    /// </summary>
    public virtual void CheckForStuckPrompt(bool isAutoHint)
    {
        // An automatic hint can show the prompt too, but it returns below without being counted.
        bool isShown = stuckPrompt.AttemptToShow(KRTDailyChallengeStuckPrompt.Trigger.Hint);
        if (isAutoHint)
            return;
        numConsecutiveFailedHints++;
        // Equality gives the override one chance in a streak: failures 1 and 2 use the normal
        // trigger alone, and failure 3 adds the override if that showed nothing.
        if (numConsecutiveFailedHints == NUM_CONSECUTIVE_FAILED_HINTS_FOR_STUCK_PROMPT && !isShown)
            stuckPrompt.AttemptToShow(KRTDailyChallengeStuckPrompt.Trigger.HintOverride);
    }

    /// <summary>Shows the stuck prompt when the same unsolved challenge is replayed repeatedly.</summary>
    public bool AttemptToShowStuckPromptOnDeal() =>
        currentDailyChallengeIsReplay &&
        KRTGameLogic.instance is { currReplayFromSMHTW: false, currDealBase: { type: KRTDealBase.Type.Daily } deal } &&
        archives.GetNumTimesDealAttempted(deal.date, useCurrentDeal: true) >= NUM_REPLAYS_FOR_STUCK_PROMPT &&
        !archives.HasChallengeBeenCompleted(deal.date) && stuckPrompt.AttemptToShow(KRTDailyChallengeStuckPrompt.Trigger.Replay);

    /// <summary>Explains why the first late crown has no jewel.</summary>
    public bool AttemptToShowLateCrownPrompt(DateTime day)
    {
        // An on-time day leaves the flag raised, so the prompt waits for a late one.
        if (!needsToSeeNonJeweledPrompt || archives.GetStatusForDay(day).IsOnTime())
            return false;
        ShowCrownPrompt(LocKey.KRT.JEWELED_CROWN_PROMPT_TITLE, LocKey.KRT.JEWELED_CROWN_PROMPT_TEXT, CROWN_IMAGE);
        needsToSeeNonJeweledPrompt = false;
        return true;
    }

    public bool AttemptToShowNonPerfectCrownPrompt(DateTime day)
    {
        if (!needsToShowNonPerfectPrompt || !doesGameSupportPerfectGames || archives.GetStatusForDay(day).IsPerfect())
            return false;
        ShowCrownPrompt(LocKey.KRT.DAILY_CHALLENGE_PERFECT_POPUP_TITLE, LocKey.KRT.DAILY_CHALLENGE_PERFECT_POPUP_BODY, PERFECT_CROWN_IMAGE);
        needsToShowNonPerfectPrompt = false;
        return true;
    }

    private void ShowCrownPrompt(LocKey.KRT title, LocKey.KRT text, string image)
    {
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(title)).SetMainText(KRTLocalization.Get(text)).SetImage(image)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.JEWELED_CROWN_PROMPT_DISMISS_BUTTON), null, ButtonColor.Blue)
            .SetButton2Active(false));
        notificationPrompt.ForbidPromptUntilDate(KRTDateTime.Now.AddDays(1));
    }

    private void OnHint(bool isAutoHint)
    {
        if (KRTGameLogic.instance is not { currDealBase.type: KRTDealBase.Type.Daily, hintManagerBase: { } hints })
            return;
        // A useful automatic hint leaves the streak as it is.
        if (hints.numUsefulMoves == 0)
            CheckForStuckPrompt(isAutoHint);
        else if (!isAutoHint)
            numConsecutiveFailedHints = 0;
    }
}
