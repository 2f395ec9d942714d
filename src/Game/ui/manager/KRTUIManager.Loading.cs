namespace KRT.UI;

public abstract partial class KRTUIManager
{
    private KRTLoadingScreenBackgroundDummy? loadingScreenBackgroundDummy;

    /// <summary>Blocks the screens until every operation that was started has stopped. Gives its number.</summary>
    /// <param name="argDelay">Seconds until it shows that something goes on.</param>
    public virtual uint StartLoading(KRTLoadingIndicator.OnLoadingCancelled? argOnCancel, float argDelay, bool argCancelable) =>
        loadingIndicator?.StartLoading(argOnCancel, argDelay, argCancelable) ?? 0;

    public virtual void StopLoading(uint argOperation) => loadingIndicator?.StopLoading(argOperation);

    private void SetLoadingIndicatorVisibility(bool argVisible)
    {
        if (loadingIndicator is not { } indicator)
            return;
        if (argVisible)
            ShowView(indicator);
        else
            DismissView(indicator);
    }

    /// <summary>Covers everything with the loading screen's background again.</summary>
    public void ShowLoadingScreenBackgroundDummy()
    {
        loadingScreenBackgroundDummy = loadingScreenBackgroundDummy.Live() ??
            templateDefs.loadingScreenBackgroundDummy.LoadFromResources()
                ?.Create<KRTLoadingScreenBackgroundDummy>(GetOverlayCanvasRoot().Object);
        loadingScreenBackgroundDummy?.Show();
    }

    public void DismissLoadingScreenBackgroundDummy(bool argImmediately, Action? argOnDismissed)
    {
        if (loadingScreenBackgroundDummy.Live() is not { } dummy)
        {
            argOnDismissed?.Invoke();
            return;
        }
        dummy.Dismiss(argImmediately, () =>
        {
            dummy.Object.Destroy();
            loadingScreenBackgroundDummy = null;
            argOnDismissed?.Invoke();
        });
    }

    public bool IsLoadingScreenBackgroundDummyVisible() => loadingScreenBackgroundDummy.Live() is { isVisible: true };
}
