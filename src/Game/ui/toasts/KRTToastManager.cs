using KRT.Animations;
using KRT.Common;
using KRT.Loading;
using KRT.Timer;

namespace KRT.UI;

/// <summary>The toast manager shows queued toasts one at a time, and only while no view is displayed.</summary>
public class KRTToastManager : KRTIUpdatable
{
    public enum ToastType { DailyChallenge, Reserved, NewGoals, GoalProgress, DealInfo }

    private readonly record struct ToastDisplayInfo(ToastType Type, KRTToastConfig Config);

    private readonly List<ToastDisplayInfo> toastQueue = [];
    private readonly KRTToastController?[] toastInstances = new KRTToastController?[Enum.GetValues<ToastType>().Length];
    private ToastDisplayInfo? currentToastInfo;
    private KRTToastController? currentToastInstance;
    private KRTTweenerBase? currentToastTweener;
    private bool isToastTweeningIn, isToastTweeningOut;
    private float toastTimer;

    /// <summary>One template per toast type. A type whose template is null shows nothing.</summary>
    public Template?[] toastTemplates { get; } = new Template?[Enum.GetValues<ToastType>().Length];

    public bool isShowingToast => currentToastInstance is not null;

    // A few frames added to the tween's duration, so that its last step is drawn.
    private static float bufferTime => 3 * Time.SmoothDelta;

    /// <summary>Queues a toast. Returns false if its type is being ignored or it equals the toast on screen.</summary>
    public bool EnqueueToast(ToastType argType, KRTToastConfig argConfig)
    {
        if (ShouldIgnoreToast(argType) || (currentToastInfo is { } current && current.Config == argConfig))
            return false;
        toastQueue.Add(new ToastDisplayInfo(argType, argConfig));
        return true;
    }

    public bool ShouldIgnoreToast(ToastType argType) =>
        argType == ToastType.GoalProgress && KRTGameLogic.instance.isAutoCompleteRunning;

    public void DequeueNextToast()
    {
        if (toastQueue.Count > 0)
            toastQueue.RemoveAt(0);
    }

    public void DequeueAllPendingToasts() => toastQueue.Clear();

    public virtual void DismissCurrentToast(bool argForce)
    {
        if (currentToastInfo is { } current && (argForce || current.Config.canBeDismissedEarly) &&
            !isToastTweeningIn && !isToastTweeningOut)
            DismissToast();
    }

    public virtual void DismissToastsOfType(ToastType argType)
    {
        toastQueue.RemoveAll(toast => toast.Type == argType);
        if (currentToastInfo?.Type == argType)
            DismissCurrentToast(false);
    }

    public virtual bool CanShowToast() => !KRTUIManager.instance.IsViewDisplayed() && !KRTLoadingScreenController.isCoveringGame;

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (currentToastInstance is null)
        {
            ShowNextToast();
            return;
        }
        if (isToastTweeningIn || isToastTweeningOut)
            return;
        toastTimer += argTimeVals.deltaGameTime;
        if (currentToastInfo is not { } current || toastTimer >= current.Config.showDuration)
            DismissToast();
    }

    public void HandleScreenSizeChanged(KRTLayout argNewLayout) => currentToastInstance?.HandleScreenSizeChanged(argNewLayout);

    // Toasts that are no longer valid are passed over in the same frame.
    private void ShowNextToast()
    {
        while (currentToastInstance is null)
        {
            // Checked here, because ShowToast allocates even when it shows nothing.
            int next = toastQueue.FindIndex(static toast => !toast.Config.MustWait());
            if (next < 0 || !CanShowToast())
                return;
            ShowToast(next);
        }
    }

    private void ShowToast(int index)
    {
        ToastDisplayInfo next = toastQueue[index];
        toastQueue.RemoveAt(index);
        if (!next.Config.IsStillValid() || GetInstance(next.Type) is not { } toast)
            return;
        currentToastInfo = next;
        currentToastInstance = toast;
        toastTimer = 0;
        toast.Object.Active = true;
        toast.Object.Index = int.MaxValue;
        toast.HandleScreenSizeChanged(KRTUIManager.currentLayout);
        toast.ConfigToast(next.Config);
        isToastTweeningIn = true;
        Move(toast, toast.GetPresentationParams()?.presentParameters, () =>
        {
            isToastTweeningIn = false;
            toast.ViewWasShown();
        });
        toast.ViewWillBeShown();
        next.Config.showingCB?.Invoke();
    }

    private void DismissToast()
    {
        if (currentToastInstance is not { } toast)
            return;
        isToastTweeningOut = true;
        Move(toast, toast.GetPresentationParams()?.dismissParameters, () =>
        {
            toast.Object.Active = false;
            currentToastInstance = null;
            isToastTweeningOut = false;
            Action? dismissed = currentToastInfo?.Config.dismissedCB;
            currentToastInfo = null;
            dismissed?.Invoke();
        });
    }

    // A timer, not the tween, signals completion, so that code which ends all tweens does not end a toast.
    private void Move(KRTToastController toast, KRTPresentationParameter? parameter, Action onArrived)
    {
        // Cleared on completion: a cleaned-up tween no longer counts as completed, and would write its end value again.
        currentToastTweener = parameter is { } animation
            ? KRTUIManager.instance.CreateTweener(toast, animation, argUseCurrentValues: false, () => currentToastTweener = null) : null;
        currentToastTweener?.Start();
        new KRTCountdownTimer((parameter?.GetDuration() ?? 0) + bufferTime, _ =>
        {
            currentToastTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
            currentToastTweener = null;
            onArrived();
        }).Start();
    }

    private KRTToastController? GetInstance(ToastType type)
    {
        if (toastInstances[(int)type].Live() is { } made)
            return made;
        return toastInstances[(int)type] = toastTemplates[(int)type] is { } template
            ? KRTUIManager.instance.InstantiateMultiLayoutUI<KRTToastController>(template) : null;
    }
}
