using KRT.Common;
using KRT.Timer;

namespace KRT.UI;

/// <summary>
/// The loading indicator blocks input while operations run, and shows a spinner if they take long. Input is unblocked when the last
/// operation stops. Cancelling ends them all, and is possible only if all are cancelable.
/// </summary>
public class KRTLoadingIndicator : Component, KRTIPresentableUIView
{
    public delegate void OnLoadingCancelled();

    public const float DEFAULT_DISPLAY_DELAY = 0.5f;

    // 0 stands for no operation.
    private const uint OPERATION_ID_START_INDEX = 1;

    private readonly record struct Operation(uint Id, OnLoadingCancelled? OnEnd, bool IsCancelable);

    private readonly List<Operation> _operations = [];
    private uint operationId = OPERATION_ID_START_INDEX;
    private KRTTimerBase? showDelayTimer;
    private SceneObject? _blocker;

    public SceneObject inputBlocker = null!;
    public SceneObject visuals = null!;
    public RectTransform? safeAreaContainer;
    public Button cancelButton = null!;
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;

    /// <summary>Shows or dismisses the indicator on the view stack.</summary>
    public Action<bool>? setVisibilityDelegate;

    public bool IsLoading => _operations.Count > 0;

    protected override void OnCreate()
    {
        cancelButton.Clicked.Add(CancelLoading);
        // The blocker is a separate object, so that it works while the indicator's previous dismissal is still running.
        _blocker = new SceneObject("loading-blocker", Object.Parent);
        inputBlocker.SetParent(_blocker, keepWorld: false);
        _blocker.Rect.AnchorMin = Vector2.Zero;
        _blocker.Rect.AnchorMax = Vector2.One;
        _blocker.Rect.SizeDelta = Vector2.Zero;
        SetInputBlockerActive(false);
        SetVisualsActive(false);
        Object.Active = false;
    }

    /// <param name="argOnEnd">Called once, when the operation stops or the player cancels it.</param>
    public uint StartLoading(OnLoadingCancelled? argOnEnd, float argShowDelay, bool argCancelable)
    {
        if (!IsLoading)
        {
            showDelayTimer = new KRTCountdownTimer(argShowDelay, _ => OnShowTimerFinished()).Start();
            _blocker!.Index = int.MaxValue;
            SetInputBlockerActive(true);
            KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(LoadingFrameRateBlocker);
        }
        _operations.Add(new Operation(operationId, argOnEnd, argCancelable));
        UpdateCancelButton();
        return operationId++;
    }

    /// <summary>Stops one operation. An unknown ID is ignored.</summary>
    public void StopLoading(uint argOperation)
    {
        int index = _operations.FindIndex(o => o.Id == argOperation);
        if (index < 0)
            return;
        Operation stopped = _operations[index];
        _operations.RemoveAt(index);
        if (IsLoading)
            UpdateCancelButton();
        else
            Finish();
        End(stopped);
    }

    /// <summary>Cancels all operations, unless one of them is not cancelable.</summary>
    public void CancelLoading()
    {
        if (!IsLoading || _operations.Exists(static o => !o.IsCancelable))
            return;
        Operation[] cancelled = [.. _operations];
        _operations.Clear();
        Finish();
        foreach (Operation operation in cancelled)
            End(operation);
    }

    public bool LoadingFrameRateBlocker() => IsLoading;

    public void SetVisualsActive(bool argActive) => visuals.Active = argActive;

    public void SetInputBlockerActive(bool argActive) => inputBlocker.Active = argActive;

    public virtual void ViewWillBeShown()
    {
        if (safeAreaContainer is not null)
            KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(safeAreaContainer);
        SetVisualsActive(true);
    }

    /// <summary>Shows the indicator again if another operation started while it was being dismissed.</summary>
    public virtual void ViewWasDismissed()
    {
        SetVisualsActive(false);
        if (IsLoading && showDelayTimer is null)
            showDelayTimer = new KRTCountdownTimer(0, _ => OnShowTimerFinished()).Start();
    }

    /// <summary>Always consumes the back key.</summary>
    public virtual bool HandleBackButtonPressed()
    {
        CancelLoading();
        return true;
    }

    public virtual KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual Transform? GetPresentationTarget() => presentationTarget;

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    // An exception in one callback must not skip the others.
    private static void End(Operation operation)
    {
        try
        {
            operation.OnEnd?.Invoke();
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }

    private void Finish()
    {
        showDelayTimer?.Stop();
        showDelayTimer = null;
        SetInputBlockerActive(false);
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(LoadingFrameRateBlocker);
        setVisibilityDelegate?.Invoke(false);
    }

    private void OnShowTimerFinished()
    {
        showDelayTimer = null;
        if (IsLoading)
            setVisibilityDelegate?.Invoke(true);
    }

    private void UpdateCancelButton() => cancelButton.Object.Active = _operations.TrueForAll(static o => o.IsCancelable);
}
