using KRT.Common;
using KRT.Timer;

namespace KRT.UI;

/// <summary>
/// Blocks the screens while something loads and, when it takes longer, shows that it goes on. Any number of operations can run;
/// the last one to stop sets the screens free. Giving up cancels them all, unless one of them must not be.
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

    /// <summary>Puts the indicator on the stack of views or takes it off.</summary>
    public Action<bool>? setVisibilityDelegate;

    public bool IsLoading => _operations.Count > 0;

    protected override void OnCreate()
    {
        cancelButton.Clicked.Add(CancelLoading);
        // On its own, it blocks also while the indicator is still leaving from the last time.
        _blocker = new SceneObject("loading-blocker", Object.Parent);
        inputBlocker.SetParent(_blocker, keepWorld: false);
        _blocker.Rect.AnchorMin = Vector2.Zero;
        _blocker.Rect.AnchorMax = Vector2.One;
        _blocker.Rect.SizeDelta = Vector2.Zero;
        SetInputBlockerActive(false);
        SetVisualsActive(false);
        Object.Active = false;
    }

    /// <param name="argOnEnd">Runs once: when the operation stops or when the player gives up, whichever comes first.</param>
    public uint StartLoading(OnLoadingCancelled? argOnEnd, float argShowDelay, bool argCancelable)
    {
        if (!IsLoading)
        {
            showDelayTimer = new KRTCountdownTimer(argShowDelay, _ => OnShowTimerFinished()).Start();
            _blocker!.Index = int.MaxValue;
            SetInputBlockerActive(true);
            KRTGameManagerBase.instance?.AddFrameRateLimiterBlocker(LoadingFrameRateBlocker);
        }
        _operations.Add(new Operation(operationId, argOnEnd, argCancelable));
        UpdateCancelButton();
        return operationId++;
    }

    /// <summary>Ends one operation. Numbers that do not run are ignored.</summary>
    public void StopLoading(uint argOperation)
    {
        int index = _operations.FindIndex(o => o.Id == argOperation);
        if (index < 0)
            return;
        Operation stopped = _operations[index];
        _operations.RemoveAt(index);
        UpdateCancelButton();
        if (!IsLoading)
            Finish();
        End(stopped);
    }

    /// <summary>The player gives up waiting.</summary>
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

    /// <summary>Something else may have begun to load while the indicator was leaving.</summary>
    public virtual void ViewWasDismissed()
    {
        SetVisualsActive(false);
        if (IsLoading && showDelayTimer is null)
            showDelayTimer = new KRTCountdownTimer(0, _ => OnShowTimerFinished()).Start();
    }

    /// <summary>The key never reaches what lies below.</summary>
    public virtual bool HandleBackButtonPressed()
    {
        CancelLoading();
        return true;
    }

    public virtual KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual Transform? GetPresentationTarget() => presentationTarget;

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    // One that fails must not keep the others waiting.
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
        KRTGameManagerBase.instance?.RemoveFrameRateLimiterBlocker(LoadingFrameRateBlocker);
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
