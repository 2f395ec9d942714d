namespace KRT.UI;

public abstract partial class KRTUIManager
{
    /// <summary>Blocks the screens until every operation that was started has stopped. Gives its number.</summary>
    /// <param name="argDelay">Seconds until it shows that something goes on.</param>
    public virtual uint StartLoading(Action? argOnCancel, float argDelay, bool argCancelable) =>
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
}
