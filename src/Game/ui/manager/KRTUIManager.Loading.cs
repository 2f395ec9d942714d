/*
 * Covers the game while it is busy, either with the loading indicator or with a copy of the
 * loading screen's background on the overlay canvas. The ID from StartLoading has to be handed to
 * StopLoading; without an indicator it is 0 and both calls do nothing. The background is created
 * when first needed and destroyed once its dismissal has finished.
 */
namespace KRT.UI;

public abstract partial class KRTUIManager
{
    private KRTLoadingScreenBackgroundDummy? loadingScreenBackgroundDummy;

    /// <summary>Blocks input until every started operation has stopped. Returns the operation's ID.</summary>
    /// <param name="argDelay">Seconds until the loading indicator appears.</param>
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
        // A background that still exists is shown again instead of creating a second one.
        loadingScreenBackgroundDummy = loadingScreenBackgroundDummy.Live() ??
            templateDefs.loadingScreenBackgroundDummy.LoadFromResources()
                ?.Create<KRTLoadingScreenBackgroundDummy>(GetOverlayCanvasRoot().Object);
        loadingScreenBackgroundDummy?.Show();
    }

    public void DismissLoadingScreenBackgroundDummy(bool argImmediately, Action? argOnDismissed)
    {
        // With nothing to dismiss the callback runs at once, so a caller waiting for it is not
        // left hanging.
        if (loadingScreenBackgroundDummy.Live() is not { } dummy)
        {
            argOnDismissed?.Invoke();
            return;
        }
        dummy.Dismiss(argImmediately, () =>
        {
            // Destroyed and cleared before the callback, so a callback that shows the background
            // again gets a new one.
            dummy.Object.Destroy();
            loadingScreenBackgroundDummy = null;
            argOnDismissed?.Invoke();
        });
    }

    public bool IsLoadingScreenBackgroundDummyVisible() => loadingScreenBackgroundDummy.Live() is { isVisible: true };
}
