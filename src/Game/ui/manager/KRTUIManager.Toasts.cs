/*
 * Forwards toast requests to the toast manager and builds three messages of its own: the daily
 * challenge date, a deal number and a debug low-memory warning. CreateToastManager makes the
 * manager and assigns its templates, and DoFirstUpdate stores the result in toastManager. Until
 * then the forwarding methods do nothing and EnqueueToast returns false, so a toast requested that
 * early is dropped, not kept for later.
 */
using KRT.Common;
using KRT.Localization;
using ToastType = KRT.UI.KRTToastManager.ToastType;

namespace KRT.UI;

// Toasts: short messages shown while no view is open.
public abstract partial class KRTUIManager
{
    private const float DAILY_CHALLENGE_TOAST_SHOW_DURATION = 3, DEAL_NUMBER_TOAST_SHOW_DURATION = 3, DEBUG_NEXT_LOW_MEMORY_DELAY = 5;

    /// <summary>
    /// Starts below zero so that the first low-memory callback is not held back by the delay.
    /// </summary>
    private double nextLowMemoryTimestamp = -1;

    /// <summary>A debug option: shows a toast on low memory.</summary>
    public bool debugShowLowMemoryWarnings;

    public bool EnqueueToast(ToastType argType, KRTToastConfig argConfig) => toastManager?.EnqueueToast(argType, argConfig) ?? false;

    public void DismissCurrentToast(bool argForce) => toastManager?.DismissCurrentToast(argForce);

    public void DismissToastsOfType(ToastType argType) => toastManager?.DismissToastsOfType(argType);

    public void DequeueNextToast() => toastManager?.DequeueNextToast();

    public void DequeueAllPendingToasts() => toastManager?.DequeueAllPendingToasts();

    /// <summary>Shows the date of the daily challenge in progress.</summary>
    public virtual void ShowDailyChallengeToast()
    {
        // The pattern rejects a missing game logic, a replay, no current deal and any deal that is
        // not a daily one. Comparing with true makes a missing challenge manager count as no
        // challenge in progress.
        if (KRTGameLogic.instance is not { IsGameBeingReplayed: false, currDealBase: { type: KRTDealBase.Type.Daily } deal } logic ||
            KRTDailyChallengesManager.instance?.IsChallengeInProgress(deal.date) != true)
            return;
        LocKey.KRT text = logic.gameState == KRTGameLogic.State.Dealing
            ? LocKey.KRT.DAILY_CHALLENGE_TOAST : LocKey.KRT.DAILY_CHALLENGE_RESUME_TOAST;
        EnqueueToast(ToastType.DailyChallenge, new KRTToastConfig(
            KRTLocalization.Get(text, KRTDailyChallengesManager.FormatDailyChallengeDateRegionAware(deal.date)), ToastImages.DailyChallenge,
            DAILY_CHALLENGE_TOAST_SHOW_DURATION, argShouldUnderlineTextIfTappable: true));
    }

    /// <param name="argDealNumber">A negative number means the current deal.</param>
    public void ShowDealNumberToast(int argDealNumber)
    {
        // Zero and above are shown as given, without touching the game logic. With -1 and a
        // current deal whose randomSeed is 1234, the toast shows 1234.
        int number = argDealNumber < 0 && KRTGameLogic.instance.currDealBase is { } deal ? deal.randomSeed : argDealNumber;
        EnqueueToast(ToastType.DealInfo, new KRTToastConfig(
            KRTLocalization.Get(LocKey.KRT.DEAL_NUMBER, number), ToastImages.None, DEAL_NUMBER_TOAST_SHOW_DURATION));
    }

    /// <summary>Shows the debug toast for low memory, at most once every few seconds.</summary>
    public void HandleLowMemoryCallback()
    {
        // The limit itself is still too early: a warning at 10 seconds sets it to 15, so a call at
        // exactly 15 is ignored and a later one passes.
        if (!debugShowLowMemoryWarnings || Time.Seconds <= nextLowMemoryTimestamp)
            return;
        nextLowMemoryTimestamp = Time.Seconds + DEBUG_NEXT_LOW_MEMORY_DELAY;
        EnqueueToast(
            ToastType.DailyChallenge, new KRTToastConfig("LOW MEMORY WARNING", ToastImages.None, DAILY_CHALLENGE_TOAST_SHOW_DURATION));
    }

    protected virtual KRTToastManager CreateToastManager()
    {
        var toasts = new KRTToastManager();
        Template? plain = Content.Load<Template>("screens/toast");
        // The array is indexed by the enum's numeric value. The two text-only types share one
        // template.
        toasts.toastTemplates[(int)ToastType.DailyChallenge] = toasts.toastTemplates[(int)ToastType.DealInfo] = plain;
        toasts.toastTemplates[(int)ToastType.NewGoals] = Content.Load<Template>("screens/toast-new-goals");
        toasts.toastTemplates[(int)ToastType.GoalProgress] = Content.Load<Template>("screens/toast-goal-progress");
        return toasts;
    }
}
